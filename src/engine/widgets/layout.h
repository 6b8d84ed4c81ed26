// Places the children that are on, in order, in rows.
#pragma once
#include "engine/base/named_enum.h"
#include "engine/objects/component.h"
#include "engine/widgets/rect.h"
#include "engine/widgets/text.h"

class GridLayout : public Component {
public:
    using OnlySeenOrHeard = void;
    Vec2 cell{16, 16}, gap{1, 1}, margin{0, 0};
    int columns = 0;                   // 0: as many as fit
    Align align = Align::Left;
    void Arrange();                    // the canvas does this each frame; call it to read sizes at once

private:
    FIELDS(cell, gap, margin, columns, align)
};

// Below each other (or side by side), each as large as it is.
class StackLayout : public Component {
public:
    using OnlySeenOrHeard = void;
    bool horizontal = false;
    float gap = 1;
    Vec2 margin{0, 0};
    Align align = Align::Center;
    void Arrange();

private:
    FIELDS(horizontal, gap, margin, align)
};

// Makes the box as large as its text, picture or children.
class SizeFitter : public Component {
public:
    using OnlySeenOrHeard = void;
    bool width = false, height = true;
    Vec2 margin{0, 0};
    void Fit();

private:
    FIELDS(width, height, margin)
};

// Keeps clear of notches and rounded corners: its box is the safe part of the screen.
class SafeArea : public Component {
public:
    using OnlySeenOrHeard = void;
};
