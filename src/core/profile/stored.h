// A number or switch that lies in the device's store: `Gold()` reads it, `Gold(50)` keeps it there at once and then tells
// who listens.
#pragma once
#include "engine/base/callbacks.h"
#include "engine/device/store.h"

template <class T>
class Stored {
public:
    Stored(const char* key, T otherwise, T least, T most, const Callbacks<>* change = nullptr)
        : key_(key), otherwise_(otherwise), least_(least), most_(most), value_(otherwise), change_(change) {}
    Stored(const char* key, bool otherwise) : Stored(key, otherwise, false, true) {}

    T operator()() const { return value_; }
    void operator()(T value) {
        value_ = std::clamp(value, least_, most_);
        Store::Secure().Write(key_, value_);
        if (change_) (*change_)();
    }

    // What is missing or can't be right becomes the default.
    void Load() {
        T value = otherwise_;
        if constexpr (std::is_same_v<T, bool>)
            value = Store::Secure().Bool(key_, otherwise_);
        else if constexpr (std::is_same_v<T, float>)
            value = Store::Secure().Float(key_, otherwise_);
        else
            value = Store::Secure().Int(key_, otherwise_);
        (*this)(value >= least_ && value <= most_ ? value : otherwise_);
    }

private:
    const char* key_;
    T otherwise_, least_, most_, value_;
    const Callbacks<>* change_;
};
