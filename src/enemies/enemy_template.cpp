// The template of an enemy follows from its kind:
//
//     { "enemy": "Bat", "drops": "first", "gold": [3, 6],
//       "components": { "Animator": { "data": "flier" }, "Enemy_Melee": { "peace": "BloodMage" } } }
//
// has the data monsters/bat and the picture bat, what all enemies have in common, and what its tier leaves behind
// (content/data/drops.json; its gold is its own). Whoever is as dark as his surroundings gets a "shine": a faint light. The component named Enemy_... or Boss... says what it is: one that comes
// close and strikes, if there is none. All that is written here holds against what follows from the kind.
#include <nlohmann/json.hpp>

#include "core/snake_case.h"
#include "engine/content/blueprint.h"

namespace {
using Json = nlohmann::ordered_json;

Json DropsOf(const Json& enemy) {
    Json table = Json::parse(Value::ReadFile("data/drops.json").Dump()).at(enemy.at("drops").get<std::string>());
    for (Json& row : table)
        if (row["item"] == "Gold") {
            row["itemMinCount"] = enemy.at("gold").at(0);
            row["itemMaxCount"] = enemy.at("gold").at(1);
        }
    return table;
}

std::string TypeOf(const Json& components) {
    for (auto& [type, fields] : components.items())
        if (type == "Enemy" || type.starts_with("Enemy_") || type.starts_with("Boss")) return type;
    return "Enemy_Melee";
}

Value Expand(const Value& record) {
    Json enemy = Json::parse(record.Dump());
    std::string kind = enemy["enemy"], file = SnakeCase(kind);
    if (!enemy.contains("name")) enemy["name"] = kind;
    Json own = {{"enemyType", kind}, {"_data", "monsters/" + file}};
    for (const char* part : {"FrozenRenderer", "StonedRenderer", "hpBarObject", "hpBarGauge"}) own[part] = part;
    if (enemy.contains("drops")) own["DropItemsData"] = DropsOf(enemy);

    Json& components = enemy["components"];
    Json& type = components[TypeOf(components)];
    if (!type.is_null()) own.merge_patch(type);
    type = own;
    Json children = {{{"name", "Body"}, {"components", {{"SpriteRenderer", {{"sprite", file}}}}}}};
    if (enemy.contains("shine"))
        children.push_back(
            {{"name", "Shine"}, {"at", {0, 0.5}}, {"components", {{"Light", {{"radius", enemy["shine"]}, {"color", "#c9c4e0"}}}}}});
    for (auto& child : enemy["children"]) children.push_back(child);
    enemy["children"] = children;
    if (!enemy.contains("uses")) enemy["uses"] = "enemies/enemy";
    for (const char* key : {"enemy", "drops", "gold", "shine"}) enemy.erase(key);
    return Value::ParseText(enemy.dump());
}
const bool known = (Blueprint::Expand("enemy", &Expand), true);
}  // namespace
