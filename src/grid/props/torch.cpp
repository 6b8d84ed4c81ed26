#include "grid/props/torch.h"

#include "modes/arcade_manager.h"

COMPONENT(Torch)

void Torch::Create() { lightTransformLocalScale = lightTransform->Scale(); }
void Torch::Start() { SetSkin(Singletons::arcadeManager->TorchSkinIndex()); }

void Torch::SetSkin(int index) {
    if (index < 0 || index >= torchSkins.Count()) return;
    for (auto& skin : torchSkins) skin->Switch(skin == torchSkins[index]);
}
