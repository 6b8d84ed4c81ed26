// References that know when their object is gone.
#pragma once
#include <cstdint>
#include <cstdlib>
#include <stdexcept>
#include <type_traits>
#include <typeinfo>

// Everything that can be referred to owns a slot; the slot's count changes when the thing dies.
class Referable {
public:
    Referable() : slot_(TakeSlot()) {}
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;

    uint32_t Slot() const { return slot_; }
    static uint32_t LifeOf(uint32_t slot) { return lives_[slot]; }
    void Forget() { ++lives_[slot_]; }  // empties every reference now

protected:
    ~Referable() { DropSlot(slot_); }

private:
    static uint32_t TakeSlot();
    static void DropSlot(uint32_t slot);

    // Plain memory, so that it is still there for what dies after the end of main.
    static inline constinit uint32_t* lives_ = nullptr;
    uint32_t slot_;
};

struct EmptyReference : std::runtime_error {
    using runtime_error::runtime_error;
};
[[noreturn]] void ThrowEmpty(const std::type_info& type);

// Acts in place of something that is only seen or heard and isn't there: it takes every call and does nothing.
// A class joins in with `using OnlySeenOrHeard = void;`.
template <class T>
T* StandIn();

template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object_(object) {
        if (object) {
            slot_ = object->Slot();
            life_ = Referable::LifeOf(slot_);
        }
    }
    Ref(T& object) : Ref(&object) {}
    template <class U>
        requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
    Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Raw())) {}

    explicit operator bool() const { return object_ && Referable::LifeOf(slot_) == life_; }
    T* operator->() const {
        if (*this) [[likely]]
            return object_;
        if constexpr (requires { typename T::OnlySeenOrHeard; })
            return StandIn<T>();
        else
            ThrowEmpty(typeid(T));
    }
    T& operator*() const { return *operator->(); }
    T* Raw() const { return *this ? object_ : nullptr; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Raw() == b.Raw(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Raw() == b; }

    // For the loader, which knows an incomplete T only by its address.
    void Bind(void* object, const Referable& referable) {
        object_ = static_cast<T*>(object);
        slot_ = referable.Slot();
        life_ = Referable::LifeOf(slot_);
    }

private:
    T* object_ = nullptr;
    uint32_t slot_ = 0, life_ = 0;
};
