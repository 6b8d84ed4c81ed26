// What relics, synergies, companions and heroes are worth to a player.
#include "walk.h"

#include "loot/artifact_manager.h"

namespace {
// Together they take a while: each core gets some of them.
constexpr int shares = 4;

class WalkTest : public Walk, public testing::WithParamInterface<int> {
protected:
    template <class Kind>
    static std::vector<Kind> Share() {
        std::vector<Kind> own;
        for (Kind kind : KindsOf<Kind>())
            if (int(kind) % shares == GetParam()) own.push_back(kind);
        return own;
    }
};
INSTANTIATE_TEST_SUITE_P(Shares, WalkTest, testing::Range(0, shares));
}  // namespace

TEST_P(WalkTest, EachRelicGivesWhatItGave) {
    const Findings usual = Take();
    std::map<std::string, std::string> told;
    for (AlterType relic : Share<AlterType>()) told[NameOf(relic)] = Compare(usual, Take([=] { Relics().AlterOn(relic); }));
    ExpectTold("relics", told);
}

TEST_P(WalkTest, EachSynergyGivesWhatItGave) {
    const Findings usual = Take();
    std::map<std::string, std::string> told;
    for (SynergyType synergy : Share<SynergyType>()) told[NameOf(synergy)] = Compare(usual, Take([=] { Relics().SynergyOn(synergy); }));
    ExpectTold("synergies", told);
}

TEST_P(WalkTest, EachCompanionGivesWhatItGave) {
    const Findings usual = Take();
    std::map<std::string, std::string> told;
    for (PetType pet : Share<PetType>()) {
        told[NameOf(pet)] = Compare(usual, Take([=] { Singletons::gameManager->SwitchPet(pet); }));
        Singletons::gameManager->SwitchPet(PetType::Total);
    }
    ExpectTold("companions", told);
}

TEST_F(Walk, IsCountedAndKept) {
    std::map<std::string, std::string> told;
    counts = &told;
    Take();
    ExpectTold("counts", told);
}

TEST_P(WalkTest, EachStoneAndArtifactGivesWhatItGave) {
    auto& owned = *Singletons::artifactManager;
    const Findings usual = Take();
    std::map<std::string, std::string> told;
    auto tell = [&](const std::string& name, auto& values, int index, int number) {
        values[index] = number;
        owned.Init();
        told[name + " " + std::to_string(index)] = Compare(usual, Take());
        values[index] = 0;
        owned.Init();
    };
    for (int index = GetParam(); index < ArtifactManager::stones; index += shares) {
        tell("stone", owned.Stone, index, 40);
        tell("artifact", owned.Artifact, index, 3);
    }
    ExpectTold("growth", told);
}

// A newcomer beside the sword man, a master beside himself as a newcomer, and each ultimate beside the master without it.
TEST_P(WalkTest, EachHeroFightsAsHeFought) {
    for (int stone = 0; stone < ArtifactManager::stones; ++stone) Singletons::artifactManager->AddStone(stone, 20);
    const Findings swordMan = TakeAs(PlayerType::SwordMan, 0);
    std::map<std::string, std::string> told;
    for (PlayerType hero : Share<PlayerType>()) {
        const Findings newcomer = TakeAs(hero, 0), master = TakeAs(hero, Infomation::maxLevel);
        told[NameOf(hero)] = Compare(swordMan, newcomer);
        told[NameOf(hero) + " at level 5"] = Compare(newcomer, master);
        told[NameOf(hero) + " with ultimate A"] = Compare(master, TakeAs(hero, Infomation::maxLevel, 1));
        told[NameOf(hero) + " with ultimate B"] = Compare(master, TakeAs(hero, Infomation::maxLevel, 2));
    }
    ExpectTold("heroes", told);
}
