// Tells member functions apart, whatever their type.
#pragma once
#include <array>
#include <cstring>

class Method {
public:
    Method() = default;
    template <class M>
    explicit Method(M function) {
        static_assert(sizeof function == sizeof bytes_);
        std::memcpy(bytes_.data(), &function, sizeof bytes_);
    }
    bool operator==(const Method&) const = default;

private:
    std::array<unsigned char, 16> bytes_{};
};
