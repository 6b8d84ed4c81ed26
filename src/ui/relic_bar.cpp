#include "ui/relic_bar.h"

#include "core/texts/string_manager.h"
#include "engine/content/template.h"
#include "engine/time/tween.h"
#include "engine/widgets/pointer_area.h"
#include "relics/buff_debuff_manager.h"
#include "ui/icons.h"
#include "ui/ui_manager.h"

COMPONENT(RelicBar)

namespace {
constexpr float iconSize = 14, rowWidth = 58;  // art pixels; icons overlap when there are many
constexpr float swellTime = 0.5f, fadeTime = 0.3f;
constexpr float iconFrom = 0.5f, iconTo = 1, centerFrom = 1.5f, centerTo = 2, further = 0.5f;

template <NamedEnum Kind>
std::string TextOf(Kind kind) {
    return std::string(TableOf(kind).Type()) + "_" + NameOf(kind);
}
}  // namespace

void RelicBar::Enable() {
    Singletons::buffDebuffManager->RelicsChange.Add(this, &RelicBar::Refresh);
    Refresh();
}
void RelicBar::Disable() {
    if (Singletons::buffDebuffManager) Singletons::buffDebuffManager->RelicsChange.Remove(this, &RelicBar::Refresh);
}

void RelicBar::Refresh() {
    List<Icon> relics, synergies;
    for (auto& held : Singletons::buffDebuffManager->relics)
        if (held.works) relics.push_back({GetAlterSprite(held.kind), TextOf(held.kind)});
    for (auto& held : Singletons::buffDebuffManager->synergies) synergies.push_back({GetSynergySprite(held.kind), TextOf(held.kind)});
    Fill(*relicRow, relics, 1);
    Fill(*synergyRow, synergies, -1);
}

// Side 1 grows to the right, -1 to the left.
void RelicBar::Fill(Object& row, const List<Icon>& icons, int side) {
    while (row.ChildCount() < icons.Count()) MakeObject("ui/game/relic_icon", &row);
    float step = std::min(iconSize, (rowWidth - iconSize) / float(std::max(icons.Count() - 1, 1)));
    for (int i = 0; i < row.ChildCount(); ++i) {
        Object& icon = *row.Child(i);
        icon.Switch(i < icons.Count());
        if (!icon.IsOn()) continue;
        icon.LocalPosition({float(side) * (step * float(i) + iconSize / 2), 0});
        icon.Get<Image>()->sprite = icons[i].sprite;
        auto area = icon.Get<PointerArea>();
        area->enter.Replace(this, [shown = icons[i]] {
            auto& texts = *Singletons::stringManager;
            Singletons::uiManager->OpenInfoPopup(shown.sprite, texts.GetString(shown.text), texts.GetString(shown.text + "_Info"));
        });
        area->exit.Replace(this, [] { Singletons::uiManager->CloseInfoPopup(); });
    }
}

void RelicBar::Pulse(AlterType relic) { PulseIn(*relicRow, GetAlterSprite(relic)); }
void RelicBar::Pulse(SynergyType synergy) { PulseIn(*synergyRow, GetSynergySprite(synergy)); }

void RelicBar::PulseIn(Object& row, const Sprite& sprite) {
    for (auto& icon : row.Children()) {
        if (!icon->IsOn() || icon->Get<Image>()->sprite != sprite) continue;
        ShowEffect(object(), sprite, iconFrom, iconTo).Position(icon->Position());
        return;
    }
}

void RelicBar::ShowCenter(const Sprite& icon, float x) { ShowEffect(*center, icon, centerFrom, centerTo).LocalPosition({x, 0}); }

// Swells into sight, then swells on and dissolves.
Object& RelicBar::ShowEffect(Object& parent, const Sprite& sprite, float from, float to) {
    Object& shown = MakeObject("ui/game/relic_effect", &parent);
    Image& image = *shown.Get<Image>();
    image.sprite = sprite;
    image.Alpha(0);
    shown.Scale(from);
    shown.SwitchOn();
    Tweens::Fade(image, 1, swellTime).Ease(Ease::Linear);
    Tweens::Scale(shown, to, swellTime).Ease(Ease::Linear).Then(&image, [&shown, &image, to] {
        Tweens::Scale(shown, to + further, swellTime).Ease(Ease::Linear);
        Tweens::Fade(image, 0, swellTime + fadeTime).Then(&image, [&shown] { shown.Destroy(); });
    });
    return shown;
}
