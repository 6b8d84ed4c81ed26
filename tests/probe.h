// An object with one component, switched on when it is whole.
#pragma once
#include "engine/objects/object.h"

template <class T>
T& New(const char* name = "probe", Object* parent = nullptr) {
    Object& object = Object::Make(name, parent, false);
    T& component = object.Add<T>();
    object.SwitchOn();
    return component;
}
