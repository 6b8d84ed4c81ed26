#include "core/profile/older_profiles.h"

#include <chrono>

#include "core/profile/date_text.h"
#include "engine/base/one_of.h"
#include "engine/device/store.h"

namespace {
// Marks of gifts and daily counts once lay apart from the goods that they bar. Only the developers' switches still do.
void TakeMarks() {
    Store &goods = Store::Secure(), &apart = Store::Plain();
    std::vector<std::string> marks = apart.Keys();
    std::erase_if(marks, [](auto& key) { return IsOneOf(key, "OpenInfiniteRevive", "OpenRewardAds"); });
    {
        Store::OneWrite together;
        for (auto& key : marks)
            if (!goods.Has(key)) goods.Write(key, apart.Text(key));
    }
    Store::OneWrite together;  // last: whoever is stopped before that begins anew
    for (auto& key : marks) apart.Delete(key);
}

// So many seconds were missing at a moment; today the moment is kept at which none are.
void TakeVideos() {
    Store& store = Store::Secure();
    Store::OneWrite together;
    if (auto since = ParseDate(store.Text("VideosMissingSince")))
        store.Write("VideosAllThere", MomentText(*since + std::chrono::seconds(store.Int("VideosMissing"))));
    store.Delete("VideosMissingSince");
    store.Delete("VideosMissing");
}
}  // namespace

void OlderProfiles::TakeOver() {
    TakeMarks();
    TakeVideos();
}
