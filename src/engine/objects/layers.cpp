#include "engine/objects/layers.h"

#include <algorithm>
#include <array>
#include <stdexcept>
#include <vector>

#include "engine/content/value.h"

namespace {
constexpr const char* file = "data/layers.json";
constexpr size_t most = 32;  // one bit each in a mask

struct Table {
    std::vector<std::string> names{"Default"};
    std::array<uint32_t, most> meets{1};
};
Table table;
}  // namespace

int Layers::Named(std::string_view name) {
    auto at = std::find(table.names.begin(), table.names.end(), name);
    if (at == table.names.end()) throw std::invalid_argument("there is no layer " + std::string(name));
    return int(at - table.names.begin());
}

const std::string& Layers::NameOf(int layer) { return table.names.at(size_t(layer)); }

bool Layers::Meet(int a, int b) { return table.meets.at(size_t(a)) >> b & 1; }

void Layers::Load() {
    table = Table();
    if (!Value::FileExists(file)) return;
    Value content = Value::ReadFile(file), layers = content["layers"], meet = content["meet"];
    if (layers.Size() > most) throw std::length_error(std::string(file) + " lists more than 32 layers");
    table.names.clear();
    table.meets = {};
    for (size_t i = 0; i < layers.Size(); ++i) table.names.push_back(layers.At(i).Text());
    for (size_t i = 0; i < meet.Size(); ++i) {
        int one = Named(meet.KeyAt(i));
        for (size_t k = 0; k < meet.At(i).Size(); ++k) {
            int other = Named(meet.At(i).At(k).Text());
            table.meets[size_t(one)] |= 1u << other;
            table.meets[size_t(other)] |= 1u << one;
        }
    }
}
