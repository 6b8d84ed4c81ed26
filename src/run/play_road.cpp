// The command `road 100` of play scripts: somebody plays so many runs one after the other and spends between them what he has
// won, as a sensible player would. Ten runs make a line that tells how far he came, what he has earned and what he has become;
// what he paid for, what felled him, how long the bosses stood and what is left in his bag follow. So prices, drops and
// strengths can be weighed against each other. `road 100 75` heeds 75 percent of the warnings. Another `seed` is another
// player.
#include <algorithm>
#include <cstdio>
#include <functional>
#include <map>
#include <set>

#include "characters/player.h"
#include "core/popup.h"
#include "core/profile/infomation.h"
#include "engine/app/play.h"
#include "engine/objects/world.h"
#include "engine/time/clock.h"
#include "grid/grid_manager.h"
#include "lobby/pet_select.h"
#include "lobby/roster/hero_call.h"
#include "lobby/roster/piece_panel.h"
#include "lobby/roster/player_select.h"
#include "lobby/roster/plus_levels.h"
#include "loot/artifact_manager.h"
#include "loot/inventory_manager.h"
#include "loot/priest_manager.h"
#include "loot/purse.h"
#include "modes/dungeon_master_manager.h"
#include "modes/tutorials/tutorials.h"
#include "relics/buff_debuff_manager.h"
#include "run/fighter.h"
#include "run/game_manager.h"

namespace {
constexpr float patience = 120;  // seconds in a room
constexpr float restTime = 90;   // in the camp after a run
constexpr float pace = 2;        // a person reads, looks about and dwells: he takes twice as long
constexpr int company = 6;       // so many heroes he wants to know before one of them grows
constexpr int runsALine = 10, earlyRuns = 50;
constexpr size_t firstBouts = 5;  // in which a boss is still new to him

Infomation& Profile() { return *Singletons::infomation; }
Player& Hero() { return *Singletons::gameManager->CurPlayer(); }

// What he has lived through since the last line.
struct Tally {
    int runs = 0, rooms = 0, relics = 0, wins = 0, siblings = 0, farthest = 0, earned = 0;
};

// The fights against a boss, and how many seconds he stood in those that he lost.
struct Bouts {
    int fought = 0, firstWon = 0;  // the meeting at which he first fell
    double firstMet = 0;           // seconds on the way before the first
    std::vector<float> won;
};

class Road {
public:
    explicit Road(float attention) : attention_(attention) {}

    void Go(int runs) {
        std::puts(
            "runs\thours\trooms\trelics\tfarthest\tlast boss\twon\tgold a "
            "run\theroes\tplays\tlife\tattack\tstones\tmedals\tdungeon\tsilver keys");
        for (int i = 1; i <= runs; ++i) {
            PlayRun();
            ComeHome();
            Spend();
            if (i % runsALine == 0 || i == runs) TellLine(i);
        }
        std::puts("\ngold\tspent on");
        for (auto& [what, gold] : spent_) std::printf("%d\t%s\n", gold, what.c_str());
        std::printf("%d\tnothing yet\n\ndeaths\tby\n", Profile().Gold());
        std::vector<std::pair<int, std::string>> deaths;
        for (auto& [cause, times] : deaths_) deaths.emplace_back(times, cause);
        std::ranges::sort(deaths, std::greater<>());
        for (auto& [times, cause] : deaths) std::printf("%d\t%s\n", times, cause.c_str());
        std::puts("\nfought\twon\tfastest\tmedian\tslowest\tboss\tmet after hours\tfirst won at meeting\tfirst victories");
        for (auto& [room, bouts] : bosses_) TellBoss(room, bouts);
        std::printf("\n%d\tof the first %d runs brought a room never seen\n%d %%\tof their rooms were in the run before\n", runsWithNew_,
                    runs_, 100 * roomsAgain_ / std::max(rooms_, 1));
        std::puts("\nleft\tin the bag");
        for (auto& item : Singletons::inventoryManager->InventoryList()) std::printf("%d\t%s\n", item.count, NameOf(item.type).c_str());
    }

private:
    void PlayRun() {
        const double start = Time::Now();
        const int before = Profile().Gold();
        RoomVisit last;
        std::set<std::string> rooms;
        bool bringsNew = false;
        do {
            last = PlayRoom(attention_, patience);
            ++tally_.rooms;
            if (last.isDrawn && rooms.insert(last.room).second) bringsNew |= known_.insert(last.room).second;
            if (last.room.starts_with("BossMap_")) Remember(bosses_[last.room], last);
        } while (last.end == RoomVisit::Passed);
        CountRooms(std::move(rooms), bringsNew);
        const int stage = Singletons::gridManager->selectedStage;
        ++tally_.runs;
        tally_.relics += Singletons::buffDebuffManager->relics.Count();
        tally_.earned += Profile().Gold() - before;
        tally_.farthest = std::max(tally_.farthest, stage);
        tally_.siblings += last.room.starts_with("BossMap_Prin");
        hasWon_ = last.end == RoomVisit::Won && stage > 1;
        tally_.wins += hasWon_;
        seconds_ += (Time::Now() - start) * double(pace) + double(restTime);
        if (last.end != RoomVisit::Won) ++deaths_[last.cause + " in " + last.room.substr(0, last.room.find('_'))];
    }

    // In his first runs: how many bring a room that he has never seen, and how many rooms were in the run before.
    void CountRooms(std::set<std::string> rooms, bool bringsNew) {
        if (runs_ == earlyRuns) return;
        ++runs_;
        runsWithNew_ += bringsNew;
        rooms_ += int(rooms.size());
        roomsAgain_ += int(std::ranges::count_if(rooms, [&](auto& room) { return before_.contains(room); }));
        before_ = std::move(rooms);
    }

    void Remember(Bouts& bouts, const RoomVisit& fight) const {
        if (++bouts.fought == 1) bouts.firstMet = seconds_;
        if (fight.cleared < 0) return;
        if (bouts.won.empty()) bouts.firstWon = bouts.fought;
        bouts.won.push_back(fight.cleared);
    }
    static void TellBoss(const std::string& room, const Bouts& bouts) {
        std::vector<float> sorted = bouts.won;
        std::ranges::sort(sorted);
        auto at = [&](double part) { return sorted.empty() ? 0.0 : double(sorted[size_t(part * double(sorted.size() - 1))]); };
        std::printf("%d\t%zu\t%.0f\t%.0f\t%.0f\t%s\t%.1f\t%d\t", bouts.fought, sorted.size(), at(0), at(0.5), at(1), room.c_str(),
                    bouts.firstMet / 3600, bouts.firstWon);
        for (size_t i = 0; i < std::min(firstBouts, sorted.size()); ++i) std::printf("%.0f ", double(bouts.won[i]));
        std::puts("");
    }

    // Through the plays and papers at the end of a run, whatever there is to press.
    static void ComeHome() {
        auto isHome = [] { return Singletons::gridManager->curMap->mapType == MapType::MapLobby && Singletons::gameManager->FloorStart; };
        if (Hero().ExistHP() && !Singletons::gameManager->stageEnd) Hero().Kill();  // he has lost his way
        for (int i = 0; i < 120 && !isHome(); ++i) {
            for (const char* button : {"skipButton", "leaveButton"})
                if (World::Find(button)) Play::Tap(button);
            Play::Wait(1);
        }
    }

    // Medals come first: he saves for one. Then company, then the growth of the one he likes best.
    void Spend() {
        CallPet();
        if (hasWon_) Pay("the dungeon's level", &LevelUp);
        auto& artifacts = *Singletons::artifactManager;
        artifacts.GetArtifact();
        bool saves = false;
        for (int i = 0; i < ArtifactManager::artifacts; ++i) {
            if (!artifacts.MayMake(i) || artifacts.MakingArtifactIndex() >= 0) continue;
            saves = Profile().Gold() < artifacts.artifactData.MakeArtifactPrice;
            if (!saves) Pay("medals", [&] { artifacts.MakeArtifactStart(i); });
        }
        const PlayerType best = Best();
        if (!saves) {
            Pay("calls", &CallHeroes);
            Pay("growth", [&] { Grow(best); });
        }
        Singletons::gameManager->SwitchPlayer(best);
        for (BlessType bless : KindsOf<BlessType>()) Singletons::priestManager->BlessLevelUp(int(bless));
    }
    void Pay(const char* what, const std::function<void()>& deal) {
        const int before = Profile().Gold();
        deal();
        if (before > Profile().Gold()) spent_[what] += before - Profile().Gold();
    }

    // Who has won looks for something harder.
    static void LevelUp() {
        auto& dungeon = *Singletons::dungeonMasterManager;
        for (int slot = 0; slot < dungeon.NeedEssences().Count(); ++slot) dungeon.UseEssence(slot);
        dungeon.DungeonLevelUp();
    }
    static void CallHeroes() {
        auto& roster = *Singletons::playerSelect;
        while (Profile().Gold() >= roster.prices.call && !HeroCall::Now().IsEmpty() && (Heroes() < company || IsGrown(Best())))
            roster.PlayerGachaGold();
    }
    // Pieces, and when he is fully grown what only the deepest rooms hold.
    static void Grow(PlayerType hero) {
        auto& roster = *Singletons::playerSelect;
        roster.Open();
        roster.SelectPlayer(hero);
        if (IsGrown(hero)) {
            PlusLevels& growth = *roster.object().AllBelow<PlusLevels>(true).front();
            growth.PlusLevelInit(hero);
            growth.PlusLevelUp();
        } else if (Profile().Gold() >= roster.prices.eightPieces) {
            roster.piecePanel->OpenPlayerPurchaseExp();
            for (; !IsGrown(hero) && Profile().Gold() >= roster.prices.eightPieces; Play::Wait(growthTime))
                roster.piecePanel->PlayerPurchaseExp();
        }
        CloseWindows();
    }
    static void CloseWindows() {
        for (Play::Wait(callTime); Popup::Top(); Play::Wait(growthTime)) Play::Key("Escape");
    }
    // One after each run, as long as his tokens last; whoever comes stays with him until the next.
    static void CallPet() {
        auto owned = Profile().petUnlock;
        auto& pets = *World::SceneRoot().AllBelow<PetSelect>(true).front();
        pets.OpenPetSelectPanel();
        if (Purse::Held(ItemType::SkinToken) >= pets.petGachaSkinTokenPrice) pets.PetGachaSkinToken();
        CloseWindows();
        for (PetType pet : KindsOf<PetType>())
            if (owned[pet] != Profile().petUnlock[pet]) Singletons::gameManager->SwitchPet(pet);
    }
    static bool IsGrown(PlayerType hero) { return Profile().playerLevel[hero] >= Infomation::maxLevel; }
    static PlayerType Best() {
        PlayerType best = Hero().playerType;
        for (PlayerType hero : KindsOf<PlayerType>())
            if (Profile().playerUnlock[hero] && Profile().playerLevel[hero] > Profile().playerLevel[best]) best = hero;
        return best;
    }
    static int Heroes() {
        return int(std::ranges::count_if(KindsOf<PlayerType>(), [](PlayerType hero) { return Profile().playerUnlock[hero] != 0; }));
    }

    void TellLine(int run) {
        auto& artifacts = *Singletons::artifactManager;
        int stones = 0, medals = 0;
        for (int i = 0; i < ArtifactManager::stones; ++i) stones += artifacts.StoneLevel(i);
        for (int i = 0; i < ArtifactManager::artifacts; ++i) medals += artifacts.Level(i);
        const PlayerType hero = Hero().playerType;
        auto mean = [&](int sum) { return double(sum) / tally_.runs; };
        std::printf("%d\t%.1f\t%.0f\t%.1f\t%d\t%d\t%d\t%.0f\t%d\t%s %d\t%d\t%d\t%d\t%d\t%d\t%d\n", run, seconds_ / 3600, mean(tally_.rooms),
                    mean(tally_.relics), tally_.farthest, tally_.siblings, tally_.wins, mean(tally_.earned), Heroes(), NameOf(hero).c_str(),
                    Profile().playerLevel[hero] + Profile().playerPlusLevel[hero], Hero().GetMaxHP() + Hero().Shield(), Hero().GetDamage(),
                    stones, medals, Singletons::dungeonMasterManager->DungeonLevel(),
                    Singletons::inventoryManager->KeysFor(LockType::Silver));
        std::fflush(stdout);
        tally_ = {};
    }

    static constexpr float growthTime = 2, callTime = 4;  // until bar and lights stand still

    float attention_;
    Tally tally_;
    double seconds_ = 0;
    bool hasWon_ = false;  // the last run
    std::map<std::string, int> spent_, deaths_;
    std::set<std::string> known_, before_;  // rooms: in all runs, and in the last one
    int runs_ = 0, runsWithNew_ = 0, rooms_ = 0, roomsAgain_ = 0;
    std::map<std::string, Bouts> bosses_;
};

const bool known = Play::Add(
    "road RUNS [ATTENTION]", "plays many runs and spends what they bring: how long is the way?",
    [](PlayWords& words) {
        const int runs = words.Next<int>("a number of runs");
        const float attention = words.Next("a percentage", 60.0f);
        Tutorials::MarkAllPassed();
        Play::Start("Game");
        if (PlayerType hero = Hero().playerType; !Profile().playerUnlock[hero]) Profile().UnlockPlayer(hero);  // whoever was chosen for it
        Road(attention).Go(runs);
    },
    Play::Profile);
}  // namespace
