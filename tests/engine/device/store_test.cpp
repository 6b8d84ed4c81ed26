#include "engine/device/store.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/base/log.h"

namespace fs = std::filesystem;

class StoreTest : public testing::Test {
protected:
    void SetUp() override {
        Log::Clear();
        Log::Quiet(true);
        folder = fs::temp_directory_path() / ("tavrin-store-" + std::to_string(getpid()));
        fs::remove_all(folder);
        Store::OpenAt(folder);
    }
    void TearDown() override {
        Store::Close();
        fs::remove_all(folder);
        EXPECT_EQ(Log::Errors().size(), expectedErrors);
        Log::Quiet(false);
    }
    void Reopen() { Store::OpenAt(folder); }
    std::string FileText(const char* name) const {
        std::ifstream file(folder / name, std::ios::binary);
        return {std::istreambuf_iterator<char>(file), {}};
    }

    fs::path folder;
    size_t expectedErrors = 0;
};

TEST_F(StoreTest, KeepsValuesOfEachType) {
    for (auto* store : {&Store::Secure(), &Store::Plain()}) {
        store->Write("Gold", 2500);
        store->Write("Seed", int64_t(9007199254740993));
        store->Write("Volume", 0.1f);
        store->Write("Mute", true);
        store->Write("Name", "ghost");
        store->Write("Gone", 1);
        store->Delete("Gone");
    }
    Reopen();
    for (auto* store : {&Store::Secure(), &Store::Plain()}) {
        EXPECT_EQ(store->Int("Gold"), 2500);
        EXPECT_EQ(store->Long("Seed"), 9007199254740993);
        EXPECT_EQ(store->Float("Volume"), 0.1f);
        EXPECT_TRUE(store->Bool("Mute"));
        EXPECT_EQ(store->Text("Name"), "ghost");
        EXPECT_FALSE(store->Has("Gone"));
        EXPECT_EQ(store->Int("Gone", 7), 7);
    }
}

TEST_F(StoreTest, ReadsAValueAsAnotherType) {
    auto& store = Store::Secure();
    store.Write("float", -2.7f);
    store.Write("int", 3);
    store.Write("huge", int64_t(1) << 40);
    store.Write("text", "much");
    EXPECT_EQ(store.Int("float"), -2);
    EXPECT_EQ(store.Float("int"), 3.0f);
    EXPECT_TRUE(store.Bool("int"));
    EXPECT_EQ(store.Int("huge"), 2147483647);
    EXPECT_EQ(store.Int("text", 5), 5);
    EXPECT_TRUE(store.Bool("text", true));
}

TEST_F(StoreTest, HidesNamesAndValuesFromOthers) {
    Store::Secure().Write("BestScore", "a hundred thousand");
    Store::Close();
    std::string file = FileText("secure.db");
    EXPECT_FALSE(file.empty());
    EXPECT_EQ(file.find("BestScore"), std::string::npos);
    EXPECT_EQ(file.find("hundred"), std::string::npos);
    EXPECT_EQ(fs::status(folder / "secure.key").permissions(), fs::perms::owner_read | fs::perms::owner_write);
}

TEST_F(StoreTest, SetsADamagedFileAside) {
    Store::Plain().Write("Gold", 5);
    Store::Close();
    std::ofstream(folder / "plain.db", std::ios::binary) << "not a database at all, only some words";
    expectedErrors = 1;
    Reopen();
    EXPECT_TRUE(Store::Damaged());
    EXPECT_FALSE(Store::Plain().Has("Gold"));
    EXPECT_TRUE(FileText("plain.db.damaged").starts_with("not a database"));
    Store::Plain().Write("Gold", 6);
    Reopen();
    EXPECT_FALSE(Store::Damaged());
    EXPECT_EQ(Store::Plain().Int("Gold"), 6);
}

TEST_F(StoreTest, AChangedValueIsLostAloneAndNoticed) {
    Store::Secure().Write("Gold", std::string(200, 'g'));
    Store::Secure().Write("Ruby", 7);
    Store::Close();
    std::string file = FileText("secure.db");
    file[file.size() - 100] ^= 1;  // the first entry stands at the end of its page
    std::ofstream(folder / "secure.db", std::ios::binary) << file;
    expectedErrors = 1;
    Reopen();
    EXPECT_TRUE(Store::Damaged());
    EXPECT_FALSE(Store::Secure().Has("Gold"));
    EXPECT_EQ(Store::Secure().Int("Ruby"), 7);
    Reopen();
    EXPECT_EQ(Store::Secure().Int("Ruby"), 7);
}

TEST_F(StoreTest, AnotherInstallationsKeyOpensNothing) {
    Store::Secure().Write("Gold", 5);
    Store::Close();
    std::ofstream(folder / "secure.key", std::ios::binary) << std::string(32, 'k');
    expectedErrors = 1;
    Reopen();
    EXPECT_TRUE(Store::Damaged());
    EXPECT_FALSE(Store::Secure().Has("Gold"));
}

// A child writes without pause and tells of each write that is done; it is killed wherever it happens to be.
TEST_F(StoreTest, SurvivesAKilledProgram) {
    Store::Close();
    for (int killAfter : {1, 50, 333}) {
        int tell[2];
        ASSERT_EQ(pipe(tell), 0);
        pid_t child = fork();
        if (child == 0) {
            Reopen();
            for (int i = 1;; ++i) {
                Store::Secure().Write("Count", i);
                if (write(tell[1], &i, sizeof i) != sizeof i) _exit(1);
            }
        }
        close(tell[1]);
        int done = 0, next = 0;
        while (done < killAfter && read(tell[0], &done, sizeof done) == sizeof done) {
        }
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        while (read(tell[0], &next, sizeof next) == sizeof next) done = next;
        close(tell[0]);

        Reopen();
        EXPECT_FALSE(Store::Damaged());
        EXPECT_GE(Store::Secure().Int("Count"), done);
        EXPECT_LE(Store::Secure().Int("Count"), done + 1);
        Store::Close();
    }
}
