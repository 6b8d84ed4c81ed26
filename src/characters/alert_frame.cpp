#include "characters/alert_frame.h"

#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "run/game_manager.h"

COMPONENT(AlertFrame)

void AlertFrame::Paint(const View& view) const {
    if (IsShown()) SpriteRenderer::Paint(view);
}

bool AlertFrame::IsShown() const {
    auto cell = Singletons::gameManager->CurPlayer()->ThisNode;
    return cell && std::ranges::any_of(Singletons::objectPoolManager->InUse(Particles::Alert),
                                       [&](auto& mark) { return mark->Position() == cell->position; });
}
