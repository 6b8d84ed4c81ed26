#include "engine/device/device.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <sys/wait.h>

#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/bare_world.h"
#include "engine/device/reminders.h"

class DeviceTest : public BareWorld {
protected:
    void TearDown() override {
        Device::Close();
        BareWorld::TearDown();
    }
    static void WaitFor(const bool& answered) {
        for (int i = 0; i < 1000 && !answered; ++i) {
            usleep(5000);
            Device::Step();
        }
    }
};

struct Asker : Component {};

// Answers one request on this machine and keeps what was asked.
class OneAnswer {
public:
    explicit OneAnswer(std::string answer) : socket_(socket(AF_INET, SOCK_STREAM, 0)) {
        setenv("no_proxy", "127.0.0.1", 1);
        sockaddr_in here{};
        here.sin_family = AF_INET;
        here.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof here;
        bind(socket_, reinterpret_cast<sockaddr*>(&here), size);
        listen(socket_, 1);
        getsockname(socket_, reinterpret_cast<sockaddr*>(&here), &size);
        address = "http://127.0.0.1:" + std::to_string(ntohs(here.sin_port));
        thread_ = std::thread([this, answer] {
            int guest = accept(socket_, nullptr, nullptr);
            char asked[1000];
            request.assign(asked, size_t(std::max<ssize_t>(0, read(guest, asked, sizeof asked))));
            EXPECT_EQ(write(guest, answer.data(), answer.size()), ssize_t(answer.size()));
            close(guest);
        });
    }
    ~OneAnswer() {
        Finish();
        close(socket_);
    }
    void Finish() {
        if (thread_.joinable()) thread_.join();
    }
    std::string address, request;

private:
    int socket_;
    std::thread thread_;
};

TEST_F(DeviceTest, TakesTheTimeFromAWebServer) {
    OneAnswer server("HTTP/1.1 404 Not Found\r\nDate: Sun, 06 Nov 1994 08:49:37 GMT\r\n\r\n");
    std::optional<Time::WallTime> time;
    bool answered = false;
    Device::AskTime(&New<Asker>(), server.address, [&](auto reply) {
        time = reply;
        answered = true;
    });
    EXPECT_FALSE(answered);
    WaitFor(answered);
    server.Finish();
    ASSERT_TRUE(time);
    EXPECT_EQ(std::chrono::system_clock::to_time_t(*time), 784111777);
    EXPECT_TRUE(server.request.starts_with("HEAD "));
}

TEST_F(DeviceTest, TellsThatThereIsNoTime) {
    for (auto address : {"http://127.0.0.1:1", "file:///etc/passwd", "nonsense"}) {
        bool answered = false;
        Device::AskTime(&New<Asker>(), address, [&](auto reply) {
            EXPECT_FALSE(reply);
            answered = true;
        });
        WaitFor(answered);
        EXPECT_TRUE(answered) << address;
    }
}

TEST_F(DeviceTest, AnAnswerForNobodyIsDropped) {
    auto& asker = New<Asker>();
    Device::AskTime(&asker, "http://127.0.0.1:1", [](auto) { ADD_FAILURE(); });
    asker.object().Destroy();
    Frame();
    usleep(100000);
    Device::Step();
}

TEST_F(DeviceTest, ClosingWaitsForNobody) {
    int silent = socket(AF_INET, SOCK_STREAM, 0);  // takes the question and never answers
    sockaddr_in here{};
    here.sin_family = AF_INET;
    here.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof here;
    bind(silent, reinterpret_cast<sockaddr*>(&here), size);
    listen(silent, 1);
    getsockname(silent, reinterpret_cast<sockaddr*>(&here), &size);
    setenv("no_proxy", "127.0.0.1", 1);
    Device::AskTime(&New<Asker>(), "http://127.0.0.1:" + std::to_string(ntohs(here.sin_port)), [](auto) {});
    int guest = accept(silent, nullptr, nullptr);
    auto start = std::chrono::steady_clock::now();
    Device::Close();
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(200));
    close(guest);
    close(silent);
}

// However far the thread that asks has come, its libraries aren't cleared away under it.
TEST_F(DeviceTest, TheProgramMayEndWhileItAsksForTheTime) {
    int silent = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in here{};
    here.sin_family = AF_INET;
    here.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof here;
    bind(silent, reinterpret_cast<sockaddr*>(&here), size);
    listen(silent, 99);
    getsockname(silent, reinterpret_cast<sockaddr*>(&here), &size);
    setenv("no_proxy", "127.0.0.1", 1);
    std::fflush(nullptr);
    for (int ms = 0; ms < 20; ++ms) {
        pid_t game = fork();
        if (game == 0) {
            Device::AskTime(&New<Asker>(), "https://127.0.0.1:" + std::to_string(ntohs(here.sin_port)), [](auto) {});
            usleep(useconds_t(ms) * 1000);
            Device::Close();
            Device::End(0);
        }
        int status = 0;
        waitpid(game, &status, 0);
        ASSERT_EQ(status, 0) << "after " << ms << " ms";
    }
    close(silent);
}

TEST_F(DeviceTest, TheGameGoesOnWhileAReminderIsShown) {
    auto folder = std::filesystem::temp_directory_path() / ("tavrin_reminders" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    const std::string path = std::getenv("PATH");
    setenv("PATH", folder.c_str(), true);
    EXPECT_FALSE(Reminders::CanShow());
    std::ofstream(folder / "notify-send") << "#!/bin/sh\necho \"$3\" > " << (folder / "shown") << "\n/bin/sleep 5\n";
    std::filesystem::permissions(folder / "notify-send", std::filesystem::perms::owner_all);
    EXPECT_TRUE(Reminders::CanShow());

    Reminders::Set("Gold", "Free gold", "The chest", Time::Wall());
    auto start = std::chrono::steady_clock::now();
    Reminders::Step();
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(1));
    for (int i = 0; i < 1000 && !std::filesystem::exists(folder / "shown"); ++i) usleep(5000);
    EXPECT_TRUE(std::filesystem::exists(folder / "shown"));
    setenv("PATH", path.c_str(), true);
    std::filesystem::remove_all(folder);
}

TEST_F(DeviceTest, OpensOnlyWebAndMailAddresses) {
    Device::Open("HTTPS://example.org");
    Device::Open("/bin/sh");
    Device::Open("javascript:alert()");
    expected = {"no address to open: /bin/sh", "no address to open: javascript:alert()"};
}

TEST_F(DeviceTest, KnowsTheSystemsLanguage) {
    struct Case {
        const char *locale, *language, *region;
    };
    for (auto [locale, language, region] : {Case{"ko_KR.UTF-8", "ko", "KR"},
                                            {"zh_TW", "zh-Hant", "TW"},
                                            {"zh_CN.UTF-8", "zh-Hans", "CN"},
                                            {"de", "de", ""},
                                            {"C", "en", ""}}) {
        setenv("LANG", locale, 1);
        unsetenv("LANGUAGE");
        EXPECT_EQ(Device::Language(), language) << locale;
        EXPECT_EQ(Device::Region(), region) << locale;
    }
}
