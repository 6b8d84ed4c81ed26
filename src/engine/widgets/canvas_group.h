// Fades everything below it together, and decides whether it takes presses.
#pragma once
#include "engine/objects/component.h"
#include "engine/objects/object.h"

class CanvasGroup : public Component {
public:
    using OnlySeenOrHeard = void;
    float alpha = 1;
    bool interactable = true;    // buttons below work
    bool blocksRaycasts = true;  // presses end here; off, they go through to what lies behind

private:
    FIELDS(alpha, interactable, blocksRaycasts)
};
