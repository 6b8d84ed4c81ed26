// The altar that blesses or curses, as a coin decides. What is at stake is the same at every such altar of a run.
#pragma once
#include "core/at_fire.h"
#include "core/singleton.h"
#include "engine/base/callbacks.h"
#include "engine/base/list.h"
#include "loot/balance_alter_type.h"

class Map;
class Player;

class BalanceAlterManager : public Singleton<BalanceAlterManager, Singletons::balanceAlterManager> {
public:
    BalanceAlterType BalanceType = BalanceAlterType::Total;
    float EnemyHPRate = 1;  // of ordinary enemies
    Callbacks<> UsedChange;

    void Roll();                                         // before the first offer of a run
    void BalanceAlterOn();                               // the hero dares it; once in each room
    bool IsUsed() const { return !Decision().empty(); }  // in the present one
    std::string Decision() const;                        // the text of what the coin has decided there
    void BalanceAlterClear() { BalanceType = BalanceAlterType::Total; }

private:
    static bool MayBeAtStake(BalanceAlterType kind);
    Routine BalanceAlterOnCoroutine();
    void Bless(Player& hero);
    void Curse(Player& hero);
    void CurseHP(Player& hero);
    void CurseShield(Player& hero);
    void TakeRelics();

    struct Decided {
        Ref<Map> room;
        std::string text;
    };
    List<Decided> decisions_;
    void TakeCoinBack();  // it may be in the air when he goes back to the fire
    AtFire atFire_{this, &BalanceAlterManager::TakeCoinBack, EnemyHPRate, decisions_};
    CALLS(BalanceAlterManager, BalanceAlterOn)
};
