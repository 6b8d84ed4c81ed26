/*
 * Checks how the pool lends objects, takes them back and copes with ones destroyed elsewhere.
 * Returned objects are lent again, the earliest returned first.
 */
#include "core/pools/object_pool.h"

#include "engine/time/tween.h"
#include "fixture.h"

namespace {
class ObjectPoolTest : public GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        Object& home = Object::Make("home", nullptr, false);
        pool = ObjectPool("effects/particle", home);
    }
    ObjectPool pool;
};
}  // namespace

TEST_F(ObjectPoolTest, WhatComesBackIsHandedOutAgainInItsOrder) {
    Object &first = pool.Take(), &second = pool.Take();
    EXPECT_NE(&first, &second);
    pool.Push(first);
    pool.Push(second);
    // The second return must be ignored, or the third Take() would lend the first object again.
    pool.Push(first);
    EXPECT_EQ(&pool.Take(), &first);
    EXPECT_EQ(&pool.Take(), &second);
    EXPECT_NE(&pool.Take(), &first) << "returned twice, it must not have two holders";
}

TEST_F(ObjectPoolTest, WhatMovedWhenItCameBackStaysWhereItIsPutNext) {
    Object& item = pool.Take();
    Tweens::Move(item, {5, 5}, 1);
    Run(0.5f);
    // The tween is half done here; unless returning the object ends it, the rest would pull it
    // away from {1, 1}.
    pool.Push(item);
    pool.Take().Position({1, 1});
    Run(1);
    EXPECT_EQ(item.Position(), Vec2(1, 1));
}

TEST_F(ObjectPoolTest, WhatWasDestroyedElsewhereIsSkipped) {
    Object &idle = pool.Take(), &used = pool.Take();
    Ref<Object> kept = pool.Take();
    pool.Push(idle);
    idle.Destroy();
    used.Destroy();
    // Forgotten while in use, this object must not come back through PushAll() either.
    pool.Forget(*kept);
    EXPECT_NE(&pool.Take(), &idle) << "it is there until the frame ends";
    Frame();
    pool.PushAll();
    EXPECT_TRUE(pool.InUse().empty());
    EXPECT_NE(&pool.Take(), kept.Raw());
}
