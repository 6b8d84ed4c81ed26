// An altar of balance. Once the coin has been thrown here, its bowls are empty and it only says so.
#pragma once
#include "grid/props/popup_stand.h"
#include "grid/props/rising_text.h"

class BalanceAltar : public PopupStand {
public:
    void Use(PlayerMove& hero) override;

protected:
    void Create() override;
    void Enable() override;

private:
    void Look();

    Ref<RisingText> answer;

    FIELDS(answer)
};
