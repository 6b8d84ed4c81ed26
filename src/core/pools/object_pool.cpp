#include "core/pools/object_pool.h"

#include "engine/time/tween.h"

Object& ObjectPool::Take(void (*setUp)(Object&, int), int kind) {
    Ref<Object> item;
    auto isGone = [&] { return !item || item->IsDestroyed(); };
    while (!idle_.empty() && isGone()) {  // some may have been destroyed elsewhere
        item = idle_.front();
        idle_.erase(idle_.begin());
    }
    if (isGone()) {
        item = MakeObject(template_.Name(), home_.Raw());
        if (setUp) setUp(*item, kind);
    }
    inUse_.push_back(item);
    return *item;
}

void ObjectPool::Push(Object& item) {
    if (idle_.Contains(Ref<Object>(item))) return;
    inUse_.Remove(Ref<Object>(item));
    item.SwitchOff();
    Tweens::Kill(item);  // or it would drag the next one along
    item.Parent(home_.Raw());
    idle_.push_back(Ref<Object>(item));
}

void ObjectPool::Forget(Object& item) { inUse_.Remove(Ref<Object>(item)); }

void ObjectPool::PushAll() {
    for (auto& item : List<Ref<Object>>(inUse_))
        if (item) Push(*item);
    inUse_.clear();
}
