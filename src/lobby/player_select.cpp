#include "lobby/player_select.h"

#include "characters/player.h"
#include "core/profile/infomation.h"
#include "core/sound/sound_manager.h"
#include "core/texts/string_manager.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/content/template.h"
#include "loot/priest_manager.h"
#include "run/game_manager.h"
#include "ui/icons.h"
#include "ui/ui_manager.h"

COMPONENT(PlayerSelect)

namespace {
constexpr float flashWait = 0.1f, lastFlashWait = 0.3f, revealWait = 0.8f, endWait = 0.5f;
constexpr int quickFlashes = 6, slowFlashes = 2;

Infomation& Profile() { return *Singletons::infomation; }
bool HasJoined(PlayerType hero) { return Profile().playerUnlock[hero] == 1; }
std::string Short(float number) { return Format("{0:0.##}", number); }
}  // namespace

void PlayerSelect::Create() {
    Singleton::Create();
    for (PlayerType hero : KindsOf<PlayerType>()) {
        Object& slot = MakeObject("ui/game/hero_slot", playerSelectSlotPanel.Raw());
        slot.SwitchOn();
        playerSelectSlots.push_back(slot.Get<HeroSlot>());
        playerSelectSlots.back()->area->click.Replace(this, [this, hero] {
            if (!isGacha) SelectPlayer(hero);
        });
    }
    goldGachaText->text = std::to_string(GoldGachaPrice);
}

void PlayerSelect::Open() {
    tempSelectPlayerType = Singletons::gameManager->selectedPlayerType;
    Singletons::uiManager->OpenPopup(*selectPlayer);
    Init();
}
void PlayerSelect::Close() {
    if (!isGacha) Singletons::uiManager->ClosePopup(*selectPlayer);
}

void PlayerSelect::Init() {
    for (PlayerType hero : KindsOf<PlayerType>()) {
        playerSelectSlots[hero]->Show(hero, HasJoined(hero));
        playerSelectSlots[hero]->Mark(hero == tempSelectPlayerType);
    }
    ShowHero();
}

void PlayerSelect::ShowHero() {
    PlayerType hero = tempSelectPlayerType;
    bool hasJoined = HasJoined(hero);
    auto& texts = *Singletons::stringManager;
    selectPlayerGoldText->text = std::to_string(Profile().Gold());
    heroImage->sprite = GetHeroSprite(hero);
    heroImage->Color(hasJoined ? Color::White : Color::Black);
    nameText->text = texts.GetString(Profile().PlayerSkinDatas()[hero].skinDatas[size_t(Profile().playerSkin[hero])].name);
    selectPlayerText->text = texts.GetString(hasJoined ? "Select" : "Unacquired");
    selectButton->interactable = hasJoined && !isGacha;
    gachaButton->interactable = !isGacha && Profile().Gold() >= GoldGachaPrice && !Callable().empty();
    if (auto player = Singletons::gameManager->playerList[hero]) {
        const PlayerData& data = player->Data();
        hpText->text = std::to_string(data.HP + data.Shield);
        attackText->text = std::to_string(data.AttackDamage);
        attackSpeedText->text = Short(1 / data.AttackDelayTime);
        moveSpeedText->text = Short(data.MoveSpeed);
    } else {
        for (auto text : {hpText, attackText, attackSpeedText, moveSpeedText}) text->text = "?";
    }
    for (int star = 0; star < levelStars->ChildCount(); ++star)
        levelStars->Child(star)->Get<Image>()->sprite = star < Profile().playerLevel[hero] ? "icon_star" : "icon_star_empty";
    ShowPieces();
}

void PlayerSelect::ShowPieces() {
    int level = Profile().playerLevel[tempSelectPlayerType], pieces = Profile().playerPiece[tempSelectPlayerType];
    bool isHighest = level >= Infomation::maxLevel;
    int needed = isHighest ? 1 : Infomation::playerMaxPiece[level];
    playerPieceSlider->maximum = float(needed);
    playerPieceSlider->Value(float(isHighest ? needed : pieces));
    playerPieceText->text = isHighest ? "Max" : std::to_string(pieces) + "/" + std::to_string(needed);
}

void PlayerSelect::SelectPlayer(PlayerType hero) {
    tempSelectPlayerType = hero;
    Init();
}

void PlayerSelect::SelectPlayer() {
    if (isGacha || !HasJoined(tempSelectPlayerType)) return;
    Singletons::gameManager->SwitchPlayer(tempSelectPlayerType);
    Close();
    Singletons::priestManager->BlessInit();
}

// The call at the fire.

List<PlayerType> PlayerSelect::Callable() const {
    List<PlayerType> heroes;
    for (PlayerType hero : KindsOf<PlayerType>()) {
        bool isReady = bool(Singletons::gameManager->playerList[hero]);  // some heroes are still on their way
        if (isReady && (!HasJoined(hero) || Profile().playerLevel[hero] < Infomation::maxLevel)) heroes.push_back(hero);
    }
    return heroes;
}

// What was paid for is his before the lights go round.
void PlayerSelect::PlayerGachaGold() {
    List<PlayerType> heroes = Callable();
    if (isGacha || Profile().Gold() < GoldGachaPrice || heroes.empty()) return;
    isGacha = true;
    Profile().Gold(Profile().Gold() - GoldGachaPrice);
    ShowHero();
    PlayerType hero = Random::Pick(heroes);
    bool isNew = !HasJoined(hero);
    isNew ? Profile().UnlockPlayer(hero) : Profile().AddPlayerPiece(hero, piecesWon);
    Run(&PlayerSelect::GetPlayerCoroutine, hero, isNew);
}

void PlayerSelect::Flash(PlayerType hero) {
    for (PlayerType other : KindsOf<PlayerType>()) playerSelectSlots[other]->Mark(other == hero);
}

// The light wanders over the roster and comes to rest. Who has joined already brings pieces instead.
Routine PlayerSelect::GetPlayerCoroutine(PlayerType hero, bool isNew) {
    for (int i = 0; i < quickFlashes + slowFlashes; ++i) {
        co_await Seconds(i < quickFlashes ? flashWait : lastFlashWait);
        Flash(Random::Pick(KindsOf<PlayerType>()));
        Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->playerGachaSFX);
    }
    co_await Seconds(revealWait);
    Singletons::soundManager->PlayOneShotSFX(isNew ? Singletons::soundManager->playerNewSFX : Singletons::soundManager->playerExpSFX);
    SelectPlayer(hero);
    co_await Seconds(endWait);
    isGacha = false;
    Init();
}

void PlayerSelect::OpenPetTutorial() { NOT_BUILT(); }
void PlayerSelect::AbyssLevelUISetting() { NOT_BUILT(); }
