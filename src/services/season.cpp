#include "services/season.h"

#include "core/manager.h"
#include "core/profile/date_text.h"
#include "engine/content/data.h"

namespace {
struct Seasons {
    List<Season> seasons;
    RECORD(seasons)
};
const List<Season>& All() { return Data<Seasons>::Named("seasons")->seasons; }

List<int> Today() {
    std::string today = DateText(Singletons::manager->ServerTimeNow());  // "2026-12-31 ..."
    return {std::stoi(today.substr(5, 2)), std::stoi(today.substr(8, 2))};
}
}  // namespace

const Season* Season::Now() {
    List<int> today = Today();
    for (const Season& season : All()) {
        bool isWithinYear = season.from <= season.to, hasBegun = season.from <= today, lasts = today <= season.to;
        if (isWithinYear ? hasBegun && lasts : hasBegun || lasts) return &season;
    }
    return nullptr;
}

const Season& Season::Next() {
    if (const Season* now = Now()) return *now;
    List<int> today = Today();
    auto next = std::ranges::find_if(All(), [&](const Season& season) { return season.from > today; });
    return next == All().end() ? All().front() : *next;
}

bool Season::IsRunning(ItemType token) {
    const Season* now = Now();
    return now && now->token == token;
}
