// How it all begins: a short play, then the player chooses who goes down and whom he follows.
#pragma once
#include "core/profile/infomation.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

class CanvasGroup;
class EndingPlay;
class Text;

class Opening : public Component {
public:
    void Choose(int choice) { choice_ = choice; }  // a hero, an heir, or yes (1) or no (0)

protected:
    void Start() override;
    void Update() override;

private:
    Routine Tell();
    Routine Say(std::string text, std::string name = "");  // the id of the line, and that of a name in it
    Routine SayAndWait(std::string text, std::string name = "");
    Routine Decide(std::string question, Ref<CanvasGroup> answers, std::string doubt, std::vector<std::string> names);
    Routine Ask(Ref<CanvasGroup> answers);
    void ShowChosen(const std::vector<std::string>& names);  // in the pictures that are still to come
    void TellAgain();
    std::string Line() const;

    std::string text_, name_;
    int choice_ = -1, decided_ = 0;

    Ref<EndingPlay> opening;
    Ref<Object> pictures;  // one for each line, of its name
    Ref<Text> tutorialText;
    Ref<Object> tapMark;  // while a text waits for a tap
    Ref<CanvasGroup> playerSelectCanvasGroup, dungeonMasterSelectCanvasGroup, yesNoCanvasGroup;

    FIELDS(opening, pictures, tutorialText, tapMark, playerSelectCanvasGroup, dungeonMasterSelectCanvasGroup, yesNoCanvasGroup)
    CALLS(Opening, Choose)
};
