// Gift codes.
#pragma once
#include "core/singleton.h"

class CouponManager : public Singleton<CouponManager, Singletons::couponManager> {
public:
    void UseCoupon(const std::string& code);
};
