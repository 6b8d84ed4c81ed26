#include "engine/device/reminders.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <map>
#include <sstream>
#include <vector>

extern char** environ;

namespace {
struct Reminder {
    std::string title, text;
    Time::WallTime when;
};
std::map<std::string, Reminder> reminders;
std::vector<pid_t> messengers;  // at work; the game doesn't wait for them
constexpr const char* messenger = "notify-send";

void Show(const Reminder& reminder) {
    std::string words[] = {messenger, "--", reminder.title, reminder.text};
    char* arguments[] = {words[0].data(), words[1].data(), words[2].data(), words[3].data(), nullptr};
    pid_t child = 0;
    if (posix_spawnp(&child, arguments[0], nullptr, nullptr, arguments, environ) == 0) messengers.push_back(child);
}
}  // namespace

bool Reminders::CanShow() {
    const char* path = std::getenv("PATH");
    std::istringstream folders(path ? path : "");
    for (std::string folder; std::getline(folders, folder, ':');)
        if (access((folder + "/" + messenger).c_str(), X_OK) == 0) return true;
    return false;
}

void Reminders::Set(const std::string& kind, const std::string& title, const std::string& text, Time::WallTime when) {
    reminders[kind] = {title, text, when};
}

std::optional<Time::WallTime> Reminders::When(const std::string& kind) {
    auto found = reminders.find(kind);
    return found == reminders.end() ? std::nullopt : std::optional(found->second.when);
}

void Reminders::Step() {
    std::erase_if(messengers, [](pid_t child) { return waitpid(child, nullptr, WNOHANG) != 0; });
    if (reminders.empty()) return;
    std::erase_if(reminders, [now = Time::Wall()](auto& entry) {
        if (entry.second.when > now) return false;
        Show(entry.second);
        return true;
    });
}

void Reminders::Clear() { reminders.clear(); }
