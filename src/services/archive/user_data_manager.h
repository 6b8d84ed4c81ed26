// Takes the profile to the archive and back. Every way ends with a word to the player.
#pragma once
#include "core/singleton.h"
#include "services/archive/user_data.h"

class UserDataManager : public Singleton<UserDataManager, Singletons::userDataManager> {
public:
    void AutoSave() {}  // saving is always the player's own wish
    void Save();
    void Load();         // starts the game again with what the archive holds
    void PreviewLoad();  // looks what it holds

    const std::optional<UserData>& UserDataPreview() const { return _userDataPreview; }
    bool HoldsUnknown() const { return holdsUnknown_; }  // something lies there that this game can't read

    // A load is only noted down; the next start carries it out, after the old scene has written its last. So the game may
    // be killed at any moment. Tells whether there was one.
    static bool FinishLoad();

protected:
    void Start() override { PreviewLoad(); }

private:
    void TakePreview(std::string text);
    void TakeArchive(std::string text);
    void Tell(const char* text, int buttons = 1);
    Routine WaitSplash();

    std::optional<UserData> _userDataPreview;
    bool holdsUnknown_ = false;
};
