#include "services/archive/user_data_manager.h"

#include "core/alram.h"
#include "core/texts/string_manager.h"
#include "engine/content/scenes.h"
#include "engine/content/value.h"
#include "engine/device/store.h"
#include "run/transition_manager.h"
#include "services/sdk_manager.h"

COMPONENT(UserDataManager)

namespace {
constexpr const char* notedKey = "ArchiveToRestore";
constexpr float blackTime = 1, readyProgress = 0.9f;

// What the channel answers. An archive of a later game isn't touched.
struct Reply {
    enum { None, Unreadable, TooNew, Whole } state = None;
    std::string archive;
    std::optional<UserData> data;

    explicit Reply(const std::string& text) {
        Value reply = Value::ParseText(text);
        archive = reply["gameArchive"].Text();
        if (archive.empty() || archive == "0") return;
        if (std::atoi(reply["version"].Text().c_str()) > UserData::Version) {
            state = TooNew;
            return;
        }
        data = UserData::Read(archive);
        state = data ? Whole : Unreadable;
    }
};
}  // namespace

void UserDataManager::Save() {
    auto& channel = SDKManager::Instance();
    if (!channel.IsNetwork()) return Tell("NoInternet");
    UserData now = UserData::OfProfile();
    if (!channel.setGameArchive(std::to_string(UserData::Version), now.ToJson())) return Tell("CloudSaveFail");
    _userDataPreview = now;
    Tell("CloudSaveComplete");
}

void UserDataManager::PreviewLoad() {
    auto& channel = SDKManager::Instance();
    if (!channel.IsNetwork()) return;
    K7SDKInterface::Instance().OnGameArchiveResult.Set(this, &UserDataManager::TakePreview);
    channel.getGameArchive(std::to_string(UserData::Version));
}

void UserDataManager::TakePreview(std::string reply) { _userDataPreview = Reply(reply).data; }

void UserDataManager::Load() {
    auto& channel = SDKManager::Instance();
    if (!channel.IsNetwork()) return Tell("NoInternet");
    K7SDKInterface::Instance().OnGameArchiveResult.Set(this, &UserDataManager::TakeArchive);
    if (!channel.getGameArchive(std::to_string(UserData::Version))) Tell("CloudLoadFail");
}

void UserDataManager::TakeArchive(std::string text) {
    K7SDKInterface::Instance().OnGameArchiveResult.Clear();
    Reply reply(text);
    switch (reply.state) {
        case Reply::None: return Tell("CloudLoadEmpty");
        case Reply::Unreadable: return Tell("CloudLoadUnreadable");
        case Reply::TooNew: return Tell("CloudLoadTooNew");
        case Reply::Whole: break;
    }
    Store::Secure().Write(notedKey, reply.archive);
    Run(&UserDataManager::WaitSplash);
}

void UserDataManager::Tell(const char* text) {
    Singletons::alram->Close();
    Singletons::alram->Open(Singletons::stringManager->GetString(text));
}

Routine UserDataManager::WaitSplash() {
    Scenes::LoadInBackground("0.Splash");
    co_await Until([] { return Scenes::Progress() >= readyProgress; });
    Singletons::transitionManager->ScreenFadeOutBlack();
    co_await RealSeconds(blackTime);
    Scenes::Release();
}

bool UserDataManager::FinishLoad() {
    Store& store = Store::Secure();
    if (!store.Has(notedKey)) return false;
    Store::OneWrite whole;
    if (auto data = UserData::Read(store.Text(notedKey))) data->Restore();
    store.Delete(notedKey);
    return true;
}
