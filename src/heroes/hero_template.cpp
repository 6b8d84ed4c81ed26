// The template of a hero follows from his name:
//
//     { "hero": "Dwarf" }
//
// has the components Player_Dwarf and Player_Dwarf_Attack, the data heroes/dwarf and the pictures dwarf and dwarf_skin1.
// "picture" and "animator" name others; "skins" tells how many looks he has, if not two; "components" and "children" add
// what only he has.
#include <nlohmann/json.hpp>

#include "core/snake_case.h"
#include "engine/content/blueprint.h"

namespace {
using Json = nlohmann::ordered_json;

Value Expand(const Value& record) {
    Json hero = Json::parse(record.Dump());
    std::string kind = hero["hero"], type = "Player_" + kind, file = SnakeCase(kind);
    Json own = {{"playerType", kind}, {"_data", "heroes/" + file}, {"thisRenderer", "Skin0"}, {"playerSkins", Json::array()}};
    for (const char* part : {"FrozenRenderer", "StonedRenderer", "glassBarriorObject", "abyssShieldObject", "reverseObject"})
        own[part] = part;

    Json children = Json::array();
    for (int i = 0; i < hero.value("skins", 2); ++i) {
        std::string skin = "Skin" + std::to_string(i), picture = hero.value("picture", file);
        if (i > 0) picture += "_skin" + std::to_string(i);
        own["playerSkins"].push_back({{"skinObject", skin}, {"skinRenderer", skin}, {"skinAnimator", skin}, {"picture", picture}});
        children.push_back({{"name", skin},
                            {"on", i == 0},
                            {"components",
                             {{"SpriteRenderer", {{"sprite", picture}}},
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
