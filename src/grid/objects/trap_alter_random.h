// An altar that keeps its relic secret until it is taken.
#pragma once
#include "grid/objects/trap_alter.h"

class Trap_Alter_Random : public Trap_Alter {
public:
    bool ShowsOffer() const override { return false; }
    void AlterSetting() override { selectedAlterType = AlterType::Total; }
    void UseAlter() override;

protected:
    void ComeBack() override { AlterSetting(); }
};
