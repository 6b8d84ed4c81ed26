// Hands out everything that comes and goes during play: effects, shots, items, numbers, icons.
//
//     ShowAt(Particles::Smoke, object().Position());
#pragma once
#include <map>

#include "core/pools/object_pool.h"
#include "core/pools/pool_kinds.h"
#include "core/singleton.h"
#include "grid/box_type.h"

// Pools without kinds of their own.
NAMED_ENUM(Pooled, Item, CampFire, SummonEnemy, DamageText, Soul, VideoTape, SecondShadow)

class ObjectPoolManager : public Singleton<ObjectPoolManager, Singletons::objectPoolManager> {
public:
    // The copy stands at the place, at its own scale 1, and is switched on. With `set`, it is set up before that.
    template <NamedEnum Kind>
    Object& PopFromPool(Kind kind, Vec2 position, const std::function<void(Object&)>& set = nullptr) {
        return Pop(PoolOf(kind), position, set, SetUpFor(kind), int(kind));
    }
    template <NamedEnum Kind>
    void PushToPool(Kind kind, Object& item) {
        PoolOf(kind).Push(item);
    }
    template <NamedEnum Kind>
    void DestoryPool(Kind kind, Object& item) {  // the pool forgets it
        PoolOf(kind).Forget(item);
    }
    template <NamedEnum Kind>
    void PushAll(Kind kind) {
        PoolOf(kind).PushAll();
    }
    template <NamedEnum Kind>
    const List<Ref<Object>>& InUse(Kind kind) {
        return PoolOf(kind).InUse();
    }
    // Shots and effects, before and after each change of room.
    void PushAll();

    // A floating number over somebody.
    Object& PopFromPoolDamagetext(Vec2 position, int damage, DamageTarget target);

    // Effects that hang on somebody; their owner destroys them.
    Object& CreateAttachEffect(PlayerAttachEffect kind, Object& parent, Vec2 localPosition);

private:
    using SetUp = void (*)(Object&, int);

    template <NamedEnum Kind>
    ObjectPool& PoolOf(Kind kind) {
        return PoolOf(TableOf(kind), int(kind));
    }
    ObjectPool& PoolOf(const EnumTable& kinds, int kind);
    template <NamedEnum Kind>
    static SetUp SetUpFor(Kind) {
        return std::is_same_v<Kind, Particles> ? &SetUpParticle : nullptr;
    }
    static void SetUpParticle(Object& particle, int kind);
    Object& Pop(ObjectPool& pool, Vec2 position, const std::function<void(Object&)>& set, SetUp setUp, int kind);

    std::map<const EnumTable*, std::map<int, ObjectPool>> pools_;
};

inline Object& ShowAt(Particles effect, Vec2 place) { return Singletons::objectPoolManager->PopFromPool(effect, place); }
