#include "enemies/enemy_slime.h"

#include "engine/base/random.h"
#include "grid/tile.h"

COMPONENT(Enemy_Slime)

void Enemy_Slime::Enable() {
    spawnBaby = false;
    Enemy_Melee::Enable();
}

void Enemy_Slime::HPDecrease() {
    if (!ExistHP() && !std::exchange(spawnBaby, true)) Split();
    Enemy_Melee::HPDecrease();
}

// Beside it if there is room, else at its corners.
void Enemy_Slime::Split() {
    if (!babySlime || !ThisNode) return;
    int left = babyCount;
    const std::pair<int, int> rings[][4] = {{{0, 1}, {0, -1}, {-1, 0}, {1, 0}}, {{1, -1}, {1, 1}, {-1, -1}, {-1, 1}}};
    for (auto& ring : rings) {
        List<Shared<Node>> free;
        for (auto [dx, dy] : ring) {
            auto cell = ThisNode->GetNode(dx, dy);
            if (cell && cell->tile->IsFloorTileEnemy()) free.push_back(cell);
        }
        Random::Shuffle(free);
        for (auto& cell : free) {
            if (left-- <= 0) return;
            Enemy& baby = Make(babySlime, object().Parent());
            baby.object().Position(cell->position);
            baby.object().SwitchOn();
        }
        if (left <= 0) return;
    }
}
