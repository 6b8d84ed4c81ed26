#include "characters/flight.h"

#include "engine/draw/tilemap.h"
#include "grid/grid_manager.h"
#include "grid/map.h"
#include "grid/tile.h"

namespace {
constexpr float beyondRoom = 1;  // cells outside the room at which a shot is given up
constexpr float slant = 0.70710678f;

// Indexed by Direction.
constexpr Vec2 headings[] = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}, {-slant, slant}, {slant, slant}, {-slant, -slant}, {slant, -slant}, {0, 0}};
constexpr float turns[] = {90, 270, 180, 0, 135, 45, 225, 315, 0};
}  // namespace

Vec2 Flight::Heading(Direction direction) { return headings[int(direction)]; }
float Flight::Turn(Direction direction) { return turns[int(direction)]; }

std::pair<Direction, Direction> Flight::Beside(Direction direction) {
    switch (direction) {
        case Direction::Up: return {Direction::UpRight, Direction::UpLeft};
        case Direction::Down: return {Direction::DownLeft, Direction::DownRight};
        case Direction::Left: return {Direction::DownLeft, Direction::UpLeft};
        default: return {Direction::UpRight, Direction::DownRight};
    }
}

bool Flight::HasLeftRoom(Vec2 place) {
    auto& grid = *Singletons::gridManager;
    return place.x < -beyondRoom || place.y < -beyondRoom || place.x > float(grid.numOfX) + beyondRoom ||
           place.y > float(grid.numOfY) + beyondRoom;
}

// Ground that is only closed to the hero lets them pass, and so does a fence.
bool Flight::HitsWall(Vec2 place) {
    auto& grid = *Singletons::gridManager;
    auto cell = grid.GetNode(place);
    return cell && cell->tile->TileType == TileType::Wall &&
           grid.curMap->tileMap->At(cell->x, cell->y).Name().find("wall") != std::string::npos;
}
