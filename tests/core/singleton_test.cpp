/*
 * Checks two kinds of single instance. Keeper is made by its owner and found while it lives; Bus
 * is made at the first request and stays until it is released.
 */
#include "core/singleton.h"

#include "core/global_object.h"
#include "engine/bare_world.h"

namespace {
class Keeper : public Singleton<Keeper> {
public:
    bool first = false;

protected:
    // Runs at SwitchOn(). The first keeper moves under the persistent root and gets true; a later
    // one has its object destroyed and gets false.
    void Create() override { first = PersistOrLeave(); }
};

class Bus : public GlobalObject<Bus> {
public:
    int inits = 0;

protected:
    void Init() override { ++inits; }
};

using SingletonTest = BareWorld;
}  // namespace

TEST_F(SingletonTest, FindsTheLiveOne) {
    EXPECT_FALSE(Keeper::Instance());
    Object& object = Object::Make("keeper", nullptr, false);
    Keeper& keeper = object.Add<Keeper>();
    EXPECT_EQ(Keeper::Instance(), &keeper);  // before its creation
    object.Destroy();
    // The destroyed object is gone only after a frame.
    World::Frame(0.1f);
    EXPECT_FALSE(Keeper::Instance());
}

TEST_F(SingletonTest, OnlyTheFirstPersists) {
    Object& old = Object::Make("old", nullptr, false);
    Keeper& keeper = old.Add<Keeper>();
    old.SwitchOn();
    Object& copy = Object::Make("copy", nullptr, false);
    Keeper& second = copy.Add<Keeper>();
    copy.SwitchOn();
    EXPECT_TRUE(keeper.first);
    EXPECT_FALSE(second.first);
    EXPECT_TRUE(copy.IsDestroyed());
    EXPECT_EQ(old.Parent(), &World::PersistentRoot());
    EXPECT_EQ(Keeper::Instance(), &keeper);
}

TEST_F(SingletonTest, AGlobalObjectIsMadeOnceUntilItsRelease) {
    Bus& bus = Bus::Instance();
    bus.inits += 10;
    // One Init() plus 10 gives 11, so it is still the same object; after a release the count
    // starts at 1 again.
    EXPECT_EQ(Bus::Instance().inits, 11);
    bus.Release();
    EXPECT_EQ(Bus::Instance().inits, 1);
    GlobalObjectManager::Release();
    EXPECT_EQ(Bus::Instance().inits, 1);
    // Leaves no Bus behind for other tests.
    GlobalObjectManager::Release();
}
