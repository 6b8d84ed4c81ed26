// Reusable copies of one template. It grows on demand; nothing is built in advance.
#pragma once
#include "engine/base/list.h"
#include "engine/content/template.h"

class ObjectPool {
public:
    ObjectPool() = default;
    ObjectPool(Template<Object> from, Ref<Object> home) : template_(std::move(from)), home_(home) {}

    // A copy that isn't in use, still switched off: place it, set it up, then switch it on.
    Object& Take(void (*setUp)(Object&, int) = nullptr, int kind = 0);
    void Push(Object& item);    // takes it back; ignored when it lies here already
    void Forget(Object& item);  // its holder keeps it for good
    void PushAll();
    const List<Ref<Object>>& InUse() const { return inUse_; }

private:
    Template<Object> template_;
    Ref<Object> home_;
    List<Ref<Object>> idle_, inUse_;
};
