// What relics bring to the ground or into the purse.
#include "characters/player.h"
#include "core/profile/infomation.h"
#include "enemies/enemy.h"
#include "engine/base/random.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "lobby/achieve_manager.h"
#include "loot/drops.h"
#include "loot/item.h"
#include "relics/buff_debuff_manager.h"
#include "relics/effects/shows.h"
#include "run/game_manager.h"

namespace {
constexpr int mostCoins = 31;  // of one relic in one room
constexpr int leastGold = 10, mostGold = 20;
}  // namespace

void BuffDebuffManager::ItemDrop(Shared<Node> cell) {
    using enum DropItem;
    static const std::vector<DropItem> kinds{Gold,
                                             Heart,
                                             BronzeKey,
                                             SilverKey,
                                             GoldKey,
                                             MonsterEssence1,
                                             MonsterEssence2,
                                             MonsterEssence3,
                                             MonsterEssence4,
                                             MonsterEssence5,
                                             MonsterEssence6};
    DropItem kind = Random::Pick(kinds);
    kind == Gold ? Drops::Drop(kind, leastGold, mostGold, cell->position) : Drops::Drop(kind, 1, 1, cell->position);
}

// A coin that finds no place counts all the same.
void BuffDebuffManager::GoldDrop(const Shared<Node>& cell, int& dropped) {
    if (dropped >= mostCoins) return;
    ++dropped;
    const Tile& tile = *cell->tile;
    if (!tile.IsBlockedTile() && !IsOneOf(tile.TileType, TileType::DropFloor, TileType::Empty) && !tile.IsDoor())
        Item::DropAt(cell->position, ItemType::Gold, 1);
}

void BuffDebuffManager::MatDrop(const Enemy& enemy) {
    auto essence = ItemType(Random::Range(int(ItemType::MonsterEssence1), int(ItemType::MonsterEssence6) + 1));
    Item::DropAt(enemy.ThisNode->position, essence, 1);
}

void BuffDebuffManager::PocketOn() {
    if (!Has(AlterType::Pocket)) return;
    int gold = Random::Range(data.MinAcquireGold, data.MaxAcquireGold + 1);
    auto& profile = *Singletons::infomation;
    profile.Gold(profile.Gold() + gold);
    Singletons::gameManager->stageGetGold += gold;
    Singletons::achieveManager->AchieveCountAdd(Achieve::GetGold, gold);
    ShowAtHero(Particles::Coin);
    Sound(&SoundClips::getGoldSFX);
}
