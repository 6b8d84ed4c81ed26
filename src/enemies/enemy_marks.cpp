// What heroes hang on an enemy for a while.
#include "engine/base/finally.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"

namespace {
constexpr float markHeight = 1.1f, backAttackTime = 10;
}  // namespace

// Most enemies never bear one: it is made when it is first needed.
void Enemy::ShowMark(Ref<Object>& mark, const char* picture) {
    if (!mark) {
        mark = Object::Make("Mark", &object(), false);
        mark->LocalPosition({0, markHeight});
        auto& renderer = mark->Add<SpriteRenderer>();
        renderer.sprite = picture;
        renderer.pivot = Pivot::Center;
        renderer.sortingLayer = SortingLayer::Above;
    }
    mark->SwitchOn();
}

// The white knights guard each other's backs: all are marked with one.
void Enemy::MarkBack() {
    List<Ref<Enemy>> marked{this};
    if (enemyType == MonsterType::WhiteKnightGeneral)
        for (auto& other : Singletons::gridManager->curMap->enemyList)
            if (other && other->enemyType == enemyType) marked.AddOnce(other);
    for (auto& enemy : marked) {
        enemy->Stop(&Enemy::BackAttacked);
        enemy->Run(&Enemy::BackAttacked);
    }
}

Routine Enemy::BackAttacked() {
    ShowMark(backAttackedMark, "target_0");
    IsBackAttacked = true;
    Finally over([this] {
        IsBackAttacked = false;
        backAttackedMark->SwitchOff();
    });
    co_await Seconds(backAttackTime);
}
