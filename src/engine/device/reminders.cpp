#include "engine/device/reminders.h"

#include <spawn.h>
#include <sys/wait.h>

#include <map>

extern char** environ;

namespace {
struct Reminder {
    std::string title, text;
    Time::WallTime when;
};
std::map<std::string, Reminder> reminders;

void Show(const Reminder& reminder) {
    std::string words[] = {"notify-send", "--", reminder.title, reminder.text};
    char* arguments[] = {words[0].data(), words[1].data(), words[2].data(), words[3].data(), nullptr};
    pid_t child = 0;
    if (posix_spawnp(&child, arguments[0], nullptr, nullptr, arguments, environ) == 0) waitpid(child, nullptr, 0);
}
}  // namespace

void Reminders::Set(const std::string& kind, const std::string& title, const std::string& text, Time::WallTime when) {
    reminders[kind] = {title, text, when};
}

std::optional<Time::WallTime> Reminders::When(const std::string& kind) {
    auto found = reminders.find(kind);
    return found == reminders.end() ? std::nullopt : std::optional(found->second.when);
}

void Reminders::Step() {
    if (reminders.empty()) return;
    std::erase_if(reminders, [now = Time::Wall()](auto& entry) {
        if (entry.second.when > now) return false;
        Show(entry.second);
        return true;
    });
}

void Reminders::Clear() {
    reminders.clear();
}
