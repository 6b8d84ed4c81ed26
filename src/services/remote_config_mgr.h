// Settings that the publisher changes from afar; the desktop has none.
#pragma once
#include "core/singleton.h"

class RemoteConfigMgr : public Singleton<RemoteConfigMgr, Singletons::remoteConfigMgr> {
public:
    bool arcadeMachinePowerOn = true;
};
