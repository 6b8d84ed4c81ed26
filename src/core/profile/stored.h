// A number or switch that lies in the device's store: `Gold()` reads it, `Gold(50)` keeps it there at once and then tells
// who listens.
#pragma once
#include <set>
#include <string_view>
#include <utility>

#include "engine/base/callbacks.h"
#include "engine/device/store.h"

// Of all that was ever made, so that a test can ask where each belongs.
inline std::set<std::string_view>& StoredKeys() {
    static std::set<std::string_view> keys;
    return keys;
}

template <class T>
class Stored {
public:
    Stored(const char* key, T otherwise, T least, T most, const Callbacks<>* change = nullptr)
        : key_(key), otherwise_(otherwise), least_(least), most_(most), change_(change) {
        StoredKeys().insert(key);
    }
    Stored(const char* key, bool otherwise) : Stored(key, otherwise, false, true) {}

    T operator()() const {
        if (std::exchange(readFrom_, Store::Renewals()) != Store::Renewals()) value_ = Read();
        return value_;
    }
    void operator()(T value) {
        value_ = std::clamp(value, least_, most_);
        readFrom_ = Store::Renewals();
        Store::Secure().Write(key_, value_);
        if (change_) (*change_)();
    }

private:
    // What is missing or can't be right becomes the default.
    T Read() const {
        T value = otherwise_;
        if constexpr (std::is_same_v<T, bool>)
            value = Store::Secure().Bool(key_, otherwise_);
        else if constexpr (std::is_same_v<T, float>)
            value = Store::Secure().Float(key_, otherwise_);
        else
            value = Store::Secure().Int(key_, otherwise_);
        return value >= least_ && value <= most_ ? value : otherwise_;
    }

    const char* key_;
    T otherwise_, least_, most_;
    mutable T value_{};
    mutable int readFrom_ = -1;  // which profile
    const Callbacks<>* change_;
};
