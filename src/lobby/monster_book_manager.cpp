#include "lobby/monster_book_manager.h"

#include "engine/base/log.h"

COMPONENT(MonsterBookManager)

void MonsterBookManager::Killed(MonsterType) { NOT_BUILT(); }
void MonsterBookManager::MonsterBookInit() { NOT_BUILT(); }
void MonsterBookManager::MonsterBookLevelInit(MonsterType) { NOT_BUILT(); }
void MonsterBookManager::CloseBook() { NOT_BUILT(); }
