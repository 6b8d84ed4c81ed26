// Counts what the player achieves; the whole game feeds it.
#pragma once
#include "core/by_kind.h"
#include "core/singleton.h"
#include "lobby/achieve.h"

class AchieveManager : public Singleton<AchieveManager, Singletons::achieveManager> {
public:
    ByKind<Achieve, int> AchieveCount;
    float playTimer = 0;                   // seconds below an hour
    int playTimeHour = 0;

    void AchieveCountAdd(Achieve kind, int add) { AchieveCountSet(kind, AchieveCount[kind] + add); }
    void AchieveCountSet(Achieve kind, int value);
    void SavePlayTime();

protected:
    void Create() override;
    void Update() override;

private:
    void FoldHours();
};
