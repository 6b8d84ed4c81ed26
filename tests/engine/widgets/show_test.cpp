// Everything that can be drawn, on one screen and on two kinds of phone. SHOW_TO=folder keeps the pictures.
#include "engine/draw/screen.h"
#include "engine/draw/tilemap.h"
#include "engine/widgets/canvas.h"
#include "fixture.h"

namespace {
class ShowTest : public GameTest {
protected:
    static void LayGround() {
        auto ground = World::FindComponent<Tilemap>();
        ground->Resize(9, 8);
        for (int i = 0; i < 72; ++i) ground->Put(i % 9, i / 9, i % 5 ? "stage0_floor_0" : "stage0_floor_1");
    }
    static void Keep(int width) {
        const char* folder = std::getenv("SHOW_TO");
        if (folder) Screen::Save(folder + ("/show_" + std::to_string(width) + ".png"));
    }
};
}  // namespace

TEST_F(ShowTest, DrawsWithoutAComplaint) {
    Load("engine_show");
    LayGround();
    Rect& button = *Find("Canvas/Pressed").CanvasRect();
    for (auto [width, height] : {std::pair(432, 864), std::pair(1080, 2340)}) {
        Screen::Resize(width, height);
        Frame();
        Input::PressPointer(Canvas::ToScreen((button.LowerLeft() + button.UpperRight()) / 2.0f));
        Frame();
        Screen::Draw();
        Keep(width);
        Input::ReleasePointer();
        Frame();
    }
}
