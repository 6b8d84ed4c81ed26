// What the heroes of the profile reach: skins, medals, plus levels and abyss levels.
#include "characters/player.h"
#include "core/profile/infomation.h"
#include "heroes/player_attack.h"
#include "lobby/achieve_manager.h"
#include "run/game_manager.h"
#include "ui/menu/under_menu.h"
#include "ui/ui_manager.h"

namespace {
// These plus levels are left only by paying for the next one.
constexpr bool MustBePaid(int plusLevel) { return plusLevel == 0 || plusLevel == 2 || plusLevel == 4; }

void Wear(Player& hero, const PlayerSkin& skin) {
    skin.skinObject->SwitchOn();
    hero.thisRenderer = skin.skinRenderer;
    hero.thisAnimator = skin.skinAnimator;
    hero.thisPlayerAttack = skin.skinObject->GetBelow<PlayerAttack>();
}
}  // namespace

bool Infomation::OwnsSkin(PlayerType type, int index) const {
    auto& owned = playerSkinOwn[type];
    return index >= 0 && index < owned.Count() && owned[index];
}

void Infomation::SkinUnlock(PlayerType type, int index) {
    auto& skins = PlayerSkinDatas()[type].skinDatas;
    if (index < 0 || index >= skins.Count()) return;
    playerSkinOwn[type].resize(skins.size());
    playerSkinOwn[type][index] = 1;
    std::string text;
    for (int i = 0; i < skins.Count(); ++i) text += (i ? "/" : "") + skins[i].name + (playerSkinOwn[type][i] ? ":1" : ":0");
    Store::Secure().Write("PlayerSkinOwn_" + NameOf(type), text + otherSkins_[type]);
}

void Infomation::SetSkin(PlayerType type, int index) {
    if (!OwnsSkin(type, index)) return;
    Player& hero = *Singletons::gameManager->playerList[type];
    hero.playerSkins[playerSkin[type]].skinObject->SwitchOff();
    Wear(hero, hero.playerSkins[index]);
    hero.skinIndex = index;
    Keep(&Infomation::playerSkin, type, index);
}

void Infomation::InitSkin(Player& player) {
    int worn = playerSkin[player.playerType];
    if (!OwnsSkin(player.playerType, worn)) return;
    for (auto& skin : player.playerSkins) skin.skinObject->SwitchOff();
    Wear(player, player.playerSkins[worn]);
    player.skinIndex = worn;
}

const std::string& Infomation::CurPlayerSkinName() const {
    PlayerType selected = Singletons::gameManager->selectedPlayerType;
    return PlayerSkinDatas()[selected].skinDatas[playerSkin[selected]].name;
}

void Infomation::MedalUnlock(PlayerType type, MedalType medal) {
    if (playerMedal[type][medal]) return;
    playerMedal[type][medal] = 1;
    std::string text;
    for (MedalType each : KindsOf<MedalType>())
        text += (text.empty() ? "" : "/") + NameOf(each) + ":" + std::to_string(playerMedal[type][each]);
    Store::Secure().Write("PlayerMedal_" + NameOf(type), text);
}

void Infomation::UnlockPlayer(PlayerType type) {
    Keep(&Infomation::playerUnlock, type, 1);
    allPlayerUnlock = !playerUnlock.Contains(0);
}

void Infomation::AddPlayerPiece(PlayerType type, int pieces) {
    int level = playerLevel[type], held = playerPiece[type] + pieces;
    if (level >= maxLevel) return;
    if (held < playerMaxPiece[level]) return Keep(&Infomation::playerPiece, type, held);

    held -= playerMaxPiece[level];
    Keep(&Infomation::playerLevel, type, ++level);
    if (level == maxLevel) {
        held = playerMaxPiece[maxLevel - 1];  // nothing is left to win
        Singletons::achieveManager->AchieveCountAdd(Achieve::CharacterMaxLevelCount, 1);
        PlusLevelInit(type);
        GiveSkinsForFree();
        InitSkin(*Singletons::gameManager->playerList[type]);
    }
    Keep(&Infomation::playerPiece, type, held);
    if (Singletons::gameManager->selectedPlayerType == type) Singletons::gameManager->CurPlayer()->Init();
}

void Infomation::AddPlusExperience(PlayerType type, int plusExperience) {
    if (playerLevel[type] != maxLevel) return;
    int level = playerPlusLevel[type], experience = playerPlusExperience[type];
    if (MustBePaid(level)) {
        int need = playerPlusLevelNeedExp[level];
        if (experience < need) Keep(&Infomation::playerPlusExperience, type, std::min(experience + plusExperience, need));
    } else {
        playerPlusExperience[type] += plusExperience;
        PlusLevelInit(type);
    }
    PlayerPlusLevelExperienceChange();
}

void Infomation::PlusLevelInit(PlayerType type) {
    int level = playerPlusLevel[type], experience = playerPlusExperience[type];
    if (level >= maxPlusLevel) return;
    if (!MustBePaid(level) && experience >= playerPlusLevelNeedExp[level]) experience -= playerPlusLevelNeedExp[level++];
    Keep(&Infomation::playerPlusLevel, type, level);
    Keep(&Infomation::playerPlusExperience, type, experience);
}

void Infomation::AbyssLevelInit(PlayerType type) {
    int before = playerAbyssLevel[type];
    int level = int(std::min(playerAbyssExperience[type] / needAbyssExperience, float(maxAbyssLevel)));
    Store::OneWrite together;
    Keep(&Infomation::playerAbyssLevel, type, level);
    if (level > before) {
        Keep(&Infomation::playerAbyssPoint, type, playerAbyssPoint[type] + level - before);
        if (auto& ui = Singletons::uiManager) ui->underMenu->ShowNewPin(UnderPanel::AbyssBless, true);  // there is something to buy
    }
    PlayerAbyssExperienceChange();
}

bool Infomation::SelectedUltimateSkillA(PlayerType type) const { return playerPlusLevel[type] >= 5 && playerUltimateSkill[type] == 1; }
bool Infomation::SelectedUltimateSkillB(PlayerType type) const { return playerPlusLevel[type] >= 5 && playerUltimateSkill[type] == 2; }
int Infomation::PassiveAlterA(PlayerType type) const { return playerPlusLevel[type] >= 1 ? playerPassiveAlterA[type] : -1; }
int Infomation::PassiveAlterB(PlayerType type) const { return playerPlusLevel[type] >= 3 ? playerPassiveAlterB[type] : -1; }
