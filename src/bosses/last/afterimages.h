// Fading pictures of somebody fast, left where he was, while this is switched on.
#pragma once
#include "engine/objects/component.h"

class Afterimages : public Component {
protected:
    void Update() override;

private:
    void Leave() const;

    double next_ = 0;
};
