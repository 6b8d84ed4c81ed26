#include "engine/widgets/text.h"

#include "engine/widgets/widget_world.h"

namespace {
using TextTest = WidgetWorld;

// All lines, each behind a bar.
std::string Lines(std::string_view text, int letters) {
    std::string all;
    for (auto& line : LayOutText(ReadMarkup(text, Font::Grid, {}), letters * 8, 1).lines) {
        all += "|";
        for (auto& piece : line.pieces) all += piece.text;
    }
    return all;
}
}  // namespace

TEST_F(TextTest, BreaksWhereTheLanguageAllowsIt) {
    struct Case {
        const char *text, *lines;
    };
    // Ten Latin letters wide, which is five Chinese ones.
    const Case cases[] = {
        {"a sword of light", "|a sword|of light"},  // no word is left alone where that needs no further line
        {"one  two\n\nthree", "|one  two||three"},
        {"incomprehensible", "|incomprehe|nsible"},
        {"黑暗骑士举起了剑。", "|黑暗骑士举|起了剑。"},
        {"打开面前铜门。", "|打开面前|铜门。"},
        {"所有的敌人都冻结", "|所有的敌人|都冻结"},      // few words are torn
        {"黑暗骑士来，走吧", "|黑暗骑士|来，走吧"},      // no line begins with a comma
        {"剣を持つ「勇者」だ", "|剣を持つ|「勇者」だ"},  // nor ends with an opening bracket
        {"黑暗骑士“来”了", "|黑暗骑士|“来”了"},          // or quotation mark
        {"黑暗骑士来”了", "|黑暗骑士|来”了"},
        {"剣で敵を倒した", "|剣で敵を|倒した"},         // a phrase stays whole where that leaves little empty
        {"용사가 검을 들었다", "|용사가|검을|들었다"},  // Korean keeps its words whole
        {"อัศวินยกดาบขึ้นสูง", "|อัศวินยกดา|บขึ้นสูง"},           // marks stay on their letters
    };
    for (auto& c : cases) EXPECT_EQ(Lines(c.text, 10), c.lines) << c.text;
}

TEST_F(TextTest, TagsChangeWhatTheyEncloseAndNothingElse) {
    auto layout = LayOutText(ReadMarkup("1 < 2 <b><#ff0000>r<size=200%>B</size>r</color>w</color>", 16, {}), 1000, 1);
    ASSERT_EQ(layout.lines.size(), 1u);
    auto& pieces = layout.lines[0].pieces;
    ASSERT_EQ(pieces.size(), 5u);
    EXPECT_EQ(pieces[0].text, "1 < 2 <b>");
    EXPECT_FALSE(pieces[0].color);
    EXPECT_EQ(pieces[2].text, "B");
    EXPECT_EQ(pieces[2].scale, 2);
    EXPECT_EQ(*pieces[3].color, Color::Hex(0xff0000));
    EXPECT_EQ(pieces[3].scale, 1);
    EXPECT_FALSE(pieces[4].color);
    EXPECT_EQ(layout.height, 32);
}

TEST_F(TextTest, ASizeWithoutMeasureIsHeldToTheScreens) {
    for (auto* text : {"<size=inf>B", "<size=nan>B", "<size=999999999>B"})
        EXPECT_LE(LayOutText(ReadMarkup(text, 16, {}), 1000, 1).height, 1024) << text;
}

TEST_F(TextTest, ShrinksInWholeStepsUntilItFits) {
    Image& box = Area("box", {0, 0}, {40, 12});
    Text& text = box.object().Add<Text>();
    text.size = 16;  // three times the font's grid on this screen
    text.text = "Tavrin";
    EXPECT_EQ(text.LaidOutSize(), Vec2(40, 32));
    text.fit = true;
    EXPECT_EQ(text.LineCount(), 1);
    EXPECT_NEAR(text.LaidOutSize().y, 32.0f / 3, 0.01f);
}
