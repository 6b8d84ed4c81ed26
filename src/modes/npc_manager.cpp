#include "modes/npc_manager.h"

COMPONENT(NPCManager)
