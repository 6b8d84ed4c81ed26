// The picture that stands for a thing, wherever it lies or is shown.
#pragma once
#include "engine/draw/sprite.h"

enum class AlterType : int;
enum class DungeonMaster : int;
enum class InventoryItemType : int;
enum class ItemType : int;
enum class NPCType : int;
enum class PetType : int;
enum class PlayerType : int;
enum class SynergyType : int;

// The value is the amount of gold (0 for gold as such) or life, or the relic; other kinds look the same whatever it is. Empty for
// `Total`.
Sprite GetItemSprite(ItemType type, int value = 0);
Sprite GetItemSprite(InventoryItemType type);
Sprite GetAlterSprite(AlterType relic);
Sprite GetSynergySprite(SynergyType synergy);
Sprite GetNPCSprite(NPCType npc);  // a portrait
Sprite GetPortrait(DungeonMaster sibling);
Sprite GetHeroSprite(PlayerType hero, int skin = 0);
Sprite GetPetSprite(PetType pet);     // a cross for none
Sprite GetArtifactSprite(int index);  // as in ArtifactManager::Artifact: the pieces, then what is made of them
