#include "modes/coupon_manager.h"

#include "engine/base/log.h"

COMPONENT(CouponManager)

void CouponManager::UseCoupon(const std::string&) { NOT_BUILT(); }
