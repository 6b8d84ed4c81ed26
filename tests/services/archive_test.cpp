// The profile travels: into the archive, out of it, and what strangers put there.
#include <filesystem>
#include <fstream>

#include "core/alram.h"
#include "core/manager.h"
#include "core/profile/date_text.h"
#include "core/profile/secure_manager.h"
#include "core/texts/string_manager.h"
#include "engine/base/format.h"
#include "engine/content/value.h"
#include "engine/device/store.h"
#include "engine/device/watched_disk.h"
#include "grid/abyss_run.h"
#include "engine/widgets/text.h"
#include "services/archive/archive_members.h"
#include "services/archive/user_data_manager.h"
#include "services/test_channel.h"
#include "ui/interface_world.h"
#include "ui/windows/archive_window.h"

#include <unistd.h>

namespace {
Store& Secure() { return Store::Secure(); }

class ArchiveTest : public InterfaceTest {
protected:
    void SetUp() override {
        InterfaceTest::SetUp();
        New<UserDataManager>();
    }
    static std::string Told() { return Singletons::alram->IsOpend() ? Find("Alert").Find("text")->Get<Text>()->text : ""; }
    static std::string Say(const char* id) { return Singletons::stringManager->GetString(id); }
    static std::map<std::string, std::string> Kept() {
        std::map<std::string, std::string> kept;
        for (auto& member : ArchiveMembers()) {
            Store& store = Secure();
            std::string key(member.key);
            if (!member.IsList()) {
                if (store.Has(key)) kept[key] = store.Text(key);
                continue;
            }
            for (auto& [name, value] : member.kind->Entries()) {
                std::string one = key;
                one.replace(key.find('*'), 1, name);
                if (store.Has(one)) kept[one] = store.Text(one);
            }
        }
        return kept;
    }
    static UserData Held(const std::string& json) { return UserData::Read(json).value(); }
};
}  // namespace

// All that lies behind the members, in the words of whoever keeps it.
TEST_F(ArchiveTest, AProfileComesBackWhole) {
    Singletons::artifactManager->Artifact[0] = 3;
    Singletons::artifactManager->Stone[2] = 5;
    Singletons::artifactManager->Init();
    Singletons::inventoryManager->Change(InventoryItemType::PhotonCore, 2);
    Singletons::infomation->Gold(4711);
    Singletons::infomation->UseCoupon("SPRING");
    Singletons::infomation->MedalUnlock(PlayerType::Archer, MedalType::Hardcore);
    Singletons::infomation->SkinUnlock(PlayerType::Archer, 1);
    Singletons::infomation->Keep(&Infomation::playerAbyssExperience, PlayerType::SwordMan, 12.7f);
    Secure().Write("ArcadeClear_EnemyWave_RuvoQueen", 1);  // not a value of EnemyWave
    Secure().Write("SelectedPetType", "Owl");
    Secure().Write("FirstSelectHero", "");
    auto before = Kept();
    std::string archive = UserData::OfProfile().ToJson();
    EXPECT_EQ(archive.find("4711"), std::string::npos) << "it can't be read with the eye";

    Secure().DeleteAll();
    Held(archive).Restore();
    auto after = Kept();
    for (auto& [key, text] : before) EXPECT_TRUE(after.contains(key) && after[key] == text) << key;
    EXPECT_EQ(Secure().Int("ArcadeClear_EnemyWave"), 0);
    EXPECT_FALSE(Secure().Has("FirstOpenArcade"));
}

TEST_F(ArchiveTest, AnEmptyBagIsOneToo) {
    Secure().Write("Inventory", "");
    const std::string archive = UserData::OfProfile().ToJson();
    Secure().Write("Inventory", "Hourglass_50");
    Held(archive).Restore();
    EXPECT_EQ(Secure().Text("Inventory", "none"), "") << "the other profile's is gone";
}

// It would bar what was never taken.
TEST_F(ArchiveTest, AWrongClockLeavesNoTraceInIt) {
    Time::FixWall(Time::Wall() + std::chrono::days(365));
    Held(UserData::OfProfile().ToJson()).Restore();
    EXPECT_LE(ParseDate(Secure().Text("ArcadeCoinTime")), Singletons::manager->ServerTimeNow());
}

TEST_F(ArchiveTest, EachMemberStandsForItself) {
    Secure().Write("Gold", 5);
    Secure().Write("DungeonLevel", 7);
    Secure().Write("PlayerLevel_Archer", 4);
    auto hidden = [](const std::string& text) { return R"({"hidden": ")" + SecureManager::TotalEncrypt(text) + R"("})"; };
    Held("{\"Gold\": " + hidden("lots") + ", \"DungeonLevel\": " + hidden("51") + ", \"BestScore\": " + hidden("9") +
         ", \"PlayerLevel\": " + hidden("SwordMan_5;Archer_x;Magician_2;Nobody_3") + ", \"PlayerPiece\": " + hidden("3;2") +
         ", \"PlayerPassiveAlterA\": " + hidden("3;x") + ", \"Stone\": 12, \"Stranger\": {} }")
        .Restore();
    EXPECT_EQ(Secure().Int("Gold"), 5);
    EXPECT_EQ(Secure().Int("DungeonLevel"), 7) << "beyond its limits";
    EXPECT_EQ(Secure().Int("BestScore"), 9);
    EXPECT_EQ(Secure().Int("PlayerLevel_SwordMan"), 5);
    EXPECT_EQ(Secure().Int("PlayerLevel_Archer"), 4);
    EXPECT_EQ(Secure().Int("PlayerLevel_Magician"), 2);
    EXPECT_EQ(Secure().Int("PlayerPiece_Archer"), 2) << "by position";
    EXPECT_EQ(Secure().Int("PlayerPassiveAlterA_SwordMan"), -1) << "a broken list begins anew";
}

TEST_F(ArchiveTest, OneWrongBitMixesNoProfiles) {
    const std::string whole = UserData::OfProfile().ToJson();
    EXPECT_TRUE(UserData::Read(whole));
    int read = 0;
    for (size_t at = 0; at < whole.size(); at += 97) {
        std::string changed = whole;
        changed[at] ^= 1;
        read += UserData::Read(changed).has_value();
    }
    EXPECT_EQ(read, 0);

    std::string earlier = whole.substr(0, whole.rfind(",\"Check\"")) + "}";
    EXPECT_TRUE(UserData::Read(earlier)) << "those of before have no check value";
}

TEST_F(ArchiveTest, ThePlayerIsToldWhatHappened) {
    TestChannel channel;
    auto& manager = *Singletons::userDataManager;
    const std::string deep = std::string(200'000, '[') + std::string(200'000, ']');
    // clang-format off
    struct Case { std::string reply; const char* told; };
    for (auto& [reply, told] : {Case{R"({"gameArchive": "0"})", "CloudLoadEmpty"}, {R"({"gameArchive": "{\"Go"})", "CloudLoadUnreadable"},
                                {R"({"version": "1", "gameArch)", "CloudLoadUnreadable"}, {"", "CloudLoadUnreadable"},
                                {"\xff\xfe", "CloudLoadUnreadable"}, {R"({"version": "2", "gameArchive": "{}"})", "CloudLoadTooNew"},
                                {R"({"version": 99999999999, "gameArchive": "{}"})", "CloudLoadTooNew"},
                                {R"({"x": )" + deep + R"(, "gameArchive": "0"})", "CloudLoadEmpty"},
                                {R"({"gameArchive": "{\"x\": )" + deep + R"(, \"Gold\": 5}"})", "CloudLoadUnreadable"}}) {
        manager.Load();
        // clang-format on
        TestChannel::Reply(Format(R"({{"type": 12, "msg": {0}}})", Value(reply).Dump()));
        EXPECT_EQ(Told(), Say(told)) << reply.substr(0, 40);
        EXPECT_FALSE(UserDataManager::FinishLoad()) << "nothing is touched";
    }
    manager.Save();
    EXPECT_EQ(Told(), Say("CloudSaveComplete"));
    channel.hasNetwork = false;
    manager.Save();
    EXPECT_EQ(Told(), Say("NoInternet"));
}

// A folder that synchronises it may hold only a sign of it until it has fetched the rest.
TEST_F(ArchiveTest, WhatCantBeReadNowIsntNothing) {
    auto folder = std::filesystem::temp_directory_path() / ("tavrin_archive_test" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    setenv("TAVRIN_ARCHIVE", folder.c_str(), true);
    auto& manager = *Singletons::userDataManager;
    manager.PreviewLoad();
    EXPECT_FALSE(manager.HoldsUnknown());
    std::filesystem::create_symlink("/nowhere/yet", folder / "profile.json");
    manager.Load();
    EXPECT_EQ(Told(), Say("CloudLoadUnreadable"));
    Singletons::alram->Close();

    auto& window = *Part("archiveWindow").Get<ArchiveWindow>();
    window.OpenCloudSavePopup();
    EXPECT_EQ(TextOf("archiveWindow/dataPopup/questionText"), Say("CloudSaveOverUnknown"));
    EXPECT_TRUE(std::filesystem::is_symlink(folder / "profile.json")) << "nothing is touched before he has said yes";
    window.Confirm();
    manager.PreviewLoad();
    EXPECT_FALSE(manager.HoldsUnknown());
    unsetenv("TAVRIN_ARCHIVE");
    std::filesystem::remove_all(folder);
}

// The file lies in a folder that synchronises it, and the load is carried out by the next start, however the game ends.
TEST_F(ArchiveTest, AnotherMachineGoesOnWhereThisOneStopped) {
    auto folder = std::filesystem::temp_directory_path() / ("tavrin_archive_test" + std::to_string(getpid()));
    std::filesystem::remove_all(folder);
    setenv("TAVRIN_ARCHIVE", folder.c_str(), true);
    auto& manager = *Singletons::userDataManager;
    Secure().Write("Gold", 77);
    Secure().Write("PlayTimeHour", 2);
    WatchedDisk disk;
    manager.Save();
    EXPECT_EQ(Told(), Say("CloudSaveElsewhere"));
    EXPECT_EQ(disk.steps, (std::vector<std::string>{"flush " + folder.parent_path().filename().string(), "flush profile.json.new",
                                                    "rename profile.json.new", "flush " + folder.filename().string()}))
        << "whoever reads that it is saved may pull the stick out";

    Secure().DeleteAll();
    manager.PreviewLoad();
    ASSERT_TRUE(manager.UserDataPreview());
    EXPECT_EQ(manager.UserDataPreview()->PlaySeconds(), 7200);
    manager.Load();
    Secure().Write("Gold", 3);  // the old scene still writes
    AbyssRun{.stage = 10}.Keep();
    EXPECT_TRUE(UserDataManager::FinishLoad());
    EXPECT_FALSE(AbyssRun::IsKept()) << "that run was another profile's";
    EXPECT_EQ(Secure().Int("Gold"), 77);
    EXPECT_FALSE(UserDataManager::FinishLoad());
    unsetenv("TAVRIN_ARCHIVE");
    std::filesystem::remove_all(folder);
}
