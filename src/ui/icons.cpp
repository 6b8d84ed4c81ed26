#include "ui/icons.h"

#include "characters/player.h"
#include "core/profile/infomation.h"
#include "core/snake_case.h"
#include "loot/inventory_item_type.h"
#include "loot/item_type.h"
#include "relics/alter_type.h"
#include "relics/synergy_type.h"
#include "run/game_manager.h"

namespace {
template <NamedEnum E>
Sprite Named(const char* family, E kind) {
    return Sprite(family + SnakeCase(NameOf(kind)));
}
const char* GoldOf(int amount) {
    return !amount         ? "icon_coin"
           : amount <= 5   ? "item_gold_0"
           : amount <= 50  ? "item_gold_1"
           : amount <= 100 ? "item_gold_2"
                           : "item_gold_3";
}
const char* HeartOf(int amount) { return amount == 1 ? "item_heart_1" : amount == 2 ? "item_heart" : "item_heart_3"; }
}  // namespace

Sprite GetItemSprite(ItemType type, int value) {
    switch (type) {
        case ItemType::Gold: return GoldOf(value);
        case ItemType::Heart: return HeartOf(value);
        case ItemType::BuffDebuff: return GetAlterSprite(AlterType(value));
        case ItemType::Total: return {};
        default: return Named("item_", type);
    }
}

Sprite GetArtifactSprite(int index) {
    constexpr const char* sprites[] = {"item_artifact1_piece", "item_artifact2_piece", "item_artifact3_piece", "item_artifact4_piece",
                                       "item_artifact0",       "item_artifact1",       "item_artifact2",       "item_artifact3"};
    return index < 0 ? Sprite() : Sprite(sprites[index]);
}

Sprite GetItemSprite(InventoryItemType type) {
    switch (type) {
        case InventoryItemType::Artifact0:
        case InventoryItemType::Artifact1:
        case InventoryItemType::Artifact2:
        case InventoryItemType::Artifact3: return GetArtifactSprite(int(type) - int(InventoryItemType::Artifact0));
        default: return Named("item_", type);
    }
}

Sprite GetAlterSprite(AlterType relic) { return Named("relic_", relic); }
Sprite GetSynergySprite(SynergyType synergy) { return Named("synergy_", synergy); }
Sprite GetPortrait(DungeonMaster sibling) { return Named("portrait_", sibling); }
Sprite GetNPCSprite(NPCType npc) {
    return npc == NPCType::DungeonMaster ? GetPortrait(DungeonMaster(Singletons::infomation->DungeonMasterType)) : Named("portrait_", npc);
}
Sprite GetHeroSprite(PlayerType hero, int skin) { return Singletons::gameManager->playerList[hero]->playerSkins[skin].picture; }
Sprite GetPetSprite(PetType pet) { return pet == PetType::Total ? Sprite("icon_close") : Named("pet_", pet); }
