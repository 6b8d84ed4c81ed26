// An altar that offers a relic. The hero takes one of a room, and the others break. A taken altar may come back once;
// taken again, it breaks for good.
#pragma once
#include "core/at_fire.h"
#include "engine/animation/animator.h"
#include "engine/base/shared.h"
#include "engine/draw/sprite_renderer.h"
#include "grid/node.h"
#include "grid/props/rising_text.h"
#include "grid/objects/usable.h"
#include "relics/alter_type.h"

class Trap_Alter : public Usable {
public:
    AlterType selectedAlterType = AlterType::Total;  // what it offers; `Total` is nothing
    bool IsOff = false, IsBreak = false;
    int ReviveCount = 0, RerollCount = 0;

    void Use(PlayerMove& hero) override;
    virtual bool ShowsOffer() const = 0;
    virtual void AlterSetting() {}  // chooses what it offers, and shows it
    virtual void UseAlter() = 0;    // the hero takes it
    void AlterRevive(float rate);   // may bring it back; the chance is in percent
    void AlterChange();             // armed again, with another offer
    void AlterBreak();
    void AlterIconBlind();  // hides what it offered
    void ConnectIcon();     // the hero stands beside it
    void DisconnectIcon();

protected:
    void Enable() override;
    void Start() override;

    // The relics that may lie on it now.
    virtual List<AlterType> Candidates() const;
    virtual void ComeBack() = 0;  // what it shows after a revival
    virtual void RerollByShaman() {}
    void Draw();
    void Take(bool othersBreak);  // everything but the looks
    void RestartBob();
    void LightUp();

    Ref<SpriteRenderer> iconRenderer;
    Ref<RisingText> lockText;

private:
    void ShowAgain();
    void AlterOff();
    void TellAnew();
    void ShamanBonus() const;
    void Prayer() const;
    Routine GoldenFoxRevive();
    bool MayReviveAgain() const;

    Shared<Node> _thisNode;
    bool isNear_ = false;  // the hero
    double readFrom_ = 0;  // nobody takes what he had no time to read
    Ref<Object> effect;    // the glow
    Ref<Animator> animator;
    AtFire atFire_{this, &Trap_Alter::ShowAgain, IsOff, IsBreak, ReviveCount, RerollCount};

    FIELDS(iconRenderer, lockText, effect, animator)
};
