#include "enemies/kinds/enemy_long_distance.h"

#include "engine/objects/layers.h"

COMPONENT(Enemy_LongDistance)

uint32_t Enemy_LongDistance::ProjectileCheckLayer() const {
    uint32_t mask = 0;
    for (auto& layer : _projectileCheckLayer) mask |= Layers::Mask(layer);
    return mask;
}
