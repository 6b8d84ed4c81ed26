// The curtains between rooms and scenes, and the screens that end a run. It outlives the scenes.
#pragma once
#include "core/singleton.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"

class RunReport;

class TransitionManager : public Singleton<TransitionManager, Singletons::transitionManager> {
public:
    bool isTransition = false;  // something covers the view or is about to

    // A panel rises over the view and leaves upward, with the name of the place on it. It closes the play gate and
    // opens it again.
    void FloorTransitionOut(const std::string& stageName);
    void FloorTransitionIn(const std::string& stageName);
    bool IsCurtainDown() const { return floorTransition->IsOn(); }
    void EndRoomChange();  // wherever it is: neither curtain nor world map nor entrance of a boss is left

    void ScreenFadeOutBlack() { FadeOut(*screenTransitionBlack); }
    void ScreenFadeInBlack() { FadeIn(*screenTransitionBlack); }

    void IrisIn();  // opens a round hole about the hero
    void IrisOut();
    bool IsCovering() const;
    void LobbyArrived() { isClick_ = false; }

    // The ends of a run. Each shuts the play gate, and one that has begun keeps the others out.
    Routine ResultStart();       // the hero has died
    Routine ClearStart();        // a stage is cleared
    Routine EndingStart();       // he has the last piece: the story of the dungeon is told
    Routine AbyssEndingStart();  // the eye of the abyss has closed
    Routine EpilogueStart();     // and everybody comes home
    Routine ArcadeClear();       // a game of the arcade is won
    Routine CloseEndScreens();   // before the scene changes

    // What the papers offer. On each the first accepted press counts.
    void NextRecode();  // what the run was worth
    void Epilogue();
    void GoToLobby(bool clear);  // a death leaves marks in the profile
    void LeaveFallen() { GoToLobby(false); }
    void LeaveCleared() { GoToLobby(true); }

    // Offers on the paper of a fallen hero: back to the last lit fire.
    void GoToCheckPointItem();  // for an hourglass
    void GoToCheckPointAD();    // for a video
    void RewardCandleRevive();  // when it is paid for

protected:
    void Create() override;
    void Update() override;

private:
    static constexpr float irisTime = 0.6f;
    bool BeginEnd();
    Routine CloseView();
    Routine ShowPlay(std::string name);
    Routine TellOfClear();
    Routine NextRecodeCoroutine();
    Routine CandleRivive();
    void PanelGone();
    void TitleDone();
    void LightBossRoom();
    void FadeOut(Image& cover);
    void FadeIn(Image& cover);
    void MoveIris(float from, float to, void (TransitionManager::*done)());
    void IrisOpen();
    Routine BossEnter();  // the boss shows himself before the fight

    Ref<Object> floorTransition;
    Ref<CanvasGroup> floorTransitionTitle;
    Ref<Text> floorTransitionText, floorTransitionShadowText;
    Ref<Image> screenTransitionBlack, iris;
    Ref<RunReport> runReport;
    RoutineRef bossEntrance_;
    bool isClick_ = false;        // a way out was pressed already
    bool bossEnterStart = false;  // a boss is being introduced, and whoever holds a finger down hurries it on
    bool isPopup_ = false;        // a run is ending

    FIELDS(floorTransition, floorTransitionTitle, floorTransitionText, floorTransitionShadowText, screenTransitionBlack, iris, runReport)
    CALLS(TransitionManager, GoToCheckPointItem, GoToCheckPointAD)
};
