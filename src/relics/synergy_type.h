// The synergies: relics that do more together. Saved games hold these numbers: new ones come last.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(SynergyType, Icelord, SewerDemonKing, SuperPlus, SuperX, PurpleNova, PurpleHeart, Squandering, Execution, PurpleEye, MasterKey,
           VeryThumbsUp, LuckyPelago, FireSword, IceSword, StaticSword, TrinitySword, SilverWare, AdvancedNinja, PhoenixFeather,
           InsurancePolicy, MedusaFace, AthenaShield, SoulShield, Propolis, MirrorShield, Buffet, Revenge, RevengeIncarnation, DivineSmite,
           JavelinBombSpear, SoulExplosion, SpiritHandAxe, GrowthPromotion, WhiteCard, SlimeExplosion, EternalTorch, Total)
static_assert(int(SynergyType::EternalTorch) == 35);

// Synergies that leave their relics in place, with the values of `SynergyType`.
NAMED_ENUM(SynergyAlterOnType, Icelord = 0, SewerDemonKing = 1, SuperPlus = 2, SuperX = 3, PurpleHeart = 5, Squandering = 6,
           SilverWare = 16, AdvancedNinja = 17, Buffet = 25, Total)

// Tells whether the synergy leaves its relics in place, and ends when one of them goes.
inline bool KeepsRelics(SynergyType synergy) { return synergy != SynergyType::Total && Convert<SynergyAlterOnType>(synergy).has_value(); }
