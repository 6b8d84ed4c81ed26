// For developers only (`./run --developer`): gives things to try out, and switches that spare a tester his time.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/input_field.h"
#include "engine/widgets/text.h"
#include "loot/item_type.h"

class DeveloperPanel : public Component {
protected:
    void Create() override;

private:
    void Fold();
    void Add(ItemType kind);     // as many as the field says; of a relic, its number
    void Flip(std::string key);  // present in the plain store: on
    void ShowSwitches();

    Ref<Object> developerTools;
    Ref<InputField> developerAmount;
    Ref<Text> developerSwitches;

    FIELDS(developerTools, developerAmount, developerSwitches)
    CALLS(DeveloperPanel, Fold, Add, Flip)
};
