#include "loot/balance_alter_manager.h"

#include "engine/base/log.h"

COMPONENT(BalanceAlterManager)

void BalanceAlterManager::BalanceAlterOn() { NOT_BUILT(); }
void BalanceAlterManager::BalanceAlterClear() { NOT_BUILT(); }
