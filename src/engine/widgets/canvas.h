// The root of widgets: 144 units wide, one unit an art pixel; its height follows the window. Canvases of a higher order
// cover the others and are asked first about a press.
#pragma once
#include "engine/objects/component.h"
#include "engine/widgets/rect.h"

class Canvas : public Component {
public:
    using OnlySeenOrHeard = void;
    static constexpr float Width = 144, LeastHeight = 256;
    int order = 0;

    static float Height();
    static float UnitSize();                   // screen pixels a unit takes
    static Vec2 FromScreen(Vec2 screenPoint);  // pixels to canvas units from the lower left
    static Vec2 ToScreen(Vec2 canvasPoint);
    static Vec2 FromWorld(Vec2 worldPoint);         // where a place of the world lies on the canvas
    static Ref<Object> ObjectAt(Vec2 canvasPoint);  // the topmost widget that takes presses there

    static std::vector<Ref<Canvas>> All();  // those that are on, the lowest first
    static void LayoutAll();
    static void JoinFrame();  // from now on each frame points and paints; after the input has joined

protected:
    void Enable() override;
    void Disable() override;

private:
    void Layout();

    FIELDS(order)
};
