// The copy of the profile in the cloud.
#pragma once
#include "core/singleton.h"

class UserDataManager : public Singleton<UserDataManager, Singletons::userDataManager> {
public:
    void AutoSave() {}                     // saving is always the player's own wish
    void PreLoad();
    void Save();
    void Load();
};
