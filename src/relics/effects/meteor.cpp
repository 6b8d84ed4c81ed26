#include "relics/effects/meteor.h"

#include <deque>

#include "characters/player.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "relics/buff_debuff_manager.h"
#include "relics/effects/shows.h"
#include "relics/effects/victims.h"

namespace {
constexpr float fallTime = 1;
}

Routine MeteorFalls(Shared<Node> cell, float rate) {
    ShowAt(Particles::Meteor, cell->position);
    {
        std::deque<StandingEffect> alerts;
        for (int dx : {-1, 0, 1})
            for (int dy : {-1, 0, 1})
                if (auto near = cell->GetNode(dx, dy); near && !near->tile->IsBlockedTile())
                    alerts.emplace_back(Particles::AllyAlert, near->position);
        co_await Seconds(fallTime);
    }
    if (cell->map != Singletons::gridManager->curMap) co_return;
    Sound(&SoundClips::novaSFX);
    auto& relics = *Singletons::buffDebuffManager;
    for (auto& victim : Victims(*cell, Shapes::Square(1)))
        if (victim.Suffer(relics.Damage(rate)) && !victim.who->ExistHP()) relics.KillEffects(victim.who);
}
