// The command `random 60` of play scripts: somebody who knows nothing presses keys and whatever can be tapped, for so many
// seconds of the game. He stops at the first error and tells what he did before; the same seed leads there again.
#include <cstdio>
#include <deque>

#include "engine/app/play.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/device/device.h"
#include "engine/objects/world.h"
#include "engine/time/clock.h"
#include "engine/widgets/canvas.h"

namespace {
constexpr size_t remembered = 12;  // deeds
constexpr float longestHold = 1.5f, longestPause = 0.5f, longestRest = 4;

struct Deed {
    float rate;            // in percent; the rates of all make 100
    std::string (*act)();  // returns the command that does the same
};

const std::vector<std::string> directions{"up", "down", "left", "right"};

void ListWidgets(Object& object, std::vector<Ref<Object>>& widgets) {
    if (!object.Active()) return;
    Rect* rect = object.CanvasRect();
    if (rect && rect->Parts().ReactsToPresses()) widgets.push_back(object);
    for (auto& child : object.Children()) ListWidgets(*child, widgets);
}

std::string TapAt(Vec2 point) {
    Play::Tap(point);
    return "tap " + std::to_string(int(point.x)) + " " + std::to_string(int(point.y));
}

std::string TapAnywhere() { return TapAt({Random::Range(0.0f, Canvas::Width), Random::Range(0.0f, Canvas::Height())}); }

std::string TapWidget() {
    std::vector<Ref<Object>> widgets;
    for (auto& canvas : Canvas::All()) ListWidgets(canvas->object(), widgets);
    if (widgets.empty()) return TapAnywhere();
    Ref<Object> widget = Random::Pick(widgets);
    std::string name = widget->name;  // it may go with the press
    Play::AwaitSight(widget);
    if (!widget) return TapAnywhere();
    return TapAt((widget->CanvasRect()->LowerLeft() + widget->CanvasRect()->UpperRight()) / 2.0f) + "   # " + name;
}

std::string Swipe() {
    const std::string& direction = Random::Pick(directions);
    Play::Swipe(direction);
    return "swipe " + direction;
}

std::string Hold() {
    const std::string& direction = Random::Pick(directions);
    float seconds = Random::Range(0.0f, longestHold);
    Play::Hold(direction, seconds);
    return "hold " + direction + " " + std::to_string(seconds);
}

std::string Escape() {
    Play::Key("Escape");
    return "key Escape";
}

std::string Rest() {
    float seconds = Random::Range(0.0f, longestRest);
    Play::Wait(seconds);
    return "wait " + std::to_string(seconds);
}

constexpr Deed deeds[] = {{55, &Swipe}, {10, &Hold}, {25, &TapWidget}, {4, &TapAnywhere}, {3, &Escape}, {3, &Rest}};

std::string DoSomething() {
    float draw = Random::Percent();
    for (auto& deed : deeds)
        if ((draw -= deed.rate) < 0) return deed.act();
    return Rest();
}

void PlayAtRandom(float seconds) {
    std::deque<std::string> done;
    for (double end = Time::Real() + double(seconds); Time::Real() < end;) {
        if (Device::IsQuitting()) {
            end -= Time::Real();  // the clock begins anew too
            Play::StartAnew();
            done.clear();
        }
        done.push_back(DoSomething());
        if (done.size() > remembered) done.pop_front();
        Play::Wait(Random::Range(0.0f, longestPause));
        if (Log::Errors().empty()) continue;
        std::fprintf(stderr, "%.1f s before the end he had done, among other things:\n", end - Time::Real());
        for (auto& deed : done) std::fprintf(stderr, "  %s\n", deed.c_str());
        return;
    }
}

const bool known = Play::Add("random SECONDS", "presses keys and whatever can be tapped",
                             [](PlayWords& words) { PlayAtRandom(words.Next<float>("seconds")); });
}  // namespace
