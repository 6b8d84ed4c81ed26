// Counts what the player achieves; the whole game feeds it.
#pragma once
#include "core/by_kind.h"
#include "core/singleton.h"
#include "lobby/achieve.h"

class AchieveManager : public Singleton<AchieveManager, Singletons::achieveManager> {
public:
    ByKind<Achieve, int> AchieveCount;
    float playTimer = 0;  // seconds below an hour
    int playTimeHour = 0;

    void AchieveCountAdd(Achieve kind, int add) { AchieveCountSet(kind, AchieveCount[kind] + add); }
    void AchieveCountSet(Achieve kind, int value);

    static constexpr int tiers = 6;
    int TierOf(Achieve kind) const;            // how many of its goals are reached
    int MaxAchieveCount() const;               // those that have reached all
    std::string Told(Achieve kind) const;      // how far it is ...
    std::string GoalTold(Achieve kind) const;  // ... and what comes next

    // Three great rewards for many finished ones.
    int NeededFor(int reward) const;
    std::string PrizeTold(int reward) const;  // with its pictures
    bool MayClaim(int reward) const;
    bool HasClaimed(int reward) const;
    bool MayClaimAny() const;
    void GetMaxAchieveReward(int reward);
    void SavePlayTime();

protected:
    void Create() override;
    void Update() override;

private:
    void FoldHours();
};
