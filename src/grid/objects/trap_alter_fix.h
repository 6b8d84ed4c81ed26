// An altar that shows what it offers. In the waves it is a shop, paid with shards.
#pragma once
#include "grid/objects/trap_alter.h"

class Trap_Alter_Fix : public Trap_Alter {
public:
    AlterType fixedAlterType = AlterType::Total;  // chosen by the room; `Total` draws one
    Ref<Object> arcadeWaveShardTextObject;        // its price

    bool ShowsOffer() const override { return true; }
    void AlterSetting() override;
    void UseAlter() override;

protected:
    List<AlterType> Candidates() const override;
    void ComeBack() override;
    void RerollByShaman() override;

private:
    void ShowRelic();
    AtFire atFire_{this, &Trap_Alter_Fix::ShowRelic, selectedAlterType, fixedAlterType};

    FIELDS(fixedAlterType)
    OPTIONAL(arcadeWaveShardTextObject)
};
