// Swords of ice that turn around a hero and cut whoever stands beside him, twice a second.
#pragma once
#include "engine/base/callbacks.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "engine/objects/object.h"

class IceSwords : public Component {
public:
    Callbacks<> Melted;
    void Call(int count, int damage, int seconds);      // in place of those that are there
    void CallMore(int count, int damage, int seconds);  // beside them
    void Melt();

private:
    Routine Turn(int damage, int seconds);

    List<Ref<Object>> swords;
    int turning_ = 0;  // calls that still last

    FIELDS(swords)
};
