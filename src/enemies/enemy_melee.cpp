#include "enemies/enemy_melee.h"

#include "characters/player.h"
#include "core/profile/infomation.h"
#include "enemies/kinds/summoner.h"
#include "enemies/melee_states.h"
#include "engine/animation/animation_end.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"

#include <glm/geometric.hpp>

COMPONENT(Enemy_Melee)

namespace {
constexpr int bloodMageLevel = 3;  // from here on bats take him for one of their own

struct Offset {
    int ahead, aside;
};
const std::vector<Offset> areas[] = {
    {},
    {{1, 0}, {-1, 0}, {0, 1}, {0, -1}},
    {{1, 0}, {2, 0}, {-1, 0}, {-2, 0}, {0, 1}, {0, 2}, {0, -1}, {0, -2}},
    {{1, 0}, {-1, 0}, {0, -1}, {1, -1}, {-1, -1}, {0, 1}, {1, 1}, {-1, 1}},
    {{1, 0}, {1, 1}, {1, -1}, {2, 0}, {2, 1}, {2, -1}},
    {{0, 1}, {0, -1}, {1, 0}, {1, 1}, {1, -1}, {2, 0}, {2, 1}, {2, -1}},
    {},
};

// Across comes first: beside the hero's column an enemy looks left or right.
Direction Towards(const Node& from, const Node& to, Direction otherwise) {
    if (to.x != from.x) return to.x < from.x ? Direction::Left : Direction::Right;
    if (to.y != from.y) return to.y < from.y ? Direction::Down : Direction::Up;
    return otherwise;
}
}  // namespace

bool Enemy_Melee::SparesHero() const {
    auto& game = *Singletons::gameManager;
    auto& relics = *Singletons::buffDebuffManager;
    switch (peace) {
        case Peace::BloodMage:
            return game.selectedPlayerType == PlayerType::BloodMage &&
                   Singletons::infomation->playerLevel[PlayerType::BloodMage] >= bloodMageLevel;
        case Peace::Ghoul: return game.selectedPlayerType == PlayerType::Ghoul || relics.Has(AlterType::GhoulMask);
        case Peace::Skelleton: return relics.Has(AlterType::SkelletonMask);
        case Peace::Mimic: return game.selectedPetType == PetType::Mimic;
        case Peace::None: break;
    }
    return false;
}

bool Enemy_Melee::SeesHero() const {
    auto& game = *Singletons::gameManager;
    if (!game.PlayerFindable() || SparesHero() || !ThisNode) return false;
    const Player& hero = *game.CurPlayer();
    return hero.ThisNode && glm::distance(hero.ThisNode->position, ThisNode->position) <= float(GetTargettingDistance()) &&
           !Singletons::gridManager->curMap->PlayerInSafeArea();
}

void Enemy_Melee::ChooseBlow() {
    const Node& hero = *Singletons::gameManager->CurPlayer()->ThisNode;
    Direction(Towards(*ThisNode, hero, Direction()));
    AttackNode.clear();
    if (blowArea == BlowArea::HeroCell) {
        AttackNode.push_back(Singletons::gridManager->GetNode(hero.index));
        return;
    }
    if (blowArea == BlowArea::LineAhead)
        for (auto cell = ThisNode->GetNode(Direction()); cell && !cell->tile->IsBlockedTile(); cell = cell->GetNode(Direction()))
            AttackNode.push_back(cell);
    for (auto [ahead, aside] : areas[int(blowArea)]) {
        int sign = Direction() == ::Direction::Down || Direction() == ::Direction::Left ? -1 : 1;
        bool isUpright = Direction() == ::Direction::Up || Direction() == ::Direction::Down;
        auto cell = isUpright ? ThisNode->GetNode(aside, ahead * sign) : ThisNode->GetNode(ahead * sign, aside);
        if (cell) AttackNode.push_back(cell);
    }
}

void Enemy_Melee::Init() {
    Enemy::Init();
    summoner = object().GetBelow<Summoner>();
}

void Enemy_Melee::BreakOff() {
    Stop(std::exchange(blowCoroutine, {}));
    Stop(std::exchange(fightCoroutine, {}));
}

bool Enemy_Melee::GoesOnHunting() const {
    return Singletons::gameManager->PlayerFindable() && !SparesHero() && !Singletons::gridManager->curMap->PlayerInSafeArea();
}

bool Enemy_Melee::ActsBesides(float seconds) { return summoner && summoner->Acts(seconds); }

Routine Enemy_Melee::Blow() {
    thisAnimator->Bool("Attack", true);
    co_await AnimationEnd(thisAnimator, "Attack");
}

void Enemy_Melee::Enable() {
    Enemy::Enable();
    if (ExistHP() && !IsDrop) Hunt();
}

State<Enemy_Melee>& Enemy_Melee::FirstState() const { return MeleeStates::idle; }

void Enemy_Melee::Hunt() { Run(&Enemy_Melee::MyUpdate); }

// While it is held, it stands and waits; while the gate is closed, nothing new begins.
Routine Enemy_Melee::MyUpdate() {
    co_await Until([] { return Singletons::gameManager->FloorStart; });
    thisStateMachine.SetCurrentState(FirstState());
    for (;;) {
        if (IsHeld()) {
            if (!thisStateMachine.Is(MeleeStates::idle)) thisStateMachine.ChangeState(MeleeStates::idle);
        } else if (Singletons::gameManager->FloorStart && ExistHP()) {
            thisStateMachine.Update();
        }
        co_await NextFrame;
    }
}
