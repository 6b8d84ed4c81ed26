#include "fixture.h"

#include "core/profile/stored.h"
#include "engine/app/application.h"
#include "engine/device/store.h"
#include "engine/draw/screen.h"
#include "engine/widgets/canvas.h"
#include "modes/tutorials/tutorials.h"
#include "services/archive/archive_members.h"

namespace {
constexpr int width = 432, height = 864;
constexpr uint64_t seed = 7;
const Time::WallTime noon = Time::WallTime(std::chrono::hours(24 * 365 * 56 + 12));

bool Has(const std::string& text, const std::string& part) { return text.find(part) != text.npos; }
}  // namespace

void GameTest::SetUp() {
    Log::Clear();
    Log::Quiet(true);
    Log::ForAuthors();
    Random::Seed(seed);
    Application::Open("");
    Tutorials::MarkAllPassed();
    Time::FixWall(noon);
    Screen::OpenHidden(width, height);
}

// Whatever a test has stored, or could have, travels in the archive or is known to stay.
void GameTest::ExpectKnownKeys() {
    static const std::set<std::string, std::less<>> known = [] {
        std::set<std::string, std::less<>> keys;
        for (std::string_view key : StayHere()) keys.emplace(key);
        for (auto& member : ArchiveMembers()) {
            if (!member.IsList()) {
                keys.emplace(member.key);
                continue;
            }
            for (auto& kind : member.kind->Entries()) keys.insert(std::string(member.key).replace(member.key.find('*'), 1, kind.name));
        }
        return keys;
    }();
    auto expectKnown = [](std::string_view key) {
        static std::set<std::string, std::less<>> told;
        if (!known.contains(key) && told.emplace(key).second)
            ADD_FAILURE() << key << " is no member of the archive, nor does it stay here: archive_members.cpp says which";
    };
    std::ranges::for_each(Store::Secure().Keys(), expectKnown);
    std::ranges::for_each(StoredKeys(), expectKnown);
}

void GameTest::TearDown() {
    ExpectKnownKeys();
    Application::Close();
    Log::Quiet(false);
    auto errors = Log::Errors();
    for (auto& part : expected_) {
        size_t matches = std::erase_if(errors, [&](auto& error) { return Has(error, part); });
        EXPECT_GT(matches, 0u) << "no error was logged with: " << part;
    }
    for (auto& error : errors) ADD_FAILURE() << error;
}

float GameTest::Until(const std::function<bool()>& holds, float limit) {
    double start = Time::Now();
    for (float frames = 0; frames < limit * 60; ++frames, Frame())  // its own clock may stand still
        if (holds()) return float(Time::Now() - start);
    return limit;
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

void GameTest::TapBlindly(const std::string& object) {
    Canvas::LayoutAll();
    Rect& box = *Find(object).CanvasRect();
    Play::Tap((box.LowerLeft() + box.UpperRight()) / 2.0f);
}
