// What the characters say, and what the player answers.
#pragma once
#include "core/singleton.h"
#include "modes/npc_type.h"

class DialogManager : public Singleton<DialogManager, Singletons::dialogManager> {
public:
    bool isEscape = true;                  // the present talk may be left with the back key
    void Play(NPCType npc);
};
