// An altar that offers a relic.
#pragma once
#include "engine/draw/sprite_renderer.h"
#include "grid/objects/usable.h"
#include "relics/alter_type.h"

class Trap_Alter : public Usable {
public:
    AlterType selectedAlterType = AlterType::Total;  // what it offers
    bool IsOff = false, IsBreak = false;
    int ReviveCount = 0;

    void Use(PlayerMove& hero) override;
    virtual bool ShowsOffer() const { return false; }
    virtual void AlterSetting() = 0;       // draws what it offers
    virtual void UseAlter() = 0;
    virtual void AlterRevive(float rate);
    void ConnectIcon();                    // the hero stands beside it
    void DisconnectIcon();

protected:
    Ref<SpriteRenderer> icon;

private:
    FIELDS(icon)
};
