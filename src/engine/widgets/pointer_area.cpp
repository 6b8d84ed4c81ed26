#include "engine/widgets/pointer_area.h"

COMPONENT(PointerArea)

void PointerArea::Disable() {
    Exit();
    Release();
}

void PointerArea::Enter() {
    if (!std::exchange(inside_, true)) enter.Raise(*this);
}
void PointerArea::Exit() {
    if (std::exchange(inside_, false)) exit.Raise(*this);
}
void PointerArea::Press() {
    if (!std::exchange(pressed_, true)) press.Raise(*this);
}
void PointerArea::Release() {
    if (std::exchange(pressed_, false)) release.Raise(*this);
}
