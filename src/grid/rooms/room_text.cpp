#include "grid/rooms/room_text.h"

#include "engine/base/log.h"
#include "engine/content/blueprint.h"
#include "engine/draw/sprite.h"

namespace {
constexpr char wall = '#', road = ':', pit = '~', nothing = ' ';
constexpr std::string_view ground = "#.:~ ";

bool IsWall(char cell) { return cell == wall || cell == nothing || (cell >= 'A' && cell <= 'Z'); }

std::string Quoted(const std::string& text) { return Value(text).Dump(); }

// Under which child of the room a thing stands, by the folder of its template.
std::string GroupOf(const std::string& thing) {
    static const std::map<std::string, std::string, std::less<>> groups = {
        {"enemies", "Enemy"},      {"bosses", "Enemy"}, {"people", "NPC"},
        {"obstacles", "Obstacle"}, {"doors", "Door"},   {"props", "Prop"}};
    auto group = groups.find(thing.substr(0, thing.find('/')));
    return group == groups.end() ? "Trap" : group->second;
}

// One of the pictures NAME_0, NAME_1, ..., always the same for a place.
std::string Variant(const std::string& name, int x, int row) {
    auto count = uint32_t(Sprite::Series(name).size());
    if (!count) return name;
    uint32_t mixed = (uint32_t(x) * 73856093u) ^ (uint32_t(row) * 19349663u);
    mixed = (mixed ^ mixed >> 13) * 0x5bd1e995u;
    return name + "_" + std::to_string((mixed ^ mixed >> 15) % count);
}

const bool known = (Blueprint::Expand("cells", &RoomText::Expand), true);
}  // namespace

RoomText::RoomText(const Value& room) : room_(room), drawing_(room), set_(room["tiles"].Text("stage0")) {
    while (drawing_["cells"].IsText()) drawing_ = Value::ReadFile("rooms/" + drawing_["cells"].Text() + ".json");
    for (size_t row = 0; row < drawing_["cells"].Size(); ++row) cells_.push_back(drawing_["cells"].At(row).Text());
    for (auto& row : cells_)
        if (row.size() != cells_[0].size()) throw std::runtime_error("a row of the room has another length: " + row);
}

char RoomText::At(int x, int row) const {
    bool inside = row >= 0 && row < int(cells_.size()) && x >= 0 && x < int(cells_[0].size());
    return inside ? cells_[size_t(row)][size_t(x)] : nothing;
}

// Which piece a wall gets follows from the neighbours that are open.
std::string RoomText::WallAt(int x, int row) const {
    auto open = [&](int dx, int dy) { return !IsWall(At(x + dx, row + dy)); };
    bool north = open(0, -1), east = open(1, 0), south = open(0, 1), west = open(-1, 0);
    if (south) return west && east ? "pillar" : west ? "front_l" : east ? "front_r" : "front";
    if (north) return west && east ? "column_top" : west ? "in_tl" : east ? "in_tr" : "top";
    if (east || west) return east && west ? "column" : east ? "left" : "right";
    return open(1, 1) ? "tl" : open(-1, 1) ? "tr" : open(1, -1) ? "bl" : open(-1, -1) ? "br" : "fill";
}

std::string RoomText::TileAt(int x, int row) const {
    char cell = At(x, row);
    if (cell == nothing) return "-";
    if (cell == pit) return set_ + (At(x, row - 1) == pit ? "_pit" : "_pit_top");
    return Variant(set_ + "_" + (IsWall(cell) ? "wall_" + WallAt(x, row) : cell == road ? "road" : "floor"), x, row);
}

std::string RoomText::Tiles() const {
    std::string rows;
    for (int row = 0; row < int(cells_.size()); ++row) {
        std::string tiles;
        for (int x = 0; x < int(cells_[0].size()); ++x) tiles += (x ? " " : "") + TileAt(x, row);
        rows += (row ? "," : "") + Quoted(tiles);
    }
    return "[" + rows + "]";
}

// Below the lowest wall the ground breaks off.
std::string RoomText::Cliff() const {
    std::string tiles;
    int last = int(cells_.size()) - 1;
    for (int x = 0; x < int(cells_[0].size()); ++x)
        tiles += (x ? " " : "") + (At(x, last) == nothing ? "-" : Variant(set_ + "_cliff", x, last));
    return "{\"name\":\"Cliff\",\"at\":[0,-1],\"components\":{\"Tilemap\":{\"tiles\":[" + Quoted(tiles) + "]}}}";
}

Value RoomText::MeaningOf(char cell) const {
    std::string key(1, cell);
    Value own = room_["legend"][key], drawn = own ? own : drawing_["legend"][key];
    if (!drawn) throw std::runtime_error("the legend of a room doesn't say what '" + key + "' is");
    return drawn;
}

std::string RoomText::Things() const {
    std::map<std::string, std::string> groups;  // all of them, for play puts more there
    for (const char* group : {"Enemy", "Trap", "Obstacle", "NPC", "Door", "Prop"}) groups[group];
    auto place = [&](const Value& thing, int x, int row) {
        std::string record = thing.Dump(), name = thing.IsText() ? thing.Text() : thing["uses"].Text();
        if (!Blueprint::Exists(name) && Sprite::Exists(name)) {
            record = R"({"uses":"props/picture","components":{"SpriteRenderer":{"sprite":)" + Quoted(name) + "}}}";
            name = "props/picture";
        } else if (thing.IsText()) {
            record = "{\"uses\":" + Quoted(name) + "}";
        }
        if (!Blueprint::Exists(name)) return Log::Notice("a room waits for " + name);
        record.back() = ',';
        record += "\"at\":[" + std::to_string(x) + "," + std::to_string(int(cells_.size()) - 1 - row) + "]}";
        std::string& group = groups[GroupOf(name)];
        group += (group.empty() ? "" : ",") + record;
    };
    for (int row = 0; row < int(cells_.size()); ++row)
        for (int x = 0; x < int(cells_[0].size()); ++x) {
            char cell = At(x, row);
            if (ground.find(cell) != ground.npos) continue;
            Value things = MeaningOf(cell);
            if (!things.IsList()) place(things, x, row);
            for (size_t i = 0; things.IsList() && i < things.Size(); ++i) place(things.At(i), x, row);
        }
    std::string all = Cliff();
    for (auto& [group, things] : groups)
        all += (",{\"name\":" + Quoted(group) + ",\"children\":[" + things + "]}");
    return all;
}

Value RoomText::AsTemplate() const {
    std::string record = "{", children = Things(), components = "\"Tilemap\":{\"tiles\":" + Tiles() + "}";
    for (size_t i = 0; i < room_.Size(); ++i) {
        std::string key = room_.KeyAt(i), content = room_.At(i).Dump();
        if (key == "cells" || key == "legend" || key == "tiles") continue;
        if (key == "components" && room_.At(i).Size())
            components += "," + content.substr(1, content.size() - 2);
        else if (key == "children" && room_.At(i).Size())
            children += "," + content.substr(1, content.size() - 2);
        else
            record += Quoted(key) + ":" + content + ",";
    }
    return Value::ParseText(record + "\"components\":{" + components + "},\"children\":[" + children + "]}");
}
