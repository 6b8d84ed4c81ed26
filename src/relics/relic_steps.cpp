#include "relics/relic_steps.h"

#include "characters/player.h"
#include "run/game_manager.h"

namespace RelicSteps {

RelicStep AddLess(float RelicEffects::* value, float BuffData::* first, float BuffData::* further) {
    return {[=](BuffDebuffManager& relics) { relics.*value += relics.data.*(relics.*value == 0 ? first : further); },
            [=](BuffDebuffManager& relics) {
                float &rate = relics.*value, more = relics.data.*further;
                rate = rate < relics.data.*first + more / 2 ? 0 : rate - more;
            }};
}

RelicStep Weaken(float BuffData::* loss) {
    return {[=](BuffDebuffManager& relics) {
                relics.AttackDamageRate += relics.AttackLeft * relics.data.*loss;
                relics.AttackLeft *= 1 + relics.data.*loss;
            },
            [=](BuffDebuffManager& relics) {
                relics.AttackLeft /= 1 + relics.data.*loss;
                relics.AttackDamageRate -= relics.AttackLeft * relics.data.*loss;
            }};
}

void TakeLifeBack(BuffDebuffManager& relics) { relics.PlusMaxHP(relics.PlusMaxHP() - relics.lifeGiven); }

RelicStep GainLife(int BuffData::* amount) {
    return {[=](BuffDebuffManager& relics) {
                relics.curPlayer->Gain({.life = relics.data.*amount, .maximum = MaxLife::GrowsWithRelic, .orAttack = true});
            },
            TakeLifeBack};
}

RelicStep LoseLife(int BuffData::* amount) {
    return {[=](BuffDebuffManager& relics) {
                Player& hero = *relics.curPlayer;
                if (!hero.HasLife()) return hero.SetShield(std::max(hero.Shield() - relics.data.*amount, 1));
                relics.PlusMaxHP(relics.PlusMaxHP() - relics.data.*amount);
                if (hero.HP() > hero.GetMaxHP()) hero.SetHP(hero.GetMaxHP());
            },
            TakeLifeBack};
}

RelicStep GainShield(int BuffData::* amount) {
    return {[=](BuffDebuffManager& relics) { relics.curPlayer->Gain({.shield = relics.data.*amount, .orAttack = true}); }, nullptr};
}

RelicStep Food(int BuffData::* life) {
    auto [eat, lose] = GainLife(life);
    return {[=](BuffDebuffManager& relics) {
                eat(relics);
                if (!relics.Has(SynergyType::Buffet)) ++relics.BuffetCount;
            },
            [=](BuffDebuffManager& relics) {
                lose(relics);
                --relics.BuffetCount;
            }};
}

RelicStep Wear(Ref<Object> Player::* thing) {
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

RelicStep Brighten(float BuffData::* scale) {
    auto [on, off] = Multiply(&RelicEffects::LightScale, scale);
    return {[=](BuffDebuffManager& relics) { on(relics), relics.ShowLight(); },
            [=](BuffDebuffManager& relics) { off(relics), relics.ShowLight(); }};
}

RelicStep Acts(Routine (*routine)(BuffDebuffManager&)) {
    auto own = std::make_shared<RoutineRef>();  // others may run the same
    return {[=](BuffDebuffManager& relics) { *own = relics.Run(routine(relics)); },
            [=](BuffDebuffManager& relics) { relics.Stop(std::exchange(*own, {})); }};
}
RelicStep Acts(Routine (BuffDebuffManager::*routine)()) {
    return {[=](BuffDebuffManager& relics) { relics.Run(routine); }, EndsWith(routine).off};
}

RelicStep Keep(RelicStep step) { return {step.on, nullptr}; }
RelicStep Do(std::function<void(BuffDebuffManager&)> on, std::function<void(BuffDebuffManager&)> off) {
    return {std::move(on), std::move(off)};
}

}  // namespace RelicSteps
