#include "ui/windows/candle_reward.h"

#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "engine/base/random.h"
#include "engine/time/tween.h"
#include "engine/widgets/pointing.h"
#include "grid/grid_manager.h"
#include "modes/arcade_manager.h"
#include "relics/alter_manager.h"
#include "relics/buff_debuff_manager.h"
#include "run/check_point.h"
#include "run/game_manager.h"
#include "services/reward_ad_reward.h"
#include "services/sdk_manager.h"
#include "ui/menu/under_menu.h"
#include "ui/ui_manager.h"

COMPONENT(CandleReward)

namespace {
constexpr float outside = 125, cardPlaces[] = {-35, 35};
constexpr float fadeTime = 0.2f, clearness = 0.95f, slideTime = 0.3f, cardDelay = 0.1f, readyTime = 0.5f;

Player& Hero() { return *Singletons::gameManager->CurPlayer(); }
void Sparkle(Particles effect) { ShowAt(effect, Hero().object().Position()); }
bool IsAbyssRun() { return !Singletons::arcadeManager->IsArcadeMode && Singletons::gridManager->IsAbyss(); }
}  // namespace

void CandleReward::TakeInput(bool on) { candlePopup->interactable = Singletons::uiManager->underMenu->underCanvasGroup->interactable = on; }

void CandleReward::OpenCandleReward() {
    if (!candlePopup->interactable) return;  // it is just coming in
    TakeInput(false);
    candlePopup->alpha = 0;
    candlePopup->object().SwitchOn();
    Pointing::AppearsUnderTaps(candlePopup->object());
    candleAbyssMiddleSaveWarning->Switch(IsAbyssRun());
    warmthIcon->sprite = Sprite(Hero().HasLife() ? "item_heart_3" : "item_shield2");
    relicButton->interactable = candleADButton->interactable = !Relics().empty();
    Tweens::Fade(*candlePopup, clearness, fadeTime);
    for (int i = 0; i < candleCardTransforms.Count(); ++i) {
        Object& card = *candleCardTransforms[i];
        card.LocalPosition({outside, card.LocalPosition().y});
        Tweens::LocalMoveX(card, cardPlaces[i], slideTime).Delay(float(i) * cardDelay).Ease(Ease::OutBack);
    }
    Tweens::Timer(this, readyTime).Then(this, [this] { TakeInput(true); });
    Run(&CandleReward::CloseAsHeFalls);
}

Routine CandleReward::CloseAsHeFalls() {
    co_await Until([] { return !Hero().ExistHP(); });
    CloseCandleReward();
}

void CandleReward::CloseCandleReward() {
    Stop(&CandleReward::CloseAsHeFalls);
    candlePopup->object().SwitchOff();
}

void CandleReward::SelectCandleRewardHP() {
    CloseCandleReward();
    Player& hero = Hero();
    hero.Gain({.life = Singletons::buffDebuffManager->data.CandleHP});
    CheckPoint::Keep();
}

List<AlterType> CandleReward::Relics() const {
    if (Singletons::arcadeManager->IsRandomAlterMode) return {AlterType::RainbowQuestionmark};
    auto& known = *Singletons::alterManager;
    List<AlterType> relics = known.notBanAlterList.empty() ? known.ownAlterList : known.notBanAlterList;
    std::erase_if(relics, [](AlterType relic) { return !Singletons::buffDebuffManager->AlterCheck(relic); });
    return relics;
}

void CandleReward::SelectCandleRewardAD() { SDKManager::Instance().ShowReward(&RewardADReward::CandleReward); }

void CandleReward::SelectCandleRewardAlter() {
    CloseCandleReward();
    Sparkle(Particles::ItemLoot);
    AlterType relic = Random::Pick(Relics());
    Singletons::buffDebuffManager->AlterOn(relic);
    Singletons::buffDebuffManager->AlterEffectCenter(relic);
    Singletons::uiManager->ShowInfo(UIManager::RelicInfo(relic));
    CheckPoint::Keep();  // with the life that the relic may have brought
    if (IsAbyssRun()) Singletons::gridManager->AbyssMiddleSave();
}
