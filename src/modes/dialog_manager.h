// Leads a talk: the lines of a first meeting, later a greeting, and then what the character does for the hero.
#pragma once
#include "core/singleton.h"
#include "engine/content/data.h"
#include "modes/dialog_data.h"

class DialogManager : public Singleton<DialogManager, Singletons::dialogManager> {
public:
    void Play(NPCType npc);
    bool IsTalking() const;

    // The two answers: going on or asking for what the character does, and leaving.
    void Anwser1();
    void Anwser2();

private:
    const NPCDialog& Dialog() const { return _dialogData->NPCDialogs[_type]; }
    std::string DialogIndex() const { return NameOf(_type) + "DialogIndex"; }
    void Speak();
    void Serve();

    ::Data<DialogData> _dialogData;
    NPCType _type = NPCType::Total;
    int _chatIndex = 0;  // which line of the first meeting is being said
    bool isMeeting_ = false;

    FIELDS(_dialogData)
    CALLS(DialogManager, Anwser1, Anwser2)
};
