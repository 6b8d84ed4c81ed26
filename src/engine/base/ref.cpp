#include "engine/base/ref.h"

#include <string>

#include "engine/base/type_name.h"

namespace {
// Free slots form a chain through `next`; slot 0 is never used.
constinit uint32_t* next = nullptr;
constinit uint32_t size = 0, room = 0, firstFree = 0;
}  // namespace

uint32_t Referable::TakeSlot() {
    if (firstFree) {
        uint32_t slot = firstFree;
        firstFree = next[slot];
        return slot;
    }
    if (size + 1 >= room) {
        room = room ? room * 2 : 1024;
        lives_ = static_cast<uint32_t*>(std::realloc(lives_, room * sizeof(uint32_t)));
        next = static_cast<uint32_t*>(std::realloc(next, room * sizeof(uint32_t)));
    }
    lives_[++size] = 1;
    return size;
}

void Referable::DropSlot(uint32_t slot) {
    ++lives_[slot];
    next[slot] = firstFree;
    firstFree = slot;
}

void ThrowEmpty(const std::type_info& type) { throw EmptyReference("an empty Ref<" + TypeName(type) + "> was used"); }
