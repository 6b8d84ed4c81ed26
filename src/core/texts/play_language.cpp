// The command `language Korea` of play scripts.
#include "core/profile/infomation.h"
#include "core/singletons.h"
#include "engine/app/play.h"

namespace {
void Choose(const std::string& name) {
    auto language = Parse<LanguageCode>(name);
    if (!language) throw std::invalid_argument("there is no language " + name);
    if (Singletons::infomation)
        Singletons::infomation->SelectedLanguage(int(*language));
    else
        Store::Secure().Write("SelectedLanguage", int(*language));
}
const bool added = Play::Add("language", &Choose);
}  // namespace
