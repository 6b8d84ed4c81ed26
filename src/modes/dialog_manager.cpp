#include "modes/dialog_manager.h"

#include "engine/base/log.h"
#include "grid/abyss_run.h"
#include "ui/ui_manager.h"
#include "ui/windows/abyss_save_window.h"

COMPONENT(DialogManager)

void DialogManager::Play(NPCType npc) {
    if (npc == NPCType::Priest && AbyssRun::IsKept()) return Singletons::uiManager->abyssSave->OpenAbyssMiddleSave();
    NOT_BUILT();
}
