// For developers: writes the time a frame takes into the upper left corner.
#pragma once
#include "engine/objects/component.h"

class ShowFPS : public Component {
public:
    std::string Label() const;

protected:
    void Enable() override;
    void Update() override;

private:
    static void Draw();
    int fFont_Size = 50;  // the larger, the smaller the letters
    float deltaTime = 0;  // smoothed

    FIELDS(fFont_Size)
};
