#include "services/ads_manager_ad_mob.h"

COMPONENT(AdsManagerADMob)
