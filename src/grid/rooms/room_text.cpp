// Rooms as content draws them: a character a cell, the uppermost row first.
//
//     { "uses": "rooms/kinds/stage", "name": "Cross",
//       "cells": [ "####E####",
//                  "#...~...#",
//                  "#.s.^.s.#",
//                  "####@####" ],
//       "legend": { "E": "doors/exit", "@": "doors/entrance", "^": "traps/thorn", "s": "enemies/slime" } }
//
// '#' is a wall, '.' floor, ':' road, '~' a pit, ' ' nothing. Every other character is a thing of the legend: the name
// of a template, a record that changes one, a picture that only decorates, or a list of them. A capital letter stands
// on a wall, the rest on the floor. "tiles" names the set of pictures, "stage0" if it is left out.
//
// "cells": "crypt/cross" takes the drawing of another room, and its legend where the own one says nothing.
// "decor": { "reeds": [[1, 6], [7, 5]] } decorates such a room, without any rule; cells count from the lower left.
#include <nlohmann/json.hpp>

#include "engine/content/blueprint.h"
#include "engine/draw/sprite.h"

namespace {
using Json = nlohmann::ordered_json;

constexpr char wall = '#', road = ':', pit = '~', nothing = ' ';
constexpr std::string_view ground = "#.:~ ", ice = "traps/ice", swamp = "traps/swamp";

bool IsWall(char cell) { return cell == wall || cell == nothing || (cell >= 'A' && cell <= 'Z'); }

// Under which child of the room a thing stands, by the folder of its template.
std::string GroupOf(const std::string& thing) {
    static const std::map<std::string, std::string, std::less<>> groups = {
        {"enemies", "Enemy"}, {"bosses", "Enemy"}, {"people", "NPC"}, {"obstacles", "Obstacle"}, {"doors", "Door"}, {"props", "Prop"}};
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

// "_ns" where the ground ends to the north and south, "" where it goes on all around.
template <class Ends>
std::string Sides(Ends ends) {
    std::string sides;
    if (ends(0, -1)) sides += 'n';
    if (ends(1, 0)) sides += 'e';
    if (ends(0, 1)) sides += 's';
    if (ends(-1, 0)) sides += 'w';
    return sides.empty() ? "" : "_" + sides;
}

class RoomText {
public:
    explicit RoomText(Json room);
    Json AsTemplate() const;  // a tilemap, and the things sorted into groups

private:
    char At(int x, int row) const;  // nothing outside
    std::string WallAt(int x, int row) const;
    std::string PitAt(int x, int row) const;
    bool Holds(std::string_view thing, int x, int row) const;
    std::string TileAt(int x, int row) const;
    Json Tiles(bool pits) const;
    Json Cliff() const;
    Json MeaningOf(char cell) const;
    Json Things() const;
    void Place(const Json& thing, int x, int row, std::map<std::string, Json>& groups) const;

    Json room_, drawing_;  // the drawing may be another room's
    std::vector<std::string> cells_;
    std::string set_;
    int columns_ = 0, rows_ = 0;
};

RoomText::RoomText(Json room) : room_(std::move(room)), drawing_(room_), set_(room_.value("tiles", "stage0")) {
    for (std::set<std::string> seen; drawing_["cells"].is_string();) {
        std::string other = drawing_["cells"];
        if (!seen.insert(other).second) throw std::runtime_error("the drawing of the room " + other + " is its own");
        drawing_ = Json::parse(Value::ReadFile("rooms/" + other + ".json").Dump());
    }
    cells_ = drawing_["cells"].get<std::vector<std::string>>();
    rows_ = int(cells_.size());
    columns_ = int(cells_.at(0).size());
    for (auto& row : cells_)
        if (int(row.size()) != columns_) throw std::runtime_error("a row of the room has another length: " + row);
}

char RoomText::At(int x, int row) const {
    bool inside = row >= 0 && row < rows_ && x >= 0 && x < columns_;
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

// A pit shows where it can be stepped into; below a wall the ground breaks off as well.
std::string RoomText::PitAt(int x, int row) const {
    return "pit" + Sides([&](int dx, int dy) {
               char beside = At(x + dx, row + dy);
               return beside != pit && (dy < 0 || !IsWall(beside));
           });
}

std::string RoomText::TileAt(int x, int row) const {
    char cell = At(x, row);
    if (cell == nothing) return "-";
    if (cell == pit) return set_ + "_" + PitAt(x, row);
    return Variant(set_ + "_" + (IsWall(cell) ? "wall_" + WallAt(x, row) : cell == road ? "road" : "floor"), x, row);
}

// The pits, or all the rest: they lie in layers of their own.
Json RoomText::Tiles(bool pits) const {
    Json rows = Json::array();
    for (int row = 0; row < rows_; ++row) {
        std::string tiles;
        for (int x = 0; x < columns_; ++x) tiles += ((At(x, row) == pit) == pits ? TileAt(x, row) : "-") + " ";
        rows.push_back(tiles);
    }
    return rows;
}

// Below the lowest wall the ground breaks off.
Json RoomText::Cliff() const {
    std::string tiles;
    for (int x = 0; x < columns_; ++x) tiles += At(x, rows_ - 1) == nothing ? "- " : Variant(set_ + "_cliff", x, rows_) + " ";
    return {{"name", "Cliff"}, {"at", {0, -1}}, {"components", {{"Tilemap", {{"tiles", Json::array({tiles})}}}}}};
}

Json RoomText::MeaningOf(char cell) const {
    std::string key(1, cell);
    for (const Json* room : {&room_, &drawing_})
        if (room->contains("legend") && room->at("legend").contains(key)) return room->at("legend").at(key);
    throw std::runtime_error("the legend of a room doesn't say what '" + key + "' is");
}

bool RoomText::Holds(std::string_view thing, int x, int row) const {
    char cell = At(x, row);
    return ground.find(cell) == ground.npos && MeaningOf(cell).dump().find(thing) != std::string::npos;
}

void RoomText::Place(const Json& thing, int x, int row, std::map<std::string, Json>& groups) const {
    Json record = thing.is_string() ? Json{{"uses", thing}} : thing;
    std::string name = record.at("uses");
    if (!Blueprint::Exists(name) && Sprite::Exists(name)) {
        record = {{"uses", "props/picture"}, {"components", {{"SpriteRenderer", {{"sprite", name}}}}}};
        name = "props/picture";
    }
    if (name == ice || name == swamp) {  // one sheet, with a rim where it ends
        std::string sides = Sides([&](int dx, int dy) { return !Holds(name, x + dx, row + dy); });
        record["components"]["SpriteRenderer"]["sprite"] = name == swamp   ? "swamp" + sides + "_0"
                                                           : sides.empty() ? Variant("ice", x, row)
                                                                           : "ice" + sides;
    }
    if (!Blueprint::Exists(name)) throw std::runtime_error("the legend of a room names " + name + ", which nobody has made");
    record["at"] = {x, rows_ - 1 - row};
    groups[GroupOf(name)].push_back(record);
}

Json RoomText::Things() const {
    std::map<std::string, Json> groups;  // all of them, for play puts more there
    for (const char* group : {"Enemy", "Trap", "Obstacle", "NPC", "Door", "Prop"}) groups[group] = Json::array();
    for (int row = 0; row < rows_; ++row)
        for (int x = 0; x < columns_; ++x) {
            if (ground.find(At(x, row)) != ground.npos) continue;
            Json things = MeaningOf(At(x, row));
            if (!things.is_array()) things = Json::array({things});
            for (auto& thing : things) Place(thing, x, row, groups);
        }
    if (room_.contains("decor"))
        for (auto& [name, places] : room_["decor"].items())
            for (auto& place : places) Place(name, place[0], rows_ - 1 - place[1].get<int>(), groups);
    Json all = Json::array({Cliff()});
    if (std::any_of(cells_.begin(), cells_.end(), [](auto& row) { return row.find(pit) != row.npos; }))
        all.push_back({{"name", "Pit"}, {"components", {{"Tilemap", {{"tiles", Tiles(true)}, {"sortingLayer", "Depth"}}}}}});
    for (auto& [group, things] : groups) all.push_back({{"name", group}, {"children", things}});
    return all;
}

Json RoomText::AsTemplate() const {
    Json room = room_, children = Things();
    for (const char* key : {"cells", "legend", "tiles", "decor"}) room.erase(key);
    for (auto& child : room["children"]) children.push_back(child);
    room["children"] = children;
    room["components"]["Tilemap"]["tiles"] = Tiles(false);
    return room;
}

Value Expand(const Value& room) { return Value::ParseText(RoomText(Json::parse(room.Dump())).AsTemplate().dump()); }
const bool known = (Blueprint::Expand("cells", &Expand), true);
}  // namespace
