#include "lobby/monster_book_manager.h"

#include "core/by_kind.h"
#include "core/profile/infomation.h"
#include "engine/device/store.h"
#include "ui/banners.h"
#include "ui/menu/under_menu.h"
#include "ui/ui_manager.h"

COMPONENT(MonsterBookManager)

namespace {
constexpr int needCount[MonsterBookManager::levels] = {10, 50, 100};  // victories for each level of mastery

std::string KeyOf(MonsterType kind) { return NameOf(kind) + "_Experience"; }
int LevelOf(int victories) {
    return int(std::ranges::count_if(needCount, [victories](int needed) { return victories >= needed; }));
}
}  // namespace

void MonsterBookManager::Create() {
    for (MonsterType kind : KindsOf<MonsterType>()) {
        monsterExperience[kind] = std::clamp(Store::Secure().Int(KeyOf(kind)), 0, Infomation::Many);
        monsterExperienceLevel[kind] = LevelOf(monsterExperience[kind]);
    }
}

void MonsterBookManager::Killed(MonsterType kind) {
    Store::Secure().Write(KeyOf(kind), ++monsterExperience[kind]);
    MonsterBookLevelInit(kind);
}

// A new level of mastery is announced.
void MonsterBookManager::MonsterBookLevelInit(MonsterType kind) {
    int before = std::exchange(monsterExperienceLevel[kind], LevelOf(monsterExperience[kind]));
    if (monsterExperienceLevel[kind] <= before) return;
    Singletons::uiManager->banners->EnemyLevelUp(kind, monsterExperienceLevel[kind]);
    Singletons::uiManager->underMenu->ShowNewPin(UnderPanel::MonsterBook, true);
}

int MonsterBookManager::Needed(int level) { return needCount[std::min(level, int(std::size(needCount)) - 1)]; }
int MonsterBookManager::Mastered() { return std::end(needCount)[-1]; }
