// A thing of the game: a name, a tag, a layer, a place, children and components.
// Names, tags and layers carry rules, so copies keep them.
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/ref.h"
#include "engine/base/vectors.h"

class Component;
class RoutineState;
class Tween;
class Value;
class Rect;

class Object final : public Referable {
public:
    using OnlySeenOrHeard = void;

    // An object without components, under a parent or else in the active scene.
    static Object& Make(std::string name, Object* parent = nullptr, bool on = true);
    ~Object();

    std::string name, tag;
    int layer = 0;  // see Layers

    // The object's own switch, and whether it and all its parents are on.
    bool IsOn() const { return on_; }
    bool Active() const { return active_; }
    // Runs the handlers of the whole tree before it returns. Off, all routines on it and below it end.
    void Switch(bool on);
    void SwitchOn() { Switch(true); }
    void SwitchOff() { Switch(false); }

    // Gone at the end of the frame; until then it can be used, but is no longer drawn.
    void Destroy();
    bool IsDestroyed() const { return destroyed_; }
    // Survives the loading of scenes.
    void Persist();

    // Its place in the world and in its parent. Angles are in degrees, counter-clockwise.
    Vec2 Position() const;
    void Position(Vec2 position);
    Vec2 LocalPosition() const { return position_; }
    void LocalPosition(Vec2 position) { position_ = position; }
    float Rotation() const;
    void Rotation(float degrees);
    float LocalRotation() const { return rotation_; }
    void LocalRotation(float degrees) { rotation_ = degrees; }
    Vec2 Scale() const { return scale_; }
    void Scale(Vec2 scale) { scale_ = scale; }
    void Scale(float scale) { scale_ = {scale, scale}; }
    Vec2 WorldScale() const;
    Vec2 ToWorld(Vec2 local) const;
    Vec2 ToLocal(Vec2 world) const;

    Object* Parent() const { return parent_; }
    // Moves it to another parent, keeping its place in the world or else its local one.
    void Parent(Object* parent, bool keepWorldPlace = true);
    const std::vector<std::unique_ptr<Object>>& Children() const { return children_; }
    int ChildCount() const { return int(children_.size()); }
    Ref<Object> Child(int index) const;  // empty when there is none
    int SiblingIndex() const;
    void SiblingIndex(int index);
    Object& Top();  // the outermost parent

    // The nearest object below of that name; a path "Map/Enemy" narrows the search. Objects that are off count too.
    Ref<Object> Find(std::string_view path) const;
    bool IsBelow(const Object& other) const;  // or the same

    template <class T>
    T& Add();
    template <class T>
    Ref<T> Get() const;  // on this object
    template <class T>
    Ref<T> GetBelow() const;  // on this object, else the first below it
    template <class T>
    Ref<T> GetAbove() const;  // on this object, else on its nearest parent
    template <class T>
    std::vector<Ref<T>> AllBelow(bool alsoInactive = false) const;
    const std::vector<std::unique_ptr<Component>>& Components() const { return components_; }

    // Calls the operation of that name on every component that lists it in CALLS. Tells whether any did.
    bool Send(std::string_view operation, const Value& argument);
    bool Send(std::string_view operation);
    bool Send(std::string_view operation, int argument);

    // The object's box on a canvas, if it has one.
    Rect* CanvasRect() const { return rect_; }

private:
    friend class Component;
    friend class Contacts;
    friend class Blueprint;
    friend class Rect;
    friend class Scenes;
    friend class Scheduler;
    friend class Tween;
    friend class Tweens;
    friend class World;
    template <class T>
    friend T* StandIn();

    explicit Object(std::string name, Object* parent) : name(std::move(name)), parent_(parent) {}
    Component& Adopt(std::unique_ptr<Component> component);
    void Refresh();
    void MarkActive(std::vector<Ref<Object>>& changed);
    static void Wake(const std::vector<Ref<Object>>& objects);
    static void Sleep(const std::vector<Ref<Object>>& objects);
    void StopRoutines();

    Vec2 position_{0, 0}, scale_{1, 1};
    float rotation_ = 0;
    Vec2 anchor_{0, 0};  // where a canvas puts the object's origin in its parent
    Object* parent_ = nullptr;
    std::vector<std::unique_ptr<Object>> children_;
    std::vector<std::unique_ptr<Component>> components_;
    Rect* rect_ = nullptr;
    RoutineState* routines_ = nullptr;
    Tween* tweens_ = nullptr;
    int placeTweens_ = 0;  // those that move, turn or stretch it
    bool on_ = true, active_ = false, destroyed_ = false, standIn_ = false;
};

#include "engine/objects/object_lookup.h"
