// Whoever speaks to the hero: his portrait, his name and his line. Below him stand the answers, or the window that shows what
// he does; when that one closes, the talk is over.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"
#include "modes/npc_type.h"

class Popup;

class TalkWindow : public Component {
public:
    // All texts by their ids. Without an answer he can only be left.
    void OpenNPC(NPCType npc, const std::string& line, const std::string& answer);
    void Say(const std::string& line);  // he goes on
    void StandOn(Ref<Popup> window);    // it takes the place of the answers
    void CloseNPC();

    // The sibling on the throne speaks before the fight.
    Routine OpenFakeBoss(DungeonMaster sibling);

protected:
    void Update() override;

private:
    void Appear(const Sprite& portrait, const std::string& name);
    Routine Type(std::string line);

    Ref<Object> talk, speaker, answers;
    Ref<Image> npcIllustImage;
    Ref<Text> npcNameText, npcChatText, answerText;
    Ref<Popup> window_;
    RoutineRef typing_;

    FIELDS(talk, speaker, answers, npcIllustImage, npcNameText, npcChatText, answerText)
};
