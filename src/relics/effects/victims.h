// Whom relics reach in the current room.
#pragma once
#include <functional>

#include "characters/direction.h"
#include "engine/base/list.h"
#include "engine/time/routine.h"
#include "grid/node.h"

class Character;
class Enemy;
class Object;

struct Victim {
    Ref<Character> who;
    Shared<Node> cell;  // of the ghost king: where his core stands
    bool isCore = false;

    Vec2 Place() const;
    bool MaySuffer() const;         // of a relic now, and it wasn't hurt so a moment ago
    bool Suffer(int damage) const;  // if it may: tells whether it did
    bool Freeze(float seconds) const;
};

// Cells by how many columns and rows they lie away from the middle.
using Shape = std::function<bool(int dx, int dy)>;
namespace Shapes {
Shape Square(int reach);           // the middle included
bool Ring(int dx, int dy);         // the eight cells around it
bool Cross(int dx, int dy);        // the four beside it
bool Corners(int dx, int dy);      // and the four others
Shape Line(Direction direction);   // on that side, as far as the room goes
Shape Wedge(Direction direction);  // the quarter that opens there, both diagonals included
}  // namespace Shapes

// Whom blows can reach: the newest enemies first, then ghosts, then the ghost king behind his core.
List<Victim> Victims();
List<Victim> CommonVictims();                   // the same without ghosts
Ref<Enemy> StruckThrough(const Object& thing);  // an enemy himself, the ghost king for his core; nobody if no blow reaches him
List<Victim> Victims(const Node& middle, const Shape& shape);
void StrikeCell(const Node& cell, int damage);  // whoever stands there, if he can't ward off the hero's blows
Ref<Character> Closest(const Node& middle);     // in steps, at most three, and not on that cell
Ref<Enemy> Nearest(Vec2 place, const std::function<bool(const Ref<Enemy>&)>& fits);

// Columns and rows of a step in that direction; none for the slanting ones.
constexpr std::pair<int, int> StepOf(Direction direction) {
    using enum Direction;
    return {(direction == Right) - (direction == Left), (direction == Up) - (direction == Down)};
}

// Relics rest until the room has begun and the hero has left its safe part.
bool MayAct();
Routine Turn(float seconds);  // the wait of those that strike by themselves: none ends the peace of a doorway
