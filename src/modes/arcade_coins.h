// The coins for the arcade machine. They grow back, one an hour; the moment at which all are there again tells how many
// there are now.
#pragma once
#include "core/singleton.h"

class ArcadeCoins : public Singleton<ArcadeCoins> {
public:
    static constexpr int arcadeCoinMaxCount = 2, skinTokenPrice = 10;

    int Count() const;
    bool Spend();          // tells whether there was one
    void Gain(int count);  // no more than find room
    void BuyWithSkinTokens();
    std::string ChargeText() const;  // when the next one comes

protected:
    void Update() override;

private:
    CALLS(ArcadeCoins, BuyWithSkinTokens)
};
