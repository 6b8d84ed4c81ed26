// The templates of Object, and the stand-ins for what isn't there.
#pragma once
#include "engine/objects/component.h"
#include "engine/objects/object.h"

template <class T>
T& Object::Add() {
    // Adopt takes over ownership and hands back a Component&; the unchecked cast relies on that
    // being the very T made here.
    return static_cast<T&>(Adopt(std::make_unique<T>()));
}

template <class T>
Ref<T> Object::Get() const {
    // Components are tried in the order of the list, and one of a class derived from T counts as
    // well.
    for (auto& component : components_)
        if (auto* found = dynamic_cast<T*>(component.get())) return Ref<T>(found);
    return {};
}

template <class T>
Ref<T> Object::GetBelow() const {
    // Goes depth first: a match deep under the first child comes before one on the second child.
    // Objects that are off are searched too.
    if (auto found = Get<T>()) return found;
    for (auto& child : children_)
        if (auto found = child->GetBelow<T>()) return found;
    return {};
}

template <class T>
Ref<T> Object::GetAbove() const {
    for (auto* object = this; object; object = object->Parent())
        if (auto found = object->Get<T>()) return found;
    return {};
}

template <class T>
std::vector<Ref<T>> Object::AllBelow(bool alsoInactive) const {
    std::vector<Ref<T>> all;
    auto collect = [&](auto& self, const Object& object) -> void {
        // An object that is off hides its whole branch; if the starting object is off, the result
        // is empty.
        if (!alsoInactive && !object.Active()) return;
        for (auto& component : object.components_)
            if (auto* found = dynamic_cast<T*>(component.get())) all.push_back(Ref<T>(found));
        for (auto& child : object.children_) self(self, *child);
    };
    collect(collect, *this);
    return all;
}

void ReportStandIn(const std::type_info& type);

template <class T>
T* StandIn() {
    ReportStandIn(typeid(T));
    // Both live as long as the program; nothing draws them or runs their handlers.
    static Object* object = [] {
        auto* standIn = new Object("(missing)", nullptr);
        standIn->standIn_ = true;
        standIn->on_ = false;
        return standIn;
    }();
    if constexpr (std::is_same_v<T, Object>) {
        return object;
    } else {
        static T* component = [] {
            auto* standIn = new T;
            standIn->object_ = object;
            return standIn;
        }();
        return component;
    }
}
