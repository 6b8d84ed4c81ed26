// The lessons of the first hours. Each waits until the player has done what he was told, and meanwhile lets him do only
// what he has just learned. Others ask `Allows`; nobody has to report anything, for the lessons watch the game.
#pragma once
#include "characters/direction.h"
#include "core/profile/infomation.h"
#include "core/singleton.h"
#include "engine/content/template.h"
#include "modes/tutorials/tutorial_step.h"

class Image;
class Map;
class Node;
class RisingText;
class Text;
class TextStringChange;
class TutorialPages;

class Tutorials : public Singleton<Tutorials, Singletons::tutorials> {
public:
    static bool IsScene();  // one of those before the first visit to the camp
    static bool Allows(LessonAct act);
    static bool AllowsStep(Direction direction);
    static bool AllowsUse(const Object& thing);  // that the hero pushes against
    static bool IsTapped();                      // a press for whoever speaks, not for a button or a window
    static bool IsPetDue();                      // somebody waits at the fire to come along
    static std::string NameOfHeir(Heir heir);
    static void Turned(Object& knight);  // a blow, by the shield before him
    static void MarkAllPassed();         // in the store, as if the player had been here for long

    Routine Teach(Lesson lesson);
    void AskToSkip();
    void Skip();

protected:
    void Create() override;
    void Start() override;
    void Update() override;

private:
    static std::optional<Lesson> LessonOfCamp();
    static std::optional<Lesson> LessonOfRoom();
    bool AllowsNow(LessonAct act) const;
    Routine Take();
    bool IsCutShort() const;
    Ref<Text> TextOf(Speaker speaker) const;
    void ShowHero();                      // the one who is played, as he is dressed
    void Frame(const std::string& mark);  // a part of the interface; none without a name
    void Speak(Speaker speaker);
    void PlaceWords();
    float HeightOfWords() const;
    void ShowPapers();
    void TellAgain();  // the language has changed
    std::string Line() const;
    void PointAt(const LessonStep& step);
    static List<Vec2> PointsOf(const LessonStep& step);
    void StopPointing();
    bool IsReached(LessonGoal goal) const;
    void Passed(Lesson lesson);
    void OfferPages();
    Routine Read(Ref<TutorialPages> pages, int Infomation::* lesson);

    ByKind<Lesson, List<LessonStep>> lessons_;
    const LessonStep* step_ = nullptr;
    Speaker speaker_ = Speaker::Nobody;  // whose paper is seen
    bool isTeaching_ = false, isWaiting_ = false, isReading_ = false;
    bool hasAsked_ = false;  // what a thing in the bag is for
    int stonesBefore_ = 0, keysBefore_ = 0;
    float floorLift_ = 0;  // of the place's name, while it is framed
    Ref<Map> room_;        // where the hero was when the step began, and on which cell
    const Node* cell_ = nullptr;
    List<Ref<Object>> arrows_;

    Template<Object> arrow;
    Template<RisingText> praise;
    Ref<Text> narratorText, heroText, rosterText;
    List<Ref<Image>> heroPictures;  // where he speaks, and where he shows how to fight
    Ref<Object> marks, tutorialSkipButton, tutorialSkipPopup;
    Ref<TextStringChange> skipQuestion;
    Ref<TutorialPages> battlePages, stonePages;

    FIELDS(arrow, praise, narratorText, heroText, rosterText, heroPictures, marks, tutorialSkipButton, tutorialSkipPopup, skipQuestion,
           battlePages, stonePages)
    CALLS(Tutorials, AskToSkip, Skip, KeepLearning)

    void KeepLearning();
};
