#include "relics/effects/victims.h"

#include "bosses/boss_ghost_core.h"
#include "characters/flight.h"
#include "characters/player.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "heroes/player_attack.h"
#include "run/game_manager.h"

#include <cstdlib>
#include <ranges>

#include <glm/geometric.hpp>

namespace {
constexpr int leapReach = 2, leapSteps = 3;  // columns and rows; steps
}  // namespace

Vec2 Victim::Place() const { return isCore ? cell->position : who->object().Position(); }

bool Victim::MaySuffer() const { return who && !who->IsBlinkTrap && who->MaySuffer(); }

bool Victim::Suffer(int damage) const { return MaySuffer() && who->SufferTrap(damage); }

bool Victim::Freeze(float seconds) const {
    if (!who || who->Frozen || !who->MayBeHeld()) return false;
    if (!isCore && who->thisEnemy && !who->thisEnemy->IsFrozenable()) return false;
    who->Freeze(seconds);
    return true;
}

Shape Shapes::Square(int reach) {
    return [=](int dx, int dy) { return std::abs(dx) <= reach && std::abs(dy) <= reach; };
}
bool Shapes::Ring(int dx, int dy) { return Square(1)(dx, dy) && (dx || dy); }
bool Shapes::Cross(int dx, int dy) { return std::abs(dx) + std::abs(dy) == 1; }
bool Shapes::Corners(int dx, int dy) { return std::abs(dx) == 1 && std::abs(dy) == 1; }

Shape Shapes::Line(Direction direction) {
    return [wedge = Wedge(direction)](int dx, int dy) { return (dx == 0 || dy == 0) && wedge(dx, dy); };
}
Shape Shapes::Wedge(Direction direction) {
    Vec2 way = Flight::Heading(direction);
    return [way](int dx, int dy) {
        int ahead = dx * int(way.x) + dy * int(way.y), aside = dx * int(way.y) + dy * int(way.x);
        return ahead > 0 && std::abs(aside) <= ahead;
    };
}

namespace {
List<Victim> VictimsFrom(std::initializer_list<List<Ref<Enemy>> Map::*> lists) {
    const Map& room = *Singletons::gridManager->curMap;
    List<Victim> victims;
    for (auto list : lists)
        for (auto& enemy : std::views::reverse(room.*list))
            if (enemy && enemy->ThisNode && enemy->IsAttackAble()) victims.push_back({enemy, enemy->ThisNode});
    if (room.ghostCore && room.ghostCore->object().IsOn())
        victims.push_back({room.ghostCore->Ghost(), Singletons::gridManager->GetNode(room.ghostCore->object().Position()), true});
    return victims;
}
}  // namespace

List<Victim> Victims() { return VictimsFrom({&Map::enemyList, &Map::ghostList}); }
List<Victim> CommonVictims() { return VictimsFrom({&Map::enemyList}); }

Ref<Enemy> StruckThrough(const Object& thing) {
    if (auto core = thing.Get<Boss_Ghost_Core>()) return core->Ghost()->thisEnemy;
    auto enemy = thing.Get<Enemy>();
    return enemy && enemy->IsAttackAble() ? enemy : nullptr;
}

List<Victim> Victims(const Node& middle, const Shape& shape) {
    List<Victim> victims = Victims();
    std::erase_if(victims, [&](const Victim& victim) { return !shape(victim.cell->x - middle.x, victim.cell->y - middle.y); });
    return victims;
}

void StrikeCell(const Node& cell, int damage) {
    if (!cell.tile->IsAttackableTile(Singletons::gameManager->CurPlayer()->thisPlayerAttack->attackCheckLayer)) return;
    for (auto& victim : Victims(cell, Shapes::Square(0))) victim.Suffer(damage);
}

Ref<Character> Closest(const Node& middle) {
    auto steps = [&](const Victim& victim) { return std::abs(victim.cell->x - middle.x) + std::abs(victim.cell->y - middle.y); };
    List<Victim> near = CommonVictims();
    std::erase_if(near, [&](const Victim& victim) {
        bool isNear = Shapes::Square(leapReach)(victim.cell->x - middle.x, victim.cell->y - middle.y);
        return victim.isCore || !victim.MaySuffer() || !isNear || steps(victim) == 0 || steps(victim) > leapSteps;
    });
    auto closest = std::ranges::min_element(near, {}, steps);
    return closest == near.end() ? Ref<Character>() : closest->who;
}

Ref<Enemy> Nearest(Vec2 place, const std::function<bool(const Ref<Enemy>&)>& fits) {
    Ref<Enemy> nearest;
    float least = 0;
    const Map& room = *Singletons::gridManager->curMap;
    for (auto* list : {&room.enemyList, &room.ghostList})
        for (auto& enemy : *list) {
            if (!enemy || !enemy->ThisNode || !enemy->ExistHP() || !enemy->IsAttackAble() || !fits(enemy)) continue;
            float away = glm::distance(enemy->object().Position(), place);
            if (nearest && away >= least) continue;
            nearest = enemy;
            least = away;
        }
    return nearest;
}

bool MayAct() { return Singletons::gameManager->FloorStart && !Singletons::gridManager->curMap->PlayerInSafeArea(); }

Routine Turn(float seconds) {
    do {
        co_await Until(MayAct);
        co_await Seconds(seconds);
    } while (!MayAct());
}
