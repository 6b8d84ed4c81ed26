// What the characters say. The texts stand in the text table.
#pragma once
#include "core/by_kind.h"
#include "modes/npc_type.h"

struct NPCDialog {
    List<std::string> dialog;                  // the first meeting, line by line
    std::string repeatDialog;                  // from then on
    std::string answer;                        // with which the player asks for what the character does
    bool isInCludeRepeatDialogAnswer = false;  // already when the first meeting ends
    RECORD(dialog, repeatDialog, answer, isInCludeRepeatDialogAnswer)
};

struct DialogData {
    ByKind<NPCType, NPCDialog> NPCDialogs;
    RECORD(NPCDialogs)
};
