#include "modes/dialog_manager.h"

#include "engine/base/log.h"

COMPONENT(DialogManager)

void DialogManager::Play(NPCType) { NOT_BUILT(); }
