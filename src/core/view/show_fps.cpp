#include "core/view/show_fps.h"

#include "engine/base/format.h"
#include "engine/draw/painter.h"
#include "engine/draw/screen.h"

COMPONENT(ShowFPS)

namespace {
constexpr float smoothing = 0.1f;
constexpr Color green{0, 1, 0, 1};
Ref<ShowFPS> shown;
}  // namespace

void ShowFPS::Enable() {
    shown = this;
    static const bool joined = (Screen::EachCanvasDraw(&ShowFPS::Draw), true);
    (void)joined;
}

void ShowFPS::Update() { deltaTime += (Time::RealDelta() - deltaTime) * smoothing; }

std::string ShowFPS::Label() const { return Format("{0:0.0} ms *{1:0}fps", deltaTime * 1000, 1 / deltaTime); }

void ShowFPS::Draw() {
    if (!shown || !shown->Active() || shown->deltaTime <= 0) return;
    float size = 2 * float(Screen::Height()) / float(shown->fFont_Size);
    Painter::Write(shown->Label(), {0, float(Screen::Height()) - Painter::LineHeight(size)}, {size, green});
}
