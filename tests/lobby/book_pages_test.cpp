// Whoever has a place on a page of the monster book lives in the stage of that page.
#include "core/by_kind.h"
#include "core/snake_case.h"
#include "enemies/enemy.h"
#include "engine/content/blueprint.h"
#include "fixture.h"
#include "lobby/book_sections.h"

namespace {
template <class Page>
std::vector<std::string> Commoners() {  // bosses have rooms of their own
    std::vector<std::string> names;
    for (Page kind : KindsOf<Page>())
        if (Blueprint::Exists("enemies/" + SnakeCase(NameOf(kind)))) names.push_back(NameOf(kind));
    return names;
}
}  // namespace

class BookPagesTest : public GameTest {};

TEST_F(BookPagesTest, EachCommonKindCanBeMetInItsStage) {
    const std::vector<std::string> pages[] = {// clang-format off
        {}, Commoners<Stage1_Monster>(), Commoners<Stage2_Monster>(), Commoners<Stage3_Monster>(), Commoners<Stage4_Monster>(),
        Commoners<Stage5_Monster>(), Commoners<Stage6_Monster>(), Commoners<Stage7_Monster>(), Commoners<Stage8_Monster>()};
    // clang-format on
    Ref<Object> shelf = Object::Make("shelf", nullptr, false);
    Value stages = Value::ReadFile("data/stages.json")["stages"];
    for (size_t stage = 1; stage < std::size(pages); ++stage) {
        std::set<std::string> living;
        Value pools = stages.At(stage)["mapLevelDatas"];
        for (size_t i = 0; i < pools.Size(); ++i)
            for (size_t k = 0; k < pools.At(i)["maps"].Size(); ++k) {
                Object& room = Blueprint::OfTemplate(pools.At(i)["maps"].At(k).Text()).Build(*shelf);
                for (auto& enemy : room.AllBelow<Enemy>(true)) living.insert(NameOf(enemy->enemyType));
            }
        for (auto& name : pages[stage]) EXPECT_TRUE(living.contains(name)) << name << " isn't in stage " << stage;
    }
}
