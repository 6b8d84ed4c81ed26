#include "run/screen_shot.h"

#include <ctime>
#include <filesystem>
#include <glm/common.hpp>

#include "characters/player.h"
#include "core/alram.h"
#include "core/my_math.h"
#include "core/pools/object_pool_manager.h"
#include "core/texts/string_manager.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/content/data.h"
#include "engine/device/device.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/draw/world_text.h"
#include "run/game_manager.h"

COMPONENT(ScreenShot)

namespace {
constexpr float partOfWidth = 0.7f;
constexpr float shownRows = 2.4f;          // cells: the paper shows no more of its height
constexpr float middleOfGreat = 0.5f;      // above the cell of a boss

struct Addresses {
    std::string share, storePage;
    RECORD(share, storePage)
};
const Addresses& Links() {
    static const auto links = Data<Addresses>::Named("links");
    return *links;
}

std::string FileName() {
    const std::time_t now = std::chrono::system_clock::to_time_t(Time::Wall());
    char name[40];
    std::strftime(name, sizeof name, "Tavrin %Y-%m-%d %H.%M.%S.png", std::localtime(&now));
    return name;
}
}  // namespace

Routine ScreenShot::TakeScreenShot(float delay) {
    return TakeScreenShotWith(Singletons::gameManager->CurPlayer()->object(), delay);
}

Routine ScreenShot::TakeScreenShotWith(Ref<Object> other, float delay) {
    const Vec2 place = other->Position() + Vec2(0, other == Singletons::gameManager->CurPlayer()->object() ? 0 : middleOfGreat);
    if (delay > 0) co_await Seconds(delay);
    if (!Screen::IsOpen()) co_return;
    const Vec2 screen(Screen::Width(), Screen::Height());
    const float width = screen.x - 2 * Screen::SideBar();
    const float side = std::min(std::round(width * partOfWidth), screen.y);
    auto toScreen = [](Vec2 world) { return Camera::Main()->WorldToScreen(world); };
    const Vec2 hero = toScreen(Singletons::gameManager->CurPlayer()->object().Position());
    const float cell = toScreen({1, 0}).x - toScreen({0, 0}).x;
    const Vec2 away(side / 2 - cell, (shownRows - 1) / 2 * cell);
    const Vec2 middle = glm::clamp(toScreen(place), hero - away, hero + away);
    const Vec2 corner = glm::clamp(middle - side / 2, Vec2(Screen::SideBar(), 0), Vec2(Screen::SideBar() + width, screen.y) - side);
    // Numbers would hide the faces.
    auto& numbers = Singletons::objectPoolManager->InUse(Pooled::DamageText);
    List<std::string> told;
    for (auto& number : numbers) told.push_back(std::exchange(number->GetBelow<WorldText>()->text, ""));
    Screen::CaptureWorld("screen_shot", corner, {side, side});
    for (int i = 0; i < told.Count(); ++i) numbers[i]->GetBelow<WorldText>()->text = told[i];
    screenShot = "screen_shot";
}

void ScreenShot::TakeSSAndShare() {
    auto& texts = *Singletons::stringManager;
    const std::string folder = Device::PictureFolder() + "/", name = FileName(), file = folder + name;
    const std::string& link = Links().share;
    Device::Clipboard(texts.GetString("ShareText") + (link.empty() ? "" : "\n\n" + link));
    Guarded(this, "keeping a picture", [&] { Screen::Save(file); });
    Singletons::alram->Open(std::filesystem::exists(file) ? Format(texts.GetString("ShareDone"), Device::ShortPath(folder) + "\n" + name) : texts.GetString("ShareFailed"));
}

bool ScreenShot::HasStorePage() { return !Links().storePage.empty(); }
void ScreenShot::ShareScreenShot() { Device::Open(Links().storePage); }
