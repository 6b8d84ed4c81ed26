// What the hero holds: his relics from the left, his synergies from the right. A pressed icon tells what it
// does; one that has just worked swells.
#pragma once
#include <functional>

#include "core/singleton.h"
#include "engine/base/list.h"
#include "engine/widgets/image.h"
#include "relics/alter_type.h"
#include "relics/synergy_type.h"

class RelicBar : public Component {
public:
    void Pulse(AlterType relic);                      // over its icon, if it has one
    void Pulse(AlterType relic, const Sprite& sign);  // the same with another picture
    void Pulse(SynergyType synergy);
    void ShowCenter(const Sprite& icon, float x);                     // large, over the room
    void ShowTrade(const Sprite& old, const Sprite& fresh, float x);  // one burns away, the other comes out of the fire

protected:
    void Enable() override;
    void Disable() override;
    void Update() override;

private:
    // An icon with what it stands for.
    struct Icon {
        Sprite sprite;
        std::string text;  // the id of its name
        AlterType relic = AlterType::Total;
        bool operator==(const Icon&) const = default;
    };
    void Refresh();
    void Fill(Object& row, const List<Icon>& icons, float size, const std::function<int(int)>& placeOf);
    void PulseIn(Object& row, const Sprite& icon, const Sprite& shown);
    Object& ShowEffect(Object& parent, const Sprite& sprite, float from, float to);
    void Burn(const Sprite& sprite, float x, float from, float to);

    Ref<Object> relicRow, synergyRow, center;
    bool hidesGate_ = false;

    FIELDS(relicRow, synergyRow, center)
};
