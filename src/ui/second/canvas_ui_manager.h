// What the second interface has beside the first, whose widgets it shares: the player's account in the pause menu.
#pragma once
#include "core/singleton.h"

class CanvasUIManager : public Singleton<CanvasUIManager, Singletons::CanvasUIManager> {
public:
    void OpenGPGSPopup();  // to log in
    void CloseGPGS();
    void ConnectGPGS();
    void OpenSocialLogoutPopup();
    void CloseSocialLogoutPopup();
    void SocialLogout();

protected:
    void Create() override;
    void Update() override;

private:
    Ref<Object> GPGSButton, socialLogOutButton, GPGSPopup, socialLogOutPopup;

    FIELDS(GPGSButton, socialLogOutButton, GPGSPopup, socialLogOutPopup)
    CALLS(CanvasUIManager, OpenGPGSPopup, CloseGPGS, ConnectGPGS, OpenSocialLogoutPopup, CloseSocialLogoutPopup, SocialLogout)
};
