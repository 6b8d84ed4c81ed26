#include "modes/abyss_manager.h"

#include "engine/base/log.h"

COMPONENT(AbyssManager)

void AbyssManager::Create() {
    Singleton::Create();
    AbyssLevel.Load();
    AbyssLevelLimit.Load();
    AbyssEnter.Load();
    AbyssClear.Load();
    AbyssEyeClear.Load();
}

void AbyssManager::WeaknessOn() { NOT_BUILT(); }
