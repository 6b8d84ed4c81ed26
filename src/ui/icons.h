// The picture that stands for a thing, wherever it lies or is shown.
#pragma once
#include "engine/draw/sprite.h"
#include "heroes/player_type.h"
#include "loot/inventory_item_type.h"
#include "loot/item_type.h"
#include "loot/pet_type.h"
#include "modes/npc_type.h"
#include "relics/alter_type.h"
#include "relics/synergy_type.h"

// The value is the amount of gold (0 for gold as such) or life, or the relic; other kinds look the same whatever it is. Empty for
// `Total`.
Sprite GetItemSprite(ItemType type, int value = 0);
Sprite GetItemSprite(InventoryItemType type);
Sprite GetAlterSprite(AlterType relic);
Sprite GetSynergySprite(SynergyType synergy);
Sprite GetNPCSprite(NPCType npc);     // a portrait
Sprite GetPortrait(DungeonMaster sibling);
Sprite GetHeroSprite(PlayerType hero, int skin = 0);
Sprite GetPetSprite(PetType pet);  // a cross for none
Sprite GetArtifactSprite(int index);  // as in ArtifactManager::Artifact: the pieces, then what is made of them
