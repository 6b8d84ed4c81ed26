#include "loot/pets/pet_sights.h"

#include "characters/player.h"
#include "engine/time/tween.h"
#include "grid/grid_manager.h"
#include "grid/objects/door.h"
#include "grid/props/torch.h"
#include "grid/tile.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"

#include <glm/geometric.hpp>

COMPONENT(PetLight)
COMPONENT(PetTorches)
COMPONENT(PetDoorEyes)

namespace {
constexpr float lookEvery = 0.1f, flareTime = 0.5f;

// None while the scene ends.
Map* Room() { return Singletons::gridManager ? Singletons::gridManager->curMap.Raw() : nullptr; }
}  // namespace

void PetLight::Shine(float scale) {
    Own().gifts.LightScale = scale;
    if (Singletons::buffDebuffManager && Singletons::gameManager) Singletons::buffDebuffManager->ShowLight();
}

Routine PetTorches::TorchCheck() {
    for (;; co_await Seconds(lookEvery))
        for (auto& torch : List(Room()->TorchList)) {
            if (!torch || Tweens::Any(*torch->lightTransform)) continue;
            bool isNear = glm::distance(torch->object().Position(), object().Position()) < findTorchDistance;
            Vec2 scale = torch->lightTransformLocalScale * (isNear ? torchLightScale : 1);
            if (torch->lightTransform->Scale() != scale) Tweens::Scale(*torch->lightTransform, scale, flareTime);
        }
}

void PetTorches::Rest() {
    if (!Room()) return;
    for (auto& torch : Room()->TorchList) {
        if (!torch) continue;
        Tweens::Kill(*torch->lightTransform);
        torch->lightTransform->Scale(torch->lightTransformLocalScale);
    }
}

void PetDoorEyes::ShowEyes(bool on) {
    if (!Room() || !Singletons::buffDebuffManager || Singletons::buffDebuffManager->Has(AlterType::BlueEye)) return;
    for (auto& door : Room()->DoorList)
        if (door && Singletons::gridManager->GetNode(door->object().Position())->tile->TileTrigger == doors) door->SetBlueEye(on);
}
