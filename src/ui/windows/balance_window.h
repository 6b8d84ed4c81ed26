// What a balance altar offers: a blessing and a curse, of which a coin picks one.
#pragma once
#include "engine/widgets/text.h"

class BalanceWindow : public Component {
public:
    void Open();
    void Close();

private:
    Ref<Object> balanceAlterPopup;
    Ref<Text> balanceAlterBlessSubScriptionText, balanceAlterCurseSubScriptionText;

    FIELDS(balanceAlterPopup, balanceAlterBlessSubScriptionText, balanceAlterCurseSubScriptionText)
    CALLS(BalanceWindow, Open, Close)
};
