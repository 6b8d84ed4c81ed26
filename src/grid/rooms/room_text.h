// A room as content draws it: a character a cell, the uppermost row first.
//
//     { "uses": "rooms/stage", "name": "Cross",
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
#pragma once
#include <string>
#include <vector>

#include "engine/content/value.h"

class RoomText {
public:
    explicit RoomText(const Value& room);

    // The same room in the common form of templates: a tilemap, and the things sorted into groups.
    static Value Expand(const Value& room) { return RoomText(room).AsTemplate(); }

private:
    Value AsTemplate() const;
    char At(int x, int row) const;  // nothing outside
    std::string TileAt(int x, int row) const;
    std::string WallAt(int x, int row) const;
    std::string Tiles() const;
    std::string Cliff() const;
    std::string Things() const;
    Value MeaningOf(char cell) const;

    Value room_, drawing_;                 // the drawing may be another room's
    std::vector<std::string> cells_;
    std::string set_;
};
