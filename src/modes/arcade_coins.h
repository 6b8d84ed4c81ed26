// The coins for the arcade machine. They grow back, one an hour; the moment at which all are there again tells how many
// there are now.
#pragma once
#include "core/singleton.h"
#include "engine/time/clock.h"

class ArcadeCoins : public Singleton<ArcadeCoins> {
public:
    static constexpr int arcadeCoinMaxCount = 2, skinTokenPrice = 10;

    int Count() const;
    bool Spend();                          // tells whether there was one
    void Gain(int count);                  // no more than find room
    void BuyWithSkinTokens();
    std::string ChargeText() const;        // when the next one comes

protected:
    void Create() override;
    void Update() override;

private:
    Time::WallTime Now() const;
    void FullAt(Time::WallTime when);

    Time::WallTime arcadeCoinTime_;

    CALLS(ArcadeCoins, BuyWithSkinTokens)
};
