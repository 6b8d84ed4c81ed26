// Relics that keep the hero on his feet, or bring him back.
#include "characters/player.h"
#include "enemies/enemy.h"
#include "engine/base/random.h"
#include "lobby/monster_shop_manager.h"
#include "loot/artifact_manager.h"
#include "loot/priest_manager.h"
#include "loot/treasure_manager.h"
#include "modes/arcade_manager.h"
#include "relics/buff_debuff_manager.h"
#include "relics/effects/shows.h"
#include "run/game_manager.h"

namespace {
constexpr float haloDelay = 0.5f;
constexpr int reviveArtifact = 7;  // its picture
}  // namespace

bool BuffDebuffManager::Rescue() {
    if (Has(AlterType::Charm) && Random::Chance(data.CharmRate)) {
        Show(AlterType::Charm);
        AlterOff(AlterType::Charm);
    } else if (Has(SynergyType::InsurancePolicy) && InsurancePolicyCount > 0) {
        Show(SynergyType::InsurancePolicy);
        if (--InsurancePolicyCount == 0) SynergyOff(SynergyType::InsurancePolicy);
    } else {
        return false;
    }
    ShowAtHero(Particles::PerfectShield);
    Sound(&SoundClips::shieldSFX);
    return true;
}

// An artifact may come before the relics.
int BuffDebuffManager::Revival() {
    Player& hero = *curPlayer;
    auto& artifacts = *Singletons::artifactManager;
    if (artifacts.isArtifact4 && !Singletons::arcadeManager->IsArcadeMode && Random::Chance(artifacts.artifactReviveRate)) {
        artifacts.ArtifactEffect(reviveArtifact, 0);
        return artifacts.artifactData.Artifact4ReviveHP;
    }
    if (Has(SynergyType::Revenge) && !hero.IsDrop && hero.attackedEnemy && ObsessionTarget == hero.attackedEnemy) {
        Show(SynergyType::Revenge);
        SynergyOff(SynergyType::Revenge);
        Form(SynergyType::RevengeIncarnation);
        return data.ReviveHP;
    }
    if (Has(AlterType::Halo)) {
        AlterOff(AlterType::Halo);
        AlterEffectCenter(AlterType::Halo, 0, haloDelay);
        return data.ReviveHP;
    }
    return Has(SynergyType::PhoenixFeather) ? RiseFromAshes() : 0;
}

// Each time he rises stronger; after the last time he is mortal again, with a single point of life.
int BuffDebuffManager::RiseFromAshes() {
    Show(SynergyType::PhoenixFeather);
    ShowAtHero(Particles::AttackDefenceUp);
    GrowFromAshes();
    if (PhoenixFeatherReviveCount < data.PhoenixFeatherReviveMaxCount) return data.PhoenixFeatherReviveHP;
    SynergyOff(SynergyType::PhoenixFeather);
    PhoenixFeatherReviveCount = 0;
    Singletons::priestManager->PlayerHP = Singletons::treasureManager->PlusHP = Singletons::monsterShopManager->purchaseHP = 0;
    PlusMaxHP(data.PhoenixFeatherReviveHP - curPlayer->MaxHP - curPlayer->levelPlusHP);
    return data.PhoenixFeatherReviveHP;
}

void BuffDebuffManager::GrowFromAshes() {
    ++PhoenixFeatherReviveCount;
    AttackDamageRate += data.PhoenixFeatherDamageRate;
    ShieldRate += data.PhoenixFeatherShieldRate;
}
