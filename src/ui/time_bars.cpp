#include "ui/time_bars.h"

#include "characters/player.h"
#include "engine/content/template.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "engine/widgets/rect.h"
#include "engine/widgets/slider.h"
#include "grid/grid_manager.h"
#include "run/game_manager.h"

COMPONENT(TimeBars)

namespace {
constexpr float barHeight = 8;                  // art pixels
constexpr float longTime = 30, shortTime = 10;  // seconds
const Color more = Color::Hex(0xa2ff47), some = Color::Hex(0x00afff), little = Color::Hex(0xff4e5c);
constexpr float overFloor = 0.5f;  // whoever stands there is seen through them

// Many relics and a boss's life push them down into the room.
bool LieOverFloor(Object& bars) {
    const float heads = float(Singletons::gridManager->numOfY - 1);  // of whoever stands in the uppermost row
    return bars.CanvasRect()->LowerLeft().y < Canvas::FromWorld({0, heads}).y;
}
}  // namespace

void TimeBars::Update() {
    List<float> times = Singletons::gameManager->CurPlayer()->HelpersTimes();
    std::ranges::sort(times, std::greater());
    while (object().ChildCount() < times.Count()) MakeObject("ui/game/time_bar", &object());
    for (int i = 0; i < object().ChildCount(); ++i) {
        Object& bar = *object().Child(i);
        bar.Switch(i < times.Count());
        if (!bar.IsOn()) continue;
        auto gauge = bar.GetBelow<Slider>();
        gauge->maximum = longTime;
        gauge->Value(times[i]);
        gauge->object().Child(0)->Get<Image>()->Color(times[i] > longTime ? more : times[i] > shortTime ? some : little);
    }
    object().Get<Rect>()->size.y = times.empty() ? 0 : barHeight;
    if (!times.empty()) object().Get<CanvasGroup>()->alpha = LieOverFloor(object()) ? overFloor : 1;
}
