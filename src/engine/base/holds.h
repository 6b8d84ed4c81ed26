// What lasts while anybody needs it: each takes a hold under a name of his own and gives back only that, so nobody ends
// what another has begun. Taking one twice counts once, and giving back what isn't held does nothing.
#pragma once
#include <cstdint>

#include "engine/base/finally.h"

template <class Name>
class Holds {
public:
    void Take(Name name) { held_ |= Bit(name); }
    void GiveBack(Name name) { held_ &= ~Bit(name); }
    void GiveBackAll() { held_ = 0; }
    bool Has(Name name) const { return held_ & Bit(name); }
    bool Any() const { return held_ != 0; }

    // Held until the scope or routine that keeps the result ends. Whatever has this must live as long.
    auto During(Name name) {
        Take(name);
        return Finally([this, name] { GiveBack(name); });
    }

private:
    static uint32_t Bit(Name name) { return 1u << unsigned(name); }
    uint32_t held_ = 0;
};
