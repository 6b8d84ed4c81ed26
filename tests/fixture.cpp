#include "fixture.h"

#include "engine/app/application.h"
#include "engine/draw/screen.h"
#include "modes/tutorials/tutorials.h"

namespace {
constexpr int width = 432, height = 864;
constexpr uint64_t seed = 7;
const Time::WallTime noon = Time::WallTime(std::chrono::hours(24 * 365 * 56 + 12));

bool Has(const std::string& text, const std::string& part) {
    return text.find(part) != text.npos;
}
}  // namespace

void GameTest::SetUp() {
    Log::Clear();
    Log::Quiet(true);
    Random::Seed(seed);
    Application::Open("");
    Tutorials::MarkAllPassed();
    Time::FixWall(noon);
    Screen::OpenHidden(width, height);
}

void GameTest::TearDown() {
    Application::Close();
    Log::Quiet(false);
    auto errors = Log::Errors();
    for (auto& part : expected_) {
        size_t matches = std::erase_if(errors, [&](auto& error) { return Has(error, part); });
        EXPECT_GT(matches, 0u) << "no error was logged with: " << part;
    }
    for (auto& error : errors) ADD_FAILURE() << error;
}

void GameTest::Load(const std::string& scene) {
    Scenes::Load(scene);
    Scenes::Step();
}

Object& GameTest::Find(const std::string& name) {
    Ref<Object> object = World::Find(name);
    if (!object) throw std::runtime_error("there is no active object " + name);
    return *object;
}
