#include "core/profile/date_text.h"

#include <ctime>
#include <string_view>

namespace {
constexpr const char* Form = "%Y-%m-%d %H:%M:%S";
constexpr char Universal = 'Z';
constexpr int FirstYear = 1678, LastYear = 2261;  // that the clock can tell

std::tm Local(Time::WallTime when) {
    std::time_t seconds = std::chrono::system_clock::to_time_t(when);
    std::tm parts{};
    localtime_r(&seconds, &parts);
    return parts;
}
Time::WallTime Moment(std::tm parts) {
    parts.tm_isdst = -1;  // as the calendar says
    return std::chrono::system_clock::from_time_t(std::mktime(&parts));
}
std::string Written(const std::tm& parts) {
    char text[32];
    return {text, std::strftime(text, sizeof text, Form, &parts)};
}
}  // namespace

std::string DateText(Time::WallTime when) { return Written(Local(when)); }

std::string MomentText(Time::WallTime when) {
    std::time_t seconds = std::chrono::system_clock::to_time_t(when);
    std::tm parts{};
    gmtime_r(&seconds, &parts);
    return Written(parts) + Universal;
}

std::optional<Time::WallTime> ParseDate(const std::string& text) {
    std::tm parts{};
    const char* end = strptime(text.c_str(), Form, &parts);
    if (!end || parts.tm_year + 1900 < FirstYear || parts.tm_year + 1900 > LastYear) return std::nullopt;
    const std::string_view sign = end;
    if (sign == std::string_view(&Universal, 1)) return std::chrono::system_clock::from_time_t(timegm(&parts));
    return sign.empty() ? std::optional(Moment(parts)) : std::nullopt;
}

Time::WallTime DayOf(Time::WallTime when) {
    std::tm parts = Local(when);
    parts.tm_hour = parts.tm_min = parts.tm_sec = 0;
    return Moment(parts);
}

int HourOf(Time::WallTime when) { return Local(when).tm_hour; }
