// Base of the managers: a scene holds one of each.
#pragma once
#include "engine/objects/world.h"

template <class T>
class Singleton : public Component {
public:
    // The live manager, also before its creation handler has run; empty when there is none.
    static Ref<T> Instance() {
        static Ref<T> instance;
        if (!instance) instance = World::FindComponent<T>();
        return instance;
    }
};
