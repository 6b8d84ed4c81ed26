// Everything that stands in the game, and the order of a frame.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/objects/object.h"

class World {
public:
    static void Open();
    static void Close();

    // input events, Start, physics steps with their contacts, Update, tweens, routines, animators, drawing,
    // ends of frames, destruction
    static void Frame(float seconds);
    static void Run(float seconds, float frame = 1.0f / 60);  // as many frames as it takes; for tests

    static Object& Root();            // above everything
    static Object& SceneRoot();       // of the active scene
    static Object& PersistentRoot();  // what survives the loading of scenes

    // The first active object of that name or tag, in the order of the tree.
    static Ref<Object> Find(std::string_view path);
    static std::vector<Ref<Object>> Tagged(std::string_view tag, const Object* below = nullptr);
    // The live component of that type, also before its creation handler has run.
    template <class T>
    static Ref<T> FindComponent() {
        return Root().GetBelow<T>();
    }

    // What other parts of the engine do at their place in the frame.
    static void EachFrameBegin(std::function<void()> work);  // input and widget events
    static void EachPhysicsStep(std::function<void()> work);
    static void EachFrameAnimate(std::function<void()> work);
    static void EachFrameDraw(std::function<void()> work);

private:
    friend class Component;
    friend class Object;
    friend class Scenes;
    static void SceneRoot(Object& object);
    static void Doom(Object& object);
    static void StartNew();
    static void UpdateAll();
    static void BuryDead();
    static void List(Component& component);
    static void Unlist(Component& component);
};
