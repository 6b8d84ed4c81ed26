// The altar that blesses and curses at once.
#pragma once
#include "core/singleton.h"

class BalanceAlterManager : public Singleton<BalanceAlterManager, Singletons::balanceAlterManager> {
public:
    float EnemyHPRate = 1;
    void BalanceAlterOn();
    void BalanceAlterClear();
};
