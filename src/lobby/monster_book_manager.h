// The book of monsters: what the player has learnt by killing each kind.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"
#include "enemies/monster_type.h"

class MonsterBookManager : public Singleton<MonsterBookManager, Singletons::monsterBookManager> {
public:
    List<int> monsterExperience = List<int>(int(MonsterType::Total), 0);
    List<int> monsterExperienceLevel = List<int>(int(MonsterType::Total), 0);
    void Killed(MonsterType kind);  // one kill more in the book
    void MonsterBookLevelInit(MonsterType kind);
    static constexpr int levels = 3;
    static int Needed(int level);  // to leave that level
    static int Mastered();         // to reach the last one

protected:
    void Create() override;
};
