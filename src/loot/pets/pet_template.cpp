// A companion in a line: { "pet": "Crow", "components": { "PetStrike": { "attackRate": 30 } } } has the picture pet_crow, and
// the talents that it names.
#include <nlohmann/json.hpp>

#include "core/snake_case.h"
#include "engine/content/blueprint.h"

namespace {
using Json = nlohmann::ordered_json;

Value Expand(const Value& record) {
    Json pet = Json::parse(record.Dump());
    std::string kind = pet["pet"];
    Json components = {{"Pet", {{"petType", kind}}}};
    for (auto& [type, fields] : pet["components"].items()) components[type].merge_patch(fields);
    return Value::ParseText(
        Json({{"uses", "props/pet"},
              {"name", kind},
              {"on", false},
              {"components", components},
              {"children", {{{"name", "thisRenderer"}, {"components", {{"SpriteRenderer", {{"sprite", "pet_" + SnakeCase(kind)}}}}}}}}})
            .dump());
}
const bool known = (Blueprint::Expand("pet", &Expand), true);
}  // namespace
