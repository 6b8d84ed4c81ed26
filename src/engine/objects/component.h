// A piece of behaviour on an object. Its handlers are called as the object lives.
#pragma once
#include "engine/content/fields.h"
#include "engine/time/routine.h"

class Collider;
class Value;

class Component : public Referable {
public:
    Component() = default;
    virtual ~Component() = default;

    Object& object() const { return *object_; }

    // The component's own switch. Off, it has no Update and no contacts; its routines go on.
    bool IsOn() const { return on_; }
    void Switch(bool on);
    // On, and on an object that is active.
    bool Active() const { return awake_; }

    // Starts a routine of this component. On an object that is off nothing starts, and the reference is empty.
    template <class C, class... P, class... A>
    RoutineRef Run(Routine (C::*routine)(P...), A&&... arguments) {
        static_assert(sizeof...(P) == sizeof...(A), "the routine takes another number of arguments");
        if (!CanRun()) return {};
        return Begin((As<C>().*routine)(std::forward<A>(arguments)...), Method(routine));
    }
    // Starts a routine that was made elsewhere, by a state or with an overloaded name.
    RoutineRef Run(Routine routine);

    // Ends every run of this routine on this component, or the one run.
    template <class C, class... P>
    void Stop(Routine (C::*routine)(P...)) {
        StopAll(Method(routine));
    }
    static void Stop(RoutineRef run);
    void StopRoutines();  // all of this component
    template <class C, class... P>
    bool IsRunning(Routine (C::*routine)(P...)) const {
        return Runs(Method(routine));
    }

    // Calls an operation that the class lists in CALLS, as content does. Tells whether it has it.
    bool Call(std::string_view operation, const Value& argument);

protected:
    virtual void Create() {}   // once in an object's life, when it is first active; parents first
    virtual void Enable() {}   // each time it becomes active, after all creations
    virtual void Disable() {}  // each time it no longer is
    virtual void Start() {}    // once, before the first Update
    virtual void Update();     // every frame
    virtual void ContactEnter(Collider& other) { (void)other; }
    virtual void ContactExit(Collider& other) { (void)other; }

private:
    friend class Object;
    friend class World;
    friend class Contacts;
    friend class Blueprint;
    template <class T>
    friend T* StandIn();

    template <class C>
    C& As() {
        if constexpr (std::is_base_of_v<C, Component>)
            return *this;
        else {
            static_assert(std::is_base_of_v<Component, C>, "not a component's routine: call it and give Run its result");
            return dynamic_cast<C&>(*this);
        }
    }
    void BecomeAwake();
    void FallAsleep();
    bool CanRun() const;
    RoutineRef Begin(Routine routine, Method method);
    void StopAll(const Method& method);
    bool Runs(const Method& method) const;

    Object* object_ = nullptr;
    uint32_t updating_ = 0;  // place in the world's list plus one
    bool on_ = true, awake_ = false, created_ = false, started_ = false, hasNoUpdate_ = false;
};
