// Windows that open and close by a key: what the hero owns, what he can do, who he is. The one opened last lies on top.
// They are popups like all others, so the back key closes the topmost.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"
#include "engine/base/named_enum.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"

NAMED_ENUM(HeroWindow, Inventory, Skill, CharacterInfo)

class PopupUIManager : public Singleton<PopupUIManager, Singletons::PopupUIManager> {
public:
    void OpenPopup(HeroWindow window);
    void ClosePopup(HeroWindow window);
    void ToggleOpenClosePopup(HeroWindow window);

protected:
    void Update() override;

private:
    bool ListensToKeys() const;
    void ShowHero();

    List<Ref<Object>> _allPopupList;  // by kind
    Ref<Text> skillPassiveText, skillActiveText, characterNameText, characterLevelText;
    Ref<Image> characterImage;

    FIELDS(_allPopupList, skillPassiveText, skillActiveText, characterNameText, characterLevelText, characterImage)
    CALLS(PopupUIManager, ClosePopup)
};
