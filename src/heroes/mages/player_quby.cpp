#include "heroes/mages/player_quby.h"

#include "core/pools/object_pool_manager.h"
#include "core/sound/sound_manager.h"
#include "enemies/enemy.h"
#include "engine/base/finally.h"
#include "engine/base/one_of.h"
#include "grid/grid_manager.h"
#include "grid/objects/destroy_obstacle.h"
#include "grid/objects/door.h"
#include "grid/tile.h"
#include "relics/effects/victims.h"

COMPONENT(Player_Quby)
COMPONENT(Player_Quby_Attack)

namespace {
constexpr LevelGrant levels[] = {{.hp = 1}, {.hp = 1, .attack = 1}, {}, {.attack = 1}, {}};
constexpr int bombLevel = 3, inkLevel = 5, bombEvery = 3;
constexpr float tokenRate = 0.1f, tokenLasts = 20;  // with the second ultimate
constexpr float leapDelay = 0.12f, safeAfter = 0.2f;

std::array<Direction, 2> Across(Direction direction) {
    if (IsOneOf(direction, Direction::Up, Direction::Down)) return {Direction::Right, Direction::Left};
    return {Direction::Up, Direction::Down};
}
}  // namespace

void Player_Quby::LevelInit() {
    Grant(levels);
    dimentionTokens->meltTime = HasUltimateB() ? tokenLasts : 0;
    Player::LevelInit();
}
float Player_Quby::LastDamageRate() { return HasUltimateB() ? 1 + tokenRate * float(dimentionTokens->Count()) : 1; }

void Player_Quby_Attack::Aim(const Shared<Node>& cell) {
    PlayerAttack::Aim(cell);
    subAttackNodeList.clear();
    for (Direction side : Across(Hero().Direction()))
        if (auto beside = cell->GetNode(side); beside && beside->tile->IsAttackableTile(Hero().ThisNode, attackCheckLayer, Hero().Accuracy))
            subAttackNodeList.push_back(beside);
}

void Player_Quby_Attack::Attack(Ref<Character> target, int damage) {
    Shared<Node> cell = target->ThisNode;
    PlayerAttack::Attack(target, damage);
    Ink(target);
    if (cell) BreakPots(*cell);
    for (auto& side : std::exchange(subAttackNodeList, {})) {
        Ref<Character> other = side->tile->character;
        if (!other || !other->thisEnemy) continue;
        Strike(
            other,
            {.kind = Blow::Side, .damage = damage, .direction = Hero().Direction(), .from = side->GetNode(Opposite(Hero().Direction()))});
        Ink(other);
    }
    if (Hero().Level() < bombLevel || ++Hero().passiveLv3Count < bombEvery) return;
    Hero().passiveLv3Count = 0;
    Run(Gust(Hero().Direction(), Particles::InkBomb, {.kind = Blow::Skill}));
}

void Player_Quby_Attack::Ink(Ref<Character> target) {
    if (Hero().Level() >= inkLevel && target && target->thisEnemy && target->ExistHP()) target->thisEnemy->Inked();
}

void Player_Quby_Attack::BreakPots(const Node& cell) {
    for (Direction side : Across(Hero().Direction())) {
        auto beside = cell.GetNode(side);
        if (auto pot = beside ? DestroyObstacle::BreakableOn(*beside) : nullptr) pot->Break();
    }
}

void Player_Quby_Attack::Killed(Ref<Character>, const Blow& blow) {
    if (blow.kind != Blow::Side) Hero().dimentionTokens->Count(Hero().dimentionTokens->Count() + 1);
}

void Player_Quby_Attack::SkillAcitve() {
    if (!Hero().HasUltimateA()) {
        Tokens& tokens = *Hero().dimentionTokens;
        if (tokens.Count() == 0) return;
        tokens.Count(tokens.Count() - 1);
    }
    PlayerAttack::SkillAcitve();
}

// Upwards and downwards to a door that leads on, sideways to whoever is farthest.
Shared<Node> Player_Quby_Attack::FindTarget() const {
    const Node& here = *Hero().ThisNode;
    Shared<Node> found;
    if (IsOneOf(Hero().Direction(), Direction::Up, Direction::Down) && !Hero().HasUltimateA()) {
        const Map& room = *Singletons::gridManager->curMap;
        for (auto& door : room.DoorList)
            if (door && door->lockType == LockType::Bronze && (!found || door.Raw() != room.EntranceDoor()))
                found = Singletons::gridManager->GetNode(door->object().Position());
        return found;
    }
    int most = 0;
    for (auto& victim : Victims()) {
        int steps = std::abs(victim.cell->x - here.x) + std::abs(victim.cell->y - here.y);
        if (steps <= most || !victim.MaySuffer()) continue;
        most = steps;
        found = victim.cell;
    }
    return found;
}

// Nothing can hurt her until she has found her feet again.
Routine Player_Quby_Attack::Skill() {
    CountSkill();
    auto immortal = Hero().IsImmotal.During(ProtectedBy::Skill);
    Hero().skillOn = true;
    Hero().isAttackable = false;
    Finally ready([this] {
        Hero().skillOn = false;
        Hero().isAttackable = true;
    });
    Hero().thisAnimator->Bool("Skill", true);
    Shared<Node> goal = FindTarget();
    ThrowSpear();
    ShowAt(Particles::InkBomb, Hero().ThisNode->position);
    co_await Seconds(leapDelay);
    if (goal) Hero().AppearAt(BesideOrHere(goal));
    ShowAt(Particles::InkBomb, Hero().ThisNode->position);
    co_await While([this] { return Hero().thisAnimator->Bool("Skill"); });
    Hero().skillOn = false;
    Hero().isAttackable = true;
    co_await Seconds(safeAfter);
}
