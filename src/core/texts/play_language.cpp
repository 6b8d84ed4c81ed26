// The command `language Korea` of play scripts.
#include "core/profile/infomation.h"
#include "core/singletons.h"
#include "engine/app/play.h"

namespace {
void Choose(PlayWords& words) {
    auto language = words.Next<LanguageCode>("a language");
    if (Singletons::infomation)
        Singletons::infomation->SelectedLanguage(int(language));
    else
        Store::Secure().Write("SelectedLanguage", int(language));
}
const bool added = Play::Add("language NAME", "Korea, say; also before the start", &Choose, Play::Profile);
}  // namespace
