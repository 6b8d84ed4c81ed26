// Behind its tab: what the priest's blessing is worth to the selected hero, and the next level of each kind for the points
// that he has won in the abyss.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/button.h"
#include "engine/widgets/text.h"

class BlessPanel : public Component {
protected:
    void Update() override;

private:
    // One for each BlessType.
    List<Ref<Text>> blessTexts, blessNeedTexts;
    List<Ref<Object>> blessUpgradeMarks;  // with a mark for each level
    List<Ref<Button>> blessUpgradeButtons;
    Ref<Text> abyssPointText;

    FIELDS(blessTexts, blessNeedTexts, blessUpgradeMarks, blessUpgradeButtons, abyssPointText)
};
