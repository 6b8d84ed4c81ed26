// The arcade machine from near: nine games, the coins for them, and the looks of the camp that their prizes have won.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/pointer_area.h"
#include "engine/widgets/text.h"
#include "modes/arcade_mode.h"
#include "modes/arcade_skins.h"

// One of several things, of which one is chosen.
class ArcadePick : public Component {
public:
    Ref<PointerArea> area;
    void Show(const Sprite& sprite, bool isLocked);
    void Mark(bool on) { mark->Switch(on); }

private:
    Ref<Image> picture;
    Ref<Object> mark;

    FIELDS(area, picture, mark)
};

class ArcadeWindow : public Component {
public:
    void OpenArcade();
    void CloseArcade();
    void TakeVideoCoins();  // once the video was seen
    static Sprite IconOf(CampSkin kind, int skin);
    static Sprite ChosenFire();

protected:
    void Create() override;
    void Update() override;

private:
    void SelectMode(ArcadeMode mode);  // looks at it
    void SelectArcadeMode();           // plays it
    void SelectSkin(CampSkin kind, int skin);
    void ShowSkins();
    void ShowSkin(CampSkin kind, int skin);
    void OpenArcadeLobbyAdornment();
    void CloseArcadeLobbyAdornment();
    void OpenArcadeCoinPopUp();
    void CloseArcadeCoinPopUp();
    void GetArcadeCoinWithAD();
    void EnterArcadeWithSkinToken();

    int VideosLeft() const;

    int videoCoins = 2, videosADay = 0;  // 0: as many as he likes
    ArcadeMode mode_ = ArcadeMode::EnemyWave;
    Ref<Object> arcadePopupObject, arcadeCoins, arcadeLobbyAdornmentObject, arcadeCoinPopUp;
    List<Ref<ArcadePick>> arcadeModeImages, arcadeTileImages, arcadeTorchImages, arcadeCampfireImages;
    Ref<Image> arcadeModeThumnail, arcadeLobbyThumbnailImage;
    List<Ref<Object>> arcadeModeStars;
    Ref<Text> arcadeModeTitleText, arcadeModeInfoText, arcadeUnlockText, arcadeCoinText, arcadeCoinChargeTimeText, arcadeSkinTokenText,
        arcadePrizeText, arcadePrizeTokensText, arcadeCoinADGetText;  // how many videos are left today
    Ref<Button> arcadeStartButton;

    FIELDS(videoCoins, videosADay, arcadePopupObject, arcadeCoins, arcadeLobbyAdornmentObject, arcadeCoinPopUp, arcadeModeImages,
           arcadeTileImages, arcadeTorchImages, arcadeCampfireImages, arcadeModeThumnail, arcadeLobbyThumbnailImage, arcadeModeStars,
           arcadeModeTitleText, arcadeModeInfoText, arcadeUnlockText, arcadeCoinText, arcadeCoinChargeTimeText, arcadeSkinTokenText,
           arcadePrizeText, arcadePrizeTokensText, arcadeStartButton)
    OPTIONAL(arcadeCoinADGetText)
    CALLS(ArcadeWindow, OpenArcade, CloseArcade, SelectArcadeMode, OpenArcadeLobbyAdornment, CloseArcadeLobbyAdornment,
          CloseArcadeCoinPopUp, GetArcadeCoinWithAD, EnterArcadeWithSkinToken)
};
