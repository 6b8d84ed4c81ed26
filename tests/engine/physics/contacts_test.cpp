#include "engine/physics/contacts.h"

#include "engine/objects/layers.h"
#include "fixture.h"

namespace {
class Feeler : public Component {
public:
    int entered = 0, left = 0;
    std::vector<Object*> met;
    bool destroysOther = false;

protected:
    void ContactEnter(Collider& other) override {
        ++entered;
        met.push_back(&other.object());
        if (destroysOther) other.object().Destroy();
    }
    void ContactExit(Collider&) override { ++left; }
};

class ContactsTest : public GameTest {
protected:
    static Feeler& Body(const char* layer, Vec2 at, Vec2 size = {1, 1}, float turned = 0, float radius = 0) {
        Object& object = Object::Make(layer, nullptr, false);
        object.layer = Layers::Named(layer);
        object.LocalPosition(at);
        object.LocalRotation(turned);
        auto& collider = object.Add<Collider>();
        collider.size = size;
        collider.radius = radius;
        Feeler& feeler = object.Add<Feeler>();
        object.SwitchOn();
        return feeler;
    }
    static void Step() { Run(0.05f); }
};

TEST_F(ContactsTest, ShapesMeetWhereTheyOverlap) {
    struct Case {
        const char* what;
        Vec2 at, size;
        float turned, radius;
        bool meets;
    };
    // Against a cell at the origin.
    const Case cases[] = {
        {"the neighbouring cell", {1, 0}, {1, 1}, 0, 0, false},
        {"a box that reaches in", {0.9f, 0}, {1, 1}, 0, 0, true},
        {"a long box beside it", {1.2f, 0}, {0.2f, 3}, 0, 0, false},
        {"the same, lying", {1.2f, 0}, {0.2f, 3}, 90, 0, true},
        {"a slanting box past the corner", {0.9f, 0.9f}, {0.4f, 0.4f}, 45, 0, false},
        {"a circle past the corner", {0.9f, 0.9f}, {1, 1}, 0, 0.5f, false},
        {"a circle at the side", {0.9f, 0}, {1, 1}, 0, 0.5f, true},
    };
    for (auto& c : cases) {
        Feeler& cell = Body("Player", {0, 0});
        Feeler& other = Body("Enemy", c.at, c.size, c.turned, c.radius);
        Step();
        EXPECT_EQ(cell.entered, c.meets) << c.what;
        EXPECT_EQ(other.entered, c.meets) << c.what;
        cell.object().Destroy();
        other.object().Destroy();
        Step();
    }
}

TEST_F(ContactsTest, EachContactIsReportedOnceHoweverItBeginsAndEnds) {
    Feeler& trap = Body("Trap", {0, 0});
    Feeler& hero = Body("Player", {3, 0});
    Step();
    EXPECT_EQ(trap.entered, 0);
    hero.object().LocalPosition({0.5f, 0});
    Step();
    Step();
    EXPECT_EQ(trap.entered, 1);
    hero.object().SwitchOff();
    EXPECT_EQ(trap.left, 1);
    hero.object().SwitchOn();
    Step();
    EXPECT_EQ(trap.entered, 2);
    hero.object().Get<Collider>()->Switch(false);
    EXPECT_EQ(trap.left, 2);
    hero.object().Get<Collider>()->Switch(true);
    Step();
    hero.object().Destroy();
    Step();
    EXPECT_EQ(trap.left, 3);
}

TEST_F(ContactsTest, LayersSayWhoMeets) {
    Feeler& shot = Body("PlayerProjectile", {0, 0});
    Body("Player", {0, 0});
    Body("Item", {0, 0});
    Step();
    EXPECT_EQ(shot.entered, 0);
    Body("AirEnemy", {0, 0});
    Body("Obstacle", {0, 0});
    Step();
    EXPECT_EQ(shot.entered, 2);
}

// Whatever else was made meanwhile: else a tween would decide which of two arrows hits first.
TEST_F(ContactsTest, HitsAreToldInTheOrderInWhichCollidersJoined) {
    Object& early = Body("PlayerProjectile", {0, 0}).object();
    Object& late = Body("PlayerProjectile", {0, 0}).object();
    Feeler& enemy = Body("Enemy", {0, 0});
    early.SwitchOff();
    early.SwitchOn();
    Step();
    EXPECT_EQ(enemy.met, std::vector({&late, &early}));
}

TEST_F(ContactsTest, AHandlerMayDestroyWhatItMeets) {
    Feeler& bomb = Body("Enemy", {0, 0});
    bomb.destroysOther = true;
    for (int i = 0; i < 3; ++i) Body("PlayerProjectile", {0, 0}).destroysOther = true;
    Step();
    EXPECT_FALSE(World::Find("PlayerProjectile"));
    EXPECT_FALSE(World::Find("Enemy"));
}
}  // namespace
