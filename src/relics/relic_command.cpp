// For play scripts: with `relic Nova Fire` the hero takes these.
#include <sstream>

#include "engine/app/play.h"
#include "relics/buff_debuff_manager.h"

namespace {
const bool known = Play::Add("relic", [](const std::string& names) {
    std::istringstream words(names);
    for (std::string name; words >> name;) Singletons::buffDebuffManager->AlterOn(Parse<AlterType>(name).value());
});
}  // namespace
