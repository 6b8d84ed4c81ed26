// Paints the world as the main camera sees it: from back to front, masked, under the darkness with its lights.
#pragma once
#include <vector>

class Camera;
class Light;
class Object;
class SpriteMask;
class WorldGraphic;

class WorldPainter {
public:
    static void Paint();
    static bool IsStanding(const Object& object);  // while painting: neither it nor anything above it was destroyed

    // What is active just now, in no order. Components put themselves in and take themselves out.
    template <class T>
    static std::vector<T*>& Active() {
        static std::vector<T*> all;
        return all;
    }
    template <class T>
    static void Add(T& component) {
        Active<T>().push_back(&component);
    }
    template <class T>
    static void Remove(T& component) {
        std::erase(Active<T>(), &component);
    }
};
