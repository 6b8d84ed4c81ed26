// A way into another room: what doors, shortcut doors, gates and abyss gates have in common.
#pragma once
#include "engine/content/template.h"
#include "grid/map.h"
#include "grid/props/rising_text.h"
#include "grid/objects/usable.h"

class Trap_Door : public Usable {
public:
    static constexpr int NoMap = -1;
    int connectMapIndex = NoMap;  // of the room behind it
    int connectMapFloor = 0;
    Template<Map> connectTemplate;  // which room that number meant when it was drawn; another stage has others
    int connectStage = 0;           // and the stage that it was drawn for
    Ref<Map> connectMap;            // once it has been built

    virtual bool IsPassable() const = 0;  // open or unlocked
    void SetBlueEye(bool isShown);        // the relic's mark of a special way

protected:
    void Refuse(const std::string& text);  // says why it stays shut

    Ref<Object> light;
    Ref<RisingText> lockText;

private:
    FIELDS(connectMapIndex, light, lockText)
};
