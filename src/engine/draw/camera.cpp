#include "engine/draw/camera.h"

#include <glm/common.hpp>

#include "engine/draw/screen.h"
#include "engine/draw/world_graphic.h"
#include "engine/draw/world_painter.h"

COMPONENT(Camera)

void Camera::Enable() { WorldPainter::Add(*this); }
void Camera::Disable() { WorldPainter::Remove(*this); }

Ref<Camera> Camera::Main() {
    auto& active = WorldPainter::Active<Camera>();
    return active.empty() ? nullptr : active.front();
}

// The world lies on whole pixels, so that standing things keep their distance while the camera glides.
View Camera::Sight() const {
    Vec2 middle(float(Screen::Width()) / 2, float(Screen::Height()) / 2);
    View view;
    view.cell = (float(Screen::Width()) - 2 * Screen::SideBar()) / std::max(across, 0.1f);
    view.origin = glm::round(middle - (object().Position() + offset) * view.cell);
    return view;
}

Vec2 Camera::WorldToScreen(Vec2 world) const { return Sight().ToScreen(world); }
Vec2 Camera::ScreenToWorld(Vec2 screen) const { return Sight().ToWorld(screen); }
