// The table of texts, and what keeps them in the player's language.
#include "core/profile/email_sender.h"
#include "core/profile/infomation.h"
#include "core/profile/secure_manager.h"
#include "core/texts/csv_reader.h"
#include "core/texts/string_manager.h"
#include "core/texts/text_string_change.h"
#include "enemies/monster_type.h"
#include "engine/app/application.h"
#include "engine/base/letters.h"
#include "engine/device/device.h"
#include "engine/draw/pictures/font.h"
#include "engine/draw/world_text.h"
#include "engine/widgets/text.h"
#include "fixture.h"
#include "heroes/player_type.h"
#include "lobby/achieve.h"
#include "loot/inventory_item_type.h"
#include "loot/pet_type.h"
#include "relics/alter_type.h"
#include "relics/synergy_type.h"

#include <fstream>

namespace {
class TextsTest : public GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        New<Infomation>("Profile");
    }
    StringManager& Table(const std::string& text) {
        StringManager& texts = Object::Make("Texts", nullptr, false).Add<StringManager>();
        texts.ReadTable(text);
        Singletons::stringManager = &texts;
        return texts;
    }
    static auto GameTexts() {
        std::ifstream file(Application::ContentFolder() + "/texts/localisation.csv");
        return CSVReader::Read(std::string(std::istreambuf_iterator<char>(file), {}));
    }
    static void Speak(LanguageCode language) { Singletons::infomation->SelectedLanguage(int(language)); }
};
}  // namespace

TEST_F(TextsTest, CellsMayHoldAnything) {
    auto rows = CSVReader::Read("id,USA\r\n\r\n,nobody\nGreeting,\"Hello, \"\"you\"\"\ntwo\"\nShort\n");
    ASSERT_EQ(rows.Count(), 3);
    EXPECT_EQ(rows[1], List<std::string>({"Greeting", "Hello, \"you\"\ntwo"}));
    EXPECT_EQ(rows[2], List<std::string>({"Short"}));
}

TEST_F(TextsTest, AnIdIsLookedUpInTheChosenLanguage) {
    StringManager& texts = Table("id,Japan,China-Simple,Note\nHit,打撃,\"一^\\n二$三\",x\nHit2,いち,七\nHit2,に,八\n");
    Speak(LanguageCode::China);
    EXPECT_EQ(texts.GetString("Hit"), "一,\n二\n三");
    Speak(LanguageCode::Japan);
    EXPECT_EQ(texts.GetString("Hit"), "打撃");
    EXPECT_EQ(texts.GetString("Hit2"), "に") << "the later row counts";
    EXPECT_EQ(texts.GetString("Missing"), "Missing");
    ExpectError("there is no text Missing");
    EXPECT_EQ(StringManager::OfSystem("zh-Hant"), LanguageCode::Taiwan);
    EXPECT_EQ(StringManager::OfSystem("tlh"), LanguageCode::USA);
}

TEST_F(TextsTest, EncipheredTextsComeBackWhole) {
    std::string text = "id,USA\nSword,Schwert 검 🗡 меч";
    for (int i = 0; i < 8; ++i) {
        std::string hidden = SecureManager::TotalEncrypt(text);
        EXPECT_EQ(hidden.find("Sword"), hidden.npos);
        EXPECT_EQ(SecureManager::TotalDecrypt(hidden), text);
    }
    EXPECT_EQ(Table(SecureManager::TotalEncrypt(text) + "\nwhat follows is nothing").GetString("Sword", LanguageCode::USA),
              "Schwert 검 🗡 меч");
    EXPECT_EQ(SecureManager::TotalDecryptToInt(SecureManager::TotalEncrypt(-42)), -42);
}

TEST_F(TextsTest, TextsOnScreenFollowTheLanguageAtOnce) {
    Table("id,USA,Korea\nStart,Start,시작\n");
    Speak(LanguageCode::USA);
    Object& label = Object::Make("Label", nullptr, false);
    auto& onCanvas = label.Add<Text>();
    auto& inWorld = Object::Make("World", &label).Add<WorldText>();
    auto& change = label.Add<TextStringChange>();
    change.changeText = "Start";
    change.blankStr = "  ";
    label.SwitchOn();
    EXPECT_EQ(onCanvas.text, "  Start");
    Speak(LanguageCode::Korea);
    EXPECT_EQ(onCanvas.text, "  시작");
    EXPECT_EQ(inWorld.text, "  시작");
    label.SwitchOff();
    Speak(LanguageCode::USA);
    label.SwitchOn();
    EXPECT_EQ(onCanvas.text, "  Start");
}

TEST_F(TextsTest, AReportTellsWhereTheGameRan) {
    Table("id,USA\nEmailReportTitle,It's broken & sad\nEmailReportBody,{0}\\nça\n");
    Speak(LanguageCode::USA);
    EXPECT_EQ(New<EmailSender>("Mail").BugReport(), "mailto:support@example.com?subject=It%27s%20broken%20%26%20sad&body=" +
                                                        EmailSender::EscapeURL(Device::Version()) + "%0A%C3%A7a");
}

// Every id speaks all languages, and every place for a value is there in each.
TEST_F(TextsTest, TheTableIsWhole) {
    auto rows = GameTexts();
    std::set<std::string> ids;
    for (int i = 1; i < rows.Count(); ++i) {
        auto& row = rows[i];
        EXPECT_EQ(row.Count(), 1 + int(LanguageCode::Total)) << row[0];
        EXPECT_TRUE(ids.insert(row[0]).second) << row[0] << " stands there twice";
        for (int column = 1; column < row.Count(); ++column) {
            EXPECT_FALSE(row[column].empty()) << row[0] << " " << rows[0][column];
            for (const char* place : {"{0", "{1", "{2", "{3"})
                EXPECT_EQ(row[column].find(place) == row[column].npos, row[1].find(place) == row[1].npos)
                    << row[0] << " " << rows[0][column] << " " << place << "}";
        }
    }
}

TEST_F(TextsTest, EveryLetterCanBeWritten) {
    std::set<char32_t> missing;
    for (auto& row : GameTexts())
        for (auto& text : row)
            for (char32_t letter : ToLetters(text))
                if (letter >= ' ' && !Font::Has(letter)) missing.insert(letter);
    EXPECT_EQ(missing, std::set<char32_t>());
}

// A kind without its texts would show the player an id.
TEST_F(TextsTest, EveryKindIsNamedAndTold) {
    std::set<std::string> ids;
    for (auto& row : GameTexts()) ids.insert(row[0]);
    struct Family {
        const EnumTable& kinds;
        std::string before;
        std::vector<std::string> after;
    };
    const Family families[] = {
        {TableOf(AlterType{}), "AlterType_", {"", "_Info"}},
        {TableOf(SynergyType{}), "SynergyType_", {"", "_Info"}},
        {TableOf(InventoryItemType{}), "Item_", {"_Name", "_Info"}},
        {TableOf(PetType{}), "Pet_", {"", "_Info"}},
        {TableOf(Achieve{}), "Achieve_", {"_Name", "_Info"}},
        {TableOf(MonsterType{}), "", {""}},
        {TableOf(PlayerType{}), "", {"", "_Subtitle", "_Passive", "_Active", "_Level1Info", "_Level5Info", "_UltimateA", "_UltimateB"}},
    };
    for (auto& [kinds, before, after] : families)
        for (auto& kind : kinds.Entries())
            for (auto& end : after)
                if (kind.name != "Total") EXPECT_TRUE(ids.contains(before + std::string(kind.name) + end)) << kind.name << end;
}
