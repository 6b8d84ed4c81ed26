// Everything in content/ can be built: a template with a misspelt field, type or picture is found here, not by a player.
#include <filesystem>

#include "engine/app/application.h"
#include "engine/content/blueprint.h"
#include "engine/content/value.h"
#include "fixture.h"

namespace fs = std::filesystem;

namespace {
std::vector<std::string> FilesOf(const std::string& folder) {
    std::vector<std::string> names;
    fs::path content = Application::ContentFolder();
    for (auto& entry : fs::recursive_directory_iterator(content / folder)) {
        if (entry.path().extension() == ".json") names.push_back(entry.path().lexically_relative(content).replace_extension().generic_string());
    }
    return names;
}
}  // namespace

struct ContentTest : GameTest {
    void SetUp() override {
        GameTest::SetUp();
        Blueprint::ForgetAll();
    }
};

TEST_F(ContentTest, EveryTemplateCanBeBuilt) {
    Object& shelf = Object::Make("shelf", nullptr, false);
    auto templates = FilesOf("objects");
    EXPECT_FALSE(templates.empty());
    for (auto& name : templates) {
        SCOPED_TRACE(name);
        EXPECT_NO_THROW(Blueprint::OfTemplate(name).Build(shelf));
    }
    EXPECT_EQ(Blueprint::Problems(), std::vector<std::string>());
}

TEST_F(ContentTest, EverySceneIsWholeWithAllItsReferences) {
    Object& shelf = Object::Make("shelf", nullptr, false);
    for (int i = 0; i < Scenes::Count(); ++i) Blueprint::OfScene(Scenes::NameAt(i)).Build(shelf);
    EXPECT_EQ(Blueprint::Problems(), std::vector<std::string>());
    EXPECT_EQ(Blueprint::Unbound(), std::vector<std::string>());
}

TEST_F(ContentTest, LoadingASceneAgainAndAgainLeavesNothingBehind) {
    auto objects = [] {
        int count = 0;
        std::vector<Object*> open{&World::Root()};
        while (!open.empty()) {
            Object* object = open.back();
            open.pop_back();
            ++count;
            for (auto& child : object->Children()) open.push_back(&*child);
        }
        return count;
    };
    Load("Game");
    Load("Game");
    Run(0.1f);
    int before = objects();
    for (int i = 0; i < 100; ++i) {
        Load("Game");
        Run(0.1f);
    }
    EXPECT_EQ(objects(), before);
}
