#include "relics/relic_steps.h"

#include "characters/player.h"
#include "run/game_manager.h"

namespace {
// He has no hit points: his shield is his life.
bool LivesOnShield() { return Singletons::gameManager->selectedPlayerType == PlayerType::DarkSwordMan; }
bool LivesWithoutShield() { return Singletons::gameManager->selectedPlayerType == PlayerType::Berserker; }
}  // namespace

// Some relics forbid healing, and one of them turns it into attack.
bool RelicSteps::TurnsToAttack(BuffDebuffManager& relics, int amount, bool alsoWithDevotion) {
    if (!relics.IsDevilPledge && !relics.IsPhoenixFeather && !(alsoWithDevotion && relics.IsAngelicDevotion)) return false;
    if (relics.IsDevilPledge) {
        relics.DevilPledgePlusAttack += amount;
        relics.ShowAtHero(Particles::AttackUp);
    }
    return true;
}

void RelicSteps::GainLife(BuffDebuffManager& relics, int amount) {
    if (TurnsToAttack(relics, amount, true)) return;
    Player& hero = *relics.curPlayer;
    if (LivesOnShield()) {
        hero.Shield(hero.Shield() + amount);
    } else {
        relics.PlusMaxHP(relics.PlusMaxHP() + amount);
        hero.HP(std::min(hero.HP() + amount, hero.GetMaxHP()));
    }
    relics.ShowAtHero(Particles::Heal);
}

void RelicSteps::GainShield(BuffDebuffManager& relics, int amount) {
    if (TurnsToAttack(relics, amount, false)) return;
    Player& hero = *relics.curPlayer;
    if (!LivesWithoutShield())
        hero.Shield(hero.Shield() + amount);
    else if (!relics.IsAngelicDevotion)
        hero.HP(hero.HP() + amount);
    relics.ShowAtHero(Particles::Heal);
}

namespace RelicSteps {

RelicStep AddLess(float RelicEffects::*value, float BuffData::*first, float BuffData::*further) {
    return {[=](BuffDebuffManager& relics) { relics.*value += relics.data.*(relics.*value == 0 ? first : further); },
            [=](BuffDebuffManager& relics) {
                float &rate = relics.*value, more = relics.data.*further;
                rate = rate < relics.data.*first + more / 2 ? 0 : rate - more;
            }};
}

RelicStep GainLife(int BuffData::*amount) {
    return {[=](BuffDebuffManager& relics) { GainLife(relics, relics.data.*amount); },
            [=](BuffDebuffManager& relics) {
                if (!LivesOnShield()) relics.PlusMaxHP(relics.PlusMaxHP() - relics.data.*amount);
            }};
}

RelicStep LoseLife(int BuffData::*amount) {
    return {[=](BuffDebuffManager& relics) {
                Player& hero = *relics.curPlayer;
                if (LivesOnShield()) return hero.SetShield(std::max(hero.Shield() - relics.data.*amount, 1));
                relics.PlusMaxHP(relics.PlusMaxHP() - relics.data.*amount);
                if (hero.HP() > hero.GetMaxHP()) hero.SetHP(hero.GetMaxHP());
            },
            [=](BuffDebuffManager& relics) {
                if (!LivesOnShield()) relics.PlusMaxHP(relics.PlusMaxHP() + relics.data.*amount);
            }};
}

RelicStep GainShield(int BuffData::*amount) {
    return {[=](BuffDebuffManager& relics) { GainShield(relics, relics.data.*amount); }, nullptr};
}

RelicStep Food(int BuffData::*life) {
    auto [eat, lose] = GainLife(life);
    return {[=](BuffDebuffManager& relics) {
                eat(relics);
                if (!relics.IsBuffet) ++relics.BuffetCount;
            },
            [=](BuffDebuffManager& relics) {
                lose(relics);
                --relics.BuffetCount;
            }};
}

RelicStep Show(Particles effect) {
    return {[=](BuffDebuffManager& relics) { relics.ShowAtHero(effect); }, nullptr};
}

RelicStep Wear(Ref<Object> Player::*thing) {
    auto show = [=](bool on) {
        return [=](BuffDebuffManager& relics) {
            if (auto worn = (*relics.curPlayer).*thing) worn->Switch(on);
        };
    };
    return {show(true), show(false)};
}

RelicStep MoveSpeedChanges() {
    auto changes = [](BuffDebuffManager& relics) { relics.curPlayer->AnimaitonMoveSpeedInit(); };
    return {changes, changes};
}
RelicStep AttackSpeedChanges() {
    auto changes = [](BuffDebuffManager& relics) { relics.curPlayer->AnimaitonAttackSpeedInit(); };
    return {changes, changes};
}

RelicStep Brighten(float BuffData::*scale) {
    auto [on, off] = Multiply(&RelicEffects::LightScale, scale);
    return {[=](BuffDebuffManager& relics) { on(relics), relics.ShowLight(); },
            [=](BuffDebuffManager& relics) { off(relics), relics.ShowLight(); }};
}

RelicStep Acts(Routine (BuffDebuffManager::*routine)()) {
    return {[=](BuffDebuffManager& relics) { relics.Run(routine); },
            [=](BuffDebuffManager& relics) { relics.Stop(routine); }};
}

RelicStep Keep(RelicStep step) { return {step.on, nullptr}; }
RelicStep Do(std::function<void(BuffDebuffManager&)> on, std::function<void(BuffDebuffManager&)> off) {
    return {std::move(on), std::move(off)};
}

}  // namespace RelicSteps
