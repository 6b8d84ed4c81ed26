// Gift codes: what the player types goes to the channel, and what the channel answers is granted at once.
#pragma once
#include "core/singleton.h"

class InputField;

class CouponManager : public Singleton<CouponManager, Singletons::couponManager> {
public:
    void UseCoupon(const std::string& typed);

private:
    void TakeTyped();
    void Redeemed(int propNumber, std::string propType, std::string verdict);

    Ref<InputField> couponInput;

    OPTIONAL(couponInput)
    CALLS(CouponManager, TakeTyped)
};
