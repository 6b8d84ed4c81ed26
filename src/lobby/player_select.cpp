#include "lobby/player_select.h"

#include "engine/base/log.h"

COMPONENT(PlayerSelect)

void PlayerSelect::Open() { NOT_BUILT(); }
void PlayerSelect::OpenPetTutorial() { NOT_BUILT(); }
void PlayerSelect::AbyssLevelUISetting() { NOT_BUILT(); }
