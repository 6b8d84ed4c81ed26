#include "ui/second/canvas_ui_manager.h"

#include "engine/device/store.h"
#include "services/channel/k7_sdk_callback.h"
#include "services/sdk_manager.h"
#include "ui/ui_manager.h"

COMPONENT(CanvasUIManager)

void CanvasUIManager::Create() {
    Store::Secure().Delete("FallTokenEvent");  // of a season that is over
}

void CanvasUIManager::Update() {
    bool isLogin = K7SDKCallback::InitCallback().IsLogin;
    GPGSButton->Switch(!isLogin);
    socialLogOutButton->Switch(isLogin);
}

void CanvasUIManager::OpenGPGSPopup() { Singletons::uiManager->OpenPopup(*GPGSPopup); }
void CanvasUIManager::CloseGPGS() { Singletons::uiManager->ClosePopup(*GPGSPopup); }
void CanvasUIManager::ConnectGPGS() {
    CloseGPGS();
    SDKManager::Instance().Login();
}

void CanvasUIManager::OpenSocialLogoutPopup() { Singletons::uiManager->OpenPopup(*socialLogOutPopup); }
void CanvasUIManager::CloseSocialLogoutPopup() { Singletons::uiManager->ClosePopup(*socialLogOutPopup); }
void CanvasUIManager::SocialLogout() {
    CloseSocialLogoutPopup();
    SDKManager::Instance().Logout();
}
