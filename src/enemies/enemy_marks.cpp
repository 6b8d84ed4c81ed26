// What heroes hang on an enemy for a while.
#include "engine/base/finally.h"
#include "engine/time/clock.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"
#include "heroes/tokens.h"

namespace {
constexpr float markHeight = 1.1f, backAttackTime = 10, visionTime = 10;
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

void Enemy::SoulHunterMark(float seconds) {
    Stop(&Enemy::HunterMarkCheck);
    Run(&Enemy::HunterMarkCheck, seconds);
}

Routine Enemy::HunterMarkCheck(float seconds) {
    ShowMark(hunterMark, "hunter_mark");
    Finally over([this] { hunterMark->SwitchOff(); });
    co_await Seconds(seconds);
}

void Enemy::SetScar(bool on) {
    if (on)
        ShowMark(scar, "scar");
    else if (scar)
        scar->SwitchOff();
}

int Enemy::VisionTokens() const { return visionTokens ? visionTokens->Count() : 0; }

void Enemy::VisionToken() {
    if (!visionTokens) {
        visionTokens = &Make(Template<Tokens>("effects/vision_tokens"), &object());
        visionTokens->object().SwitchOn();
    }
    if (!visionTokens->IsFull()) Run(&Enemy::VisionTokenCoroutine);
}
// It ages only while its bearer can be struck.
Routine Enemy::VisionTokenCoroutine() {
    visionTokens->Count(VisionTokens() + 1);
    for (float left = visionTime; left > 0; co_await NextFrame)
        if (MaySuffer()) left -= Time::Delta();
    visionTokens->Count(VisionTokens() - 1);
}

void Enemy::VisionErase() {
    Stop(&Enemy::VisionTokenCoroutine);
    if (visionTokens) visionTokens->Count(0);
}
