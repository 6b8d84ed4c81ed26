#include "grid/objects/camp_fire.h"

#include "characters/player.h"
#include "characters/player_move.h"
#include "core/pools/object_pool_manager.h"
#include "core/sound/sound_manager.h"
#include "grid/grid_manager.h"
#include "modes/arcade_manager.h"
#include "modes/tutorials/tutorial_clear_manager.h"
#include "modes/tutorials/tutorial_die_manager.h"
#include "relics/buff_debuff_manager.h"
#include "run/check_point.h"
#include "run/game_manager.h"
#include "ui/ui_manager.h"
#include "ui/windows/candle_reward.h"

COMPONENT(CampFire)

namespace {
constexpr int chooseHeroLesson = 4, campFireLesson = 3;  // steps of the tutorials about dying and clearing
}

void CampFire::Use(PlayerMove& hero) {
    hero.RestartCooldowns();
    FireOn(false);
}

void CampFire::ResetFire() {
    if (!_isOn) return;
    animator->Bool("On", true);
    animator->Play("Fire_On");
    lights->SwitchOn();
}

void CampFire::FireOn(bool lobby) {
    auto& sounds = *Singletons::soundManager;
    auto& grid = *Singletons::gridManager;
    if (lobby) {
        _isOn = true;
        return ResetFire();
    }
    auto dying = Singletons::tutorialDieManager;
    if (grid.curMap->mapType == MapType::MapLobby && (!dying || dying->tutorialTextIndex == chooseHeroLesson)) {
        Singletons::gameManager->SelectPlayer();
        return sounds.PlayOneShotSFX(sounds.campFireSFX);
    }
    if (!MayBeLit()) return;

    if (grid.selectedStage > 0) Singletons::uiManager->candleReward->OpenCandleReward();
    auto& relics = *Singletons::buffDebuffManager;
    if (relics.IsCandle) Singletons::gameManager->CurPlayer()->Gain({.shield = relics.data.CandleShield, .orAttack = true});
    grid.curMap->CampFireList.AddOnce(this);
    CheckPoint::Keep();
    _isOn = true;
    ResetFire();
    sounds.PlayOneShotSFX(sounds.campFireSFX);
    auto lesson = Singletons::tutorialClearManager;
    if (lesson && lesson->tutorialTextIndex == campFireLesson) ++lesson->tutorialTextIndex;
    sounds.PlayOneShotSFX(sounds.campfireOnSFX);
    if (!Singletons::arcadeManager->IsArcadeMode && grid.IsAbyss()) grid.AbyssMiddleSave();
}

bool CampFire::MayBeLit() const {
    auto& room = *Singletons::gridManager->curMap;
    auto lesson = Singletons::tutorialClearManager;
    return !_isOn && room.enemyList.empty() && room.ghostList.empty() &&
           Singletons::objectPoolManager->InUse(Pooled::SummonEnemy).empty() &&
           (!lesson || lesson->tutorialTextIndex == campFireLesson);
}
