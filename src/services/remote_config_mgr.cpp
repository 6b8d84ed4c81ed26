#include "services/remote_config_mgr.h"

COMPONENT(RemoteConfigMgr)
