#include "ui/menu/stat_panel.h"

#include "characters/player.h"
#include "core/profile/infomation.h"
#include "run/game_manager.h"

COMPONENT(StatPanel)

namespace {
constexpr float refreshTime = 0.1f;
}

void StatPanel::Enable() {
    underInfoToggle->Value(Singletons::infomation->StatsShown());
    Run(&StatPanel::StatRefreshCoroutine);
}

bool StatPanel::IsShown() const { return statObject->IsOn() && statInfoCanvasGroup->alpha > 0; }

void StatPanel::ShowStat() {
    Singletons::infomation->StatsShown(underInfoToggle->Value());
    statObject->Switch(underInfoToggle->Value());
}

Routine StatPanel::StatRefreshCoroutine() {
    for (;;) {
        co_await Until([this] { return IsShown(); });
        while (IsShown()) {
            RefreshStat();
            co_await Seconds(refreshTime);
        }
    }
}

void StatPanel::RefreshStat() {
    Player& hero = *Singletons::gameManager->CurPlayer();
    attackText->text = attack_.Show(hero.GetDamage());
    attackSpeedText->text = attackSpeed_.Show(1 / hero.GetAttackDelay());
    moveSpeedText->text = moveSpeed_.Show(hero.GetMoveSpeed());
    shieldRateText->text = shieldRate_.Show(hero.GetShieldRate());
}
