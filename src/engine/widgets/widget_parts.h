// The components that make an object a widget. They are looked up once, since layout, drawing and pointing walk over
// all widgets every frame.
#pragma once
#include <cstddef>

class Button;
class Canvas;
class CanvasGroup;
class GridLayout;
class Image;
class InputField;
class Object;
class PointerArea;
class SafeArea;
class ScrollView;
class SizeFitter;
class Slider;
class StackLayout;
class Text;
class Toggle;

struct WidgetParts {
    Canvas* canvas = nullptr;
    CanvasGroup* group = nullptr;
    Image* image = nullptr;
    Text* text = nullptr;
    Button* button = nullptr;
    Toggle* toggle = nullptr;
    Slider* slider = nullptr;
    InputField* inputField = nullptr;
    PointerArea* pointerArea = nullptr;
    ScrollView* scrollView = nullptr;
    GridLayout* grid = nullptr;
    StackLayout* stack = nullptr;
    SizeFitter* fitter = nullptr;
    SafeArea* safeArea = nullptr;

    void Update(const Object& object);  // looks again only when components were added
    bool ReactsToPresses() const { return button || toggle || slider || inputField || pointerArea; }

private:
    size_t known_ = 0;
};
