// A hidden screen with one canvas and a finger, for tests of widgets.
#pragma once
#include "engine/widgets/canvas.h"
#include "engine/widgets/image.h"
#include "fixture.h"

class WidgetWorld : public GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        canvas = New<Canvas>("canvas").object();  // 144 by 288 units of 3 pixels
    }

    // A plain area with its lower left corner there in its parent.
    Image& Area(const char* name, Vec2 lowerLeft, Vec2 size, Object* parent = nullptr) {
        Object& object = Object::Make(name, parent ? parent : canvas.Raw(), false);
        Rect& rect = object.Add<Rect>();
        rect.anchor = rect.pivot = {0, 0};
        rect.size = size;
        object.LocalPosition(lowerLeft);
        Image& image = object.Add<Image>();
        object.SwitchOn();
        return image;
    }

    void Press(Vec2 at) {
        Input::PressPointer(Canvas::ToScreen(at));
        Frame();
    }
    void MoveTo(Vec2 at) {
        Input::MovePointer(Canvas::ToScreen(at));
        Frame();
    }
    void Release() {
        Input::ReleasePointer();
        Frame();
    }
    void Tap(Vec2 at) {
        Press(at);
        Release();
    }

    Ref<Object> canvas;
};
