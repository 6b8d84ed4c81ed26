// What relics do at each step of the hero.
#include "characters/player.h"
#include "core/game_manager.h"
#include "core/infomation.h"
#include "engine/base/random.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "relics/buff_debuff_manager.h"
#include "relics/effects/shows.h"

namespace {
constexpr int stepsToHeat = 20, poorBurstLevel = 5;

// Doors and the places before a run know no relics.
bool IsCalm(const Node& cell) {
    const Map& room = *Singletons::gridManager->curMap;
    return room.mapType == MapType::MapLobby || room.mapIndex == GridManager::AbyssStart || cell.tile->IsDoor();
}
}  // namespace

void BuffDebuffManager::PlayerMove() {
    Shared<Node> cell = curPlayer->ThisNode, left = curPlayer->PrevNode;
    if (IsCalm(*cell)) return;
    if (IsFortress) RestartFortress();
    if (IsDecimal) CountStep(DecimalStepCount, data.DecimalMaxStep, data.DecimalStepCount);
    if (IsBinary) CountStep(BinaryStepCount, data.BinaryMaxStep, data.BinaryStepCount);
    if (IsTargetB && Lucky(data.TargetBRate)) Run(&BuffDebuffManager::TargetB, left);
    if (IsNova && Lucky(data.NovaRate)) Nova(cell->Copy(), Damage(data.NovaDamRate));
    if (IsIceNova && Lucky(data.IceNovaRate)) IceNova(cell->Copy());
    if (IsPurpleNova && Lucky(data.PurpleNovaRate)) PurpleNova(cell->Copy(), Damage(data.PurpleNovaDamageRate));
    if (IsHeater) WarmUp();
    if (IsMushroom && Lucky(data.MushroomRate)) Run(&BuffDebuffManager::Mushroom, left, false);
    if (IsAbyssMushroom && Lucky(data.AbyssMushroomRate)) Run(&BuffDebuffManager::Mushroom, left, true);
    if (Singletons::gameManager->selectedPlayerType == PlayerType::Poor) PoorStep(cell);
    if (IsCrossBomb && !IsSuperPlus) CrossBomb(cell->Copy(), Damage(data.CrossBombDamageRate));
    if (IsCrossBombX && !IsSuperX) CrossBombX(cell->Copy(), Damage(data.CrossBombDamageRate));
    if (IsSuperPlus) Slug(cell, Damage(data.SuperPlusDamageRate));
    if (IsSuperX) SlugX(cell, Damage(data.SuperXDamageRate));
    if (IsGoldenBoots && Lucky(float(data.GoldenBootsRate))) GoldDrop(left, GoldenBootsGoldCount[Singletons::gridManager->curMap]);
    if (IsHolySeed) LayPatch(left, Particles::Vine);
    if (IsStardustCloak) LayPatch(left, Particles::Stardust);
}

// Every so many steps he grows stronger.
void BuffDebuffManager::CountStep(int& steps, int most, int round) {
    if (steps < most && ++steps % round == 0) ShowAtHero(Particles::AttackUp);
}

// He reddens a little with each step, until he smokes.
void BuffDebuffManager::WarmUp() {
    if (HeaterStepCount >= stepsToHeat) return;
    auto& look = *curPlayer->thisRenderer;
    float cool = 1 - float(++HeaterStepCount) / data.HeaterFootprintCount;
    look.Color({1, cool, cool, look.Color().a});
    if (HeaterStepCount < stepsToHeat) return;
    curPlayer->smokeObject->SwitchOn();
    HeaterPlusAttack += data.HeaterAttackDamage;
    ShowAtHero(Particles::AttackUp);
}

// The poor hero has learned to make do: at his best each step sets off something.
void BuffDebuffManager::PoorStep(const Shared<Node>& cell) {
    auto& profile = *Singletons::infomation;
    if (profile.playerLevel[PlayerType::Poor] != poorBurstLevel) return;
    switch (profile.SelectedUltimateSkillB(PlayerType::Poor) ? Random::Range(0, 8) : 0) {
        case 1: return IceNova(cell->Copy());
        case 2: return PurpleNova(cell->Copy(), Damage(data.NovaDamRate));
        case 3: return SoulCageActive(cell->position);
        case 4: return Slug(cell, Damage(data.SlugDamageRate));
        case 5: return SlugX(cell, Damage(data.SlugXDamageRate));
        case 6: return CrossBomb(cell->Copy(), Damage(data.CrossBombDamageRate));
        case 7: return CrossBombX(cell->Copy(), Damage(data.CrossBombDamageRate));
        default: return Nova(cell->Copy(), Damage(data.NovaDamRate));
    }
}
