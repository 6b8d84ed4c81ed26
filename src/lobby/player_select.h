// The roster at the camp fire: all heroes, the one who is looked at, the choice among those who have joined, and the
// call into the dark that brings another.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"
#include "heroes/player_type.h"
#include "lobby/hero_slot.h"

class PlayerSelect : public Singleton<PlayerSelect, Singletons::playerSelect> {
public:
    static constexpr int GoldGachaPrice = 1000, piecesWon = 4;
    bool isGacha = false;                  // a call is being answered

    void Open();
    void Close();
    void SelectPlayer(PlayerType hero);    // looks at him
    void SelectPlayer();                   // plays him, if he has joined
    void PlayerGachaGold();
    void OpenPetTutorial();
    void AbyssLevelUISetting();

protected:
    void Create() override;

private:
    void Init();
    void ShowHero();
    void ShowPieces();
    List<PlayerType> Callable() const;     // whom a call may bring
    Routine GetPlayerCoroutine(PlayerType hero, bool isNew);
    void Flash(PlayerType hero);

    PlayerType tempSelectPlayerType = PlayerType::SwordMan;
    List<Ref<HeroSlot>> playerSelectSlots; // by PlayerType

    Ref<Object> selectPlayer, playerSelectSlotPanel, levelStars;
    Ref<Image> heroImage;
    Ref<Text> nameText, selectPlayerGoldText, goldGachaText, selectPlayerText, playerPieceText, hpText, attackText,
        attackSpeedText, moveSpeedText;
    Ref<Slider> playerPieceSlider;
    Ref<Button> selectButton, gachaButton;

    FIELDS(selectPlayer, playerSelectSlotPanel, levelStars, heroImage, nameText, selectPlayerGoldText, goldGachaText,
           selectPlayerText, playerPieceText, hpText, attackText, attackSpeedText, moveSpeedText, playerPieceSlider,
           selectButton, gachaButton)
    CALLS(PlayerSelect, Close, PlayerGachaGold, Confirm)

    void Confirm() { SelectPlayer(); }
};
