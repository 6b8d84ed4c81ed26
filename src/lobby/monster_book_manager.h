// The book of monsters: what the player has learnt by killing each kind.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"
#include "enemies/monster_type.h"

class MonsterBookManager : public Singleton<MonsterBookManager, Singletons::monsterBookManager> {
public:
    Ref<Object> bookObject;
    List<int> monsterExperience = List<int>(int(MonsterType::Total), 0);
    List<int> monsterExperienceLevel = List<int>(int(MonsterType::Total), 0);
    void Killed(MonsterType kind);         // one kill more in the book
    void MonsterBookInit();
    void MonsterBookLevelInit(MonsterType kind);
    void CloseBook();

protected:
    void Create() override;
};
