#include "grid/props/camp_fire_skin.h"

#include "grid/objects/camp_fire.h"
#include "modes/arcade_manager.h"

COMPONENT(CampFireSkin)

void CampFireSkin::Start() { SetSkin(Singletons::arcadeManager->CampfireSkinIndex()); }

void CampFireSkin::SetSkin(int index) {
    if (index < 0 || index >= campFireSkins.Count()) return;
    for (auto& skin : campFireSkins) skin->object().Switch(skin == campFireSkins[index]);
    auto fire = object().Get<CampFire>();
    if (!fire) return;
    fire->animator = campFireSkins[index];
    fire->ResetFire();
}
