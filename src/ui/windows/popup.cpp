#include "ui/windows/popup.h"

#include "engine/base/list.h"

COMPONENT(Popup)

namespace {
List<Ref<Popup>> opened;
}

Ref<Popup> Popup::Top() {
    std::erase(opened, nullptr);
    return opened.empty() ? Ref<Popup>() : opened.back();
}

void Popup::Enable() {
    opened.push_back(this);
}
void Popup::Disable() {
    opened.Remove(this);
}
