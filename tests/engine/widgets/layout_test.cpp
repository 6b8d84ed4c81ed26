#include "engine/widgets/layout.h"

#include "engine/widgets/widget_world.h"

namespace {
using LayoutTest = WidgetWorld;

void ExpectBox(const Rect& rect, Vec2 lowerLeft, Vec2 upperRight, const char* what) {
    EXPECT_NEAR(rect.LowerLeft().x, lowerLeft.x, 0.01f) << what;
    EXPECT_NEAR(rect.LowerLeft().y, lowerLeft.y, 0.01f) << what;
    EXPECT_NEAR(rect.UpperRight().x, upperRight.x, 0.01f) << what;
    EXPECT_NEAR(rect.UpperRight().y, upperRight.y, 0.01f) << what;
}
}  // namespace

TEST_F(LayoutTest, ABoxHangsFromItsAnchorByItsPivot) {
    struct Case {
        const char* what;
        Vec2 anchor, pivot, size, stretch, at, lowerLeft, upperRight;
    };
    // The parent lies from (20, 100) to (120, 200).
    const Case cases[] = {
        {"centred", {0.5f, 0.5f}, {0.5f, 0.5f}, {10, 20}, {0, 0}, {0, 0}, {65, 140}, {75, 160}},
        {"hangs from the top right", {1, 1}, {1, 1}, {10, 20}, {0, 0}, {-2, -3}, {108, 177}, {118, 197}},
        {"fills it but for a margin", {0.5f, 0.5f}, {0.5f, 0.5f}, {-10, -10}, {1, 1}, {0, 0}, {25, 105}, {115, 195}},
        {"a bar along the bottom", {0, 0}, {0, 0}, {0, 12}, {1, 0}, {0, 0}, {20, 100}, {120, 112}},
    };
    Object& parent = Area("parent", {20, 100}, {100, 100}).object();
    for (auto& c : cases) {
        Object& plain = Object::Make("plain", &parent);  // without a box it fills the parent's
        Object& object = Object::Make("child", &plain);
        Rect& rect = object.Add<Rect>();
        rect.anchor = c.anchor, rect.pivot = c.pivot, rect.size = c.size, rect.stretch = c.stretch;
        object.LocalPosition(c.at);
        Frame();
        ExpectBox(rect, c.lowerLeft, c.upperRight, c.what);
    }
}

TEST_F(LayoutTest, AWidgetStaysWhereItIsUnderANewParent) {
    Object& icon = Area("icon", {10, 10}, {16, 16}).object();
    icon.CanvasRect()->anchor = {1, 1};
    Frame();
    Vec2 place = icon.Position();
    icon.Parent(&Area("panel", {20, 100}, {50, 60}).object());
    Frame();
    EXPECT_EQ(icon.Position(), place);
}

TEST_F(LayoutTest, RowsSkipWhatIsOffAndMeasureAtOnce) {
    Object& list = Area("list", {0, 0}, {52, 0}).object();
    auto& grid = list.Add<GridLayout>();
    grid.cell = {16, 16}, grid.gap = {1, 2}, grid.margin = {1, 1}, grid.align = Align::Center;
    auto& fitter = list.Add<SizeFitter>();
    for (int i = 0; i < 5; ++i) Object::Make("item", &list, i != 1);
    fitter.Fit();
    EXPECT_EQ(list.CanvasRect()->FullSize(), Vec2(52, 36));
    Rect& last = Rect::Of(*list.Child(4));
    ExpectBox(last, {18, 1}, {34, 17}, "alone in the second row");
    list.Child(4)->LocalPosition({0, 5});  // stays free for tweens
    Frame();
    ExpectBox(last, {18, 6}, {34, 22}, "moved");

    Object& column = Area("column", {0, 100}, {50, 10}).object();
    auto& stack = column.Add<StackLayout>();
    stack.gap = 2;
    column.Add<SizeFitter>();
    Area("a", {0, 0}, {10, 10}, &column);
    Image& second = Area("b", {0, 0}, {20, 30}, &column);
    Frame();
    EXPECT_EQ(column.CanvasRect()->FullSize().y, 42);
    ExpectBox(*second.object().CanvasRect(), {15, 100}, {35, 130}, "below the first");

    stack.horizontal = stack.squeezes = true;
    column.CanvasRect()->size.x = 25;
    Frame();
    ExpectBox(*second.object().CanvasRect(), {5, 100}, {25, 130}, "over the first, for there is no room beside it");
}

TEST_F(LayoutTest, TheSafeAreaKeepsClearOfTheNotch) {
    Object& safe = Object::Make("safe", canvas.Raw());
    safe.Add<SafeArea>();
    SafeArea::Covered({0, 5}, {0, 20});
    Frame();
    ExpectBox(*safe.CanvasRect(), {0, 5}, {144, 268}, "below a notch");
    safe.Get<SafeArea>()->under = false;
    Frame();
    ExpectBox(*safe.CanvasRect(), {0, 0}, {144, 268}, "down to the edge");
    SafeArea::Covered({0, 0}, {0, 0});
}
