#include "grid/ray.h"

#include <array>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "characters/flight.h"
#include "core/pools/object_pool_manager.h"
#include "core/view/sprite_particle.h"
#include "grid/node.h"
#include "grid/tile.h"

namespace {
void ShowUntil(bool (*ends)(const Tile&), Particles kind, const Node& first, Direction direction, Vec2 raised) {
    Vec2 step = glm::round(Flight::Heading(direction));
    float steps = 0.5f;  // up to the edge of the last cell
    auto next = [step](const Node& cell) { return cell.GetNode(int(step.x), int(step.y)); };
    for (auto cell = next(first); cell && !cell->tile->IsDoor() && !ends(*cell->tile); cell = next(*cell)) ++steps;
    Singletons::objectPoolManager->PopFromPool(kind, first.position + raised, [&](Object& ray) {
        ray.LocalRotation(Flight::Turn(direction) + 180);
        ray.Get<SpriteParticle>()->reach = steps * glm::length(step);
    });
}
}  // namespace

void Ray::Show(Particles kind, const Node& first, Direction direction, Vec2 raised) {
    ShowUntil([](const Tile& tile) { return tile.IsBlockedTile(); }, kind, first, direction, raised);
}
void Ray::ShowToWall(Particles kind, const Node& first, Direction direction, Vec2 raised) {
    ShowUntil([](const Tile& tile) { return tile.TileType == TileType::Wall; }, kind, first, direction, raised);
}
void Ray::ShowFour(Particles kind, const Node& middle, bool isSlanting, Vec2 raised) {
    using enum Direction;
    for (Direction side : isSlanting ? std::array{UpLeft, UpRight, DownLeft, DownRight} : straightWays)
        ShowToWall(kind, middle, side, raised);
}
