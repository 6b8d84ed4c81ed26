#include "engine/app/play.h"
#include "engine/base/log.h"
#include "engine/widgets/text.h"
#include "engine/widgets/widget_world.h"

using PlayTextsTest = WidgetWorld;

TEST_F(PlayTextsTest, WhatCantBeReadIsNamed) {
    auto write = [this](const char* name, Vec2 at, Vec2 box, const char* words) -> Text& {
        Image& area = Area(name, at, box);
        area.visible = false;
        Text& text = area.object().Add<Text>();
        text.text = words;
        text.size = 16;  // three times the font's grid on this screen
        return text;
    };
    write("Fine", {0, 0}, {140, 16}, "Fine");
    write("Long", {0, 40}, {40, 16}, "two rows");
    write("Small", {0, 80}, {20, 16}, "shrinks").fit = true;
    write("Edge", {130, 120}, {40, 16}, "Edge");
    write("Below", {0, 160}, {60, 16}, "Below");
    Area("Lid", {10, 160}, {20, 16});
    write("Hidden", {0, 200}, {60, 16}, "Hidden");
    Area("Window", {0, 190}, {144, 40});

    const char* const faults[] = {"Long leaves its box", "Small is tiny", "Edge is cut off", "Below lies under canvas/Lid"};
    for (auto fault : faults) ExpectError(fault);
    Play::CheckTexts();
    EXPECT_EQ(Log::Errors().size(), std::size(faults));
}
