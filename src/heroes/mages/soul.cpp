#include "heroes/mages/soul.h"

#include "core/my_math.h"
#include "core/pools/object_pool_manager.h"
#include "engine/base/finally.h"
#include "engine/base/one_of.h"
#include "engine/base/random.h"
#include "engine/time/tween.h"
#include "grid/grid_manager.h"
#include "heroes/mages/player_soul_hunter.h"
#include "modes/arcade_manager.h"
#include "relics/effects/victims.h"
#include "run/game_manager.h"

#include <glm/geometric.hpp>

COMPONENT(Soul)

namespace {
constexpr float lifeTime = 30, attackEvery = 2, hurryTime = 10, reach = 3, moveSpeed = 2.6f;
constexpr float tooFar = 0.6f, closeEnough = 0.05f, lookEvery = 0.2f, setOff = 0.3f;
constexpr float fadeTime = 0.4f, rebirthSpread = 0.2f;
constexpr int rebirthLevel = 3, ultimateRebirths = 3;

// Its time only passes where there is something to fight for.
bool IsFighting() {
    const Map& room = *Singletons::gridManager->curMap;
    const ArcadeManager& arcade = *Singletons::arcadeManager;
    if (arcade.IsWaveMode && !arcade.isWaveStageOnFight) return false;  // between two waves
    return MayAct() && room.mapIndex >= GridManager::BossDarkKnightGeneral &&
           IsOneOf(room.mapType, MapType::MapStage, MapType::MapBoss, MapType::MapSpecialEnemy);
}
}  // namespace

void Soul::Enable() {
    _player = Singletons::gameManager->CurPlayer()->object().Get<Player_SoulHunter>();
    remainTimer = lifeTime;
    curAttackTimer = attackTimer = attackEvery;
    buffImage->SwitchOff();
    body->Color(Color::White);
    Run(&Soul::Move);
}

void Soul::Disable() {
    Tweens::Kill(*body);
    if (_player) _player->souls.Remove(this);
}

void Soul::Update() {
    if (!_player || !_player->souls.Contains(this)) return;
    if (remainTimer > 0 && IsFighting()) {
        remainTimer -= Time::Delta();
        attackTimer -= Time::Delta();
    }
    if (remainTimer <= 0) return Die(false);
    if (attackTimer > 0) return;
    attackTimer += curAttackTimer;
    SoulAttack();
}

void Soul::SoulAttack() {
    Vec2 here = object().Position();
    auto away = [here](const Victim& victim) { return glm::distance(victim.Place(), here); };
    List<Victim> near = Victims();
    std::erase_if(near, [&](const Victim& victim) { return !victim.who->ExistHP() || away(victim) > reach; });
    auto nearest = std::ranges::min_element(near, {}, away);
    if (nearest == near.end()) return;
    Vec2 place = nearest->Place();
    ShowAt(Particles::PurpleFireBomb, place);
    if (Random::Percent() > _player->Accuracy)
        ShowAt(Particles::Miss, place);
    else if (nearest->who->IsImmotal)
        ShowAt(Particles::PerfectShield, place);
    else
        nearest->who->TakeDamage(MyMath::Math::CeilToInt(_player->soulDamageRate * float(_player->GetDamage())));
}

void Soul::AttackSpeedUP() {
    Stop(&Soul::Hurry);
    Run(&Soul::Hurry);
}
Routine Soul::Hurry() {
    ShowAt(Particles::AttackUp, object().Position());
    curAttackTimer = attackEvery / _player->SoulAttackTimeRate();
    BuffOnOff(true);
    Finally over([this] {
        curAttackTimer = attackEvery;
        BuffOnOff(false);
    });
    co_await Seconds(hurryTime);
}
void Soul::BuffOnOff(bool on) { buffImage->Switch(on || curAttackTimer < attackEvery || _player->soulDamageRate > 1); }

void Soul::Die(bool forceDie) {
    _player->souls.Remove(this);
    Run(&Soul::Dying, forceDie);
}

// The last one of a master comes back, with his first ultimate as three.
Routine Soul::Dying(bool forceDie) {
    Tweens::Fade(*body, 0, fadeTime);
    co_await Seconds(fadeTime);
    Ref<Player_SoulHunter> hunter = _player;
    Vec2 place = object().Position();
    Singletons::objectPoolManager->PushToPool(Pooled::Soul, object());
    if (forceDie || hunter->Level() < rebirthLevel || !hunter->souls.empty()) co_return hunter->UltimateSkillBCheck();
    for (int i = 0; i < (hunter->HasUltimateA() ? ultimateRebirths : 1); ++i)
        hunter->SpawnSoulPassive(
            place + float(i > 0) * Vec2(Random::Range(-rebirthSpread, rebirthSpread), Random::Range(-rebirthSpread, rebirthSpread)));
}

// Its way.

bool Soul::IsRight() const { return object().Position().x > _player->object().Position().x; }
bool Soul::IsUp() const { return object().Position().y > _player->object().Position().y; }
Vec2 Soul::Goal() const { return _player->object().Position() + targetOffset; }

void Soul::ChooseOffset() {
    auto side = [](bool positive) { return (positive ? 1.0f : -1.0f) * Random::Range(0.3f, 1.0f); };
    targetOffset = glm::normalize(Vec2(side(IsRight()), side(IsUp()))) * Random::Range(0.3f, 1.0f);
}

// It keeps to its side of the hunter; they set off one after the other.
Routine Soul::Move() {
    while (_player) {
        if (glm::distance(object().Position(), Goal()) <= tooFar) {
            co_await Seconds(lookEvery);
            continue;
        }
        auto place = std::ranges::find(_player->souls, this, &Ref<Soul>::Raw) - _player->souls.begin();
        co_await Seconds(setOff + setOff * float(place) / 2);
        bool right = IsRight(), up = IsUp();
        ChooseOffset();
        for (; _player && glm::distance(object().Position(), Goal()) > closeEnough; co_await NextFrame) {
            if (right != IsRight() || up != IsUp()) ChooseOffset();
            right = IsRight();
            up = IsUp();
            Vec2 way = Goal() - object().Position();
            object().Position(object().Position() + way * std::min(1.0f, moveSpeed * Time::Delta() / glm::length(way)));
            body->order = _player->thisRenderer->order + (up ? -1 : 1);
            body->flipX = right;
        }
    }
}
