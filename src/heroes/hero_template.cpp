// The template of a hero follows from his name:
//
//     { "hero": "Dwarf" }
//
// has the components Player_Dwarf and Player_Dwarf_Attack, the data heroes/dwarf and the pictures dwarf and dwarf_skin1.
// "picture" and "animator" name others; "components" and "children" add what only he has.
#include <nlohmann/json.hpp>

#include "core/snake_case.h"
#include "engine/content/blueprint.h"

namespace {
using Json = nlohmann::ordered_json;

constexpr const char* skins[] = {"Skin0", "Skin1"};
constexpr const char* skinPictures[] = {"", "_skin1"};

Value Expand(const Value& record) {
    Json hero = Json::parse(record.Dump());
    std::string kind = hero["hero"], type = "Player_" + kind, file = SnakeCase(kind);
    Json own = {{"playerType", kind}, {"_data", "heroes/" + file}, {"thisRenderer", skins[0]}, {"playerSkins", Json::array()}};
    for (const char* part : {"FrozenRenderer", "StonedRenderer", "glassBarriorObject", "abyssShieldObject", "reverseObject"}) own[part] = part;

    Json children = Json::array();
    for (size_t i = 0; i < std::size(skins); ++i) {
        own["playerSkins"].push_back({{"skinObject", skins[i]}, {"skinRenderer", skins[i]}, {"skinAnimator", skins[i]}});
        children.push_back({{"name", skins[i]},
                            {"components",
                             {{"SpriteRenderer", {{"sprite", hero.value("picture", file) + skinPictures[i]}}},
                              {"Animator", {{"data", hero.value("animator", "hero")}}},
                              {type + "_Attack", Json::object()}}}});
    }
    for (auto& child : hero["children"]) children.push_back(child);
    Json components = {{type, own}};
    if (hero.contains("components")) components.merge_patch(hero["components"]);
    return Value::ParseText(Json({{"uses", "heroes/hero"}, {"components", components}, {"children", children}}).dump());
}
const bool known = (Blueprint::Expand("hero", &Expand), true);
}  // namespace
