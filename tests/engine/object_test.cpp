#include "engine/objects/object.h"

#include "engine/bare_world.h"
#include "engine/base/callbacks.h"

namespace {
std::string story;  // of all objects, in order

class Teller : public Component {
public:
    bool refuses = false;

protected:
    void Create() override { story += object().name + "C "; }
    void Enable() override {
        story += object().name + "E ";
        if (refuses) object().SwitchOff();
    }
    void Disable() override { story += object().name + "D "; }
    void Start() override { story += object().name + "S "; }
    void Update() override { story += object().name + "u "; }
};

class Listener : public Component {
public:
    Callbacks<> change;
    std::string heard;
    Ref<Listener> nobody;
    void First() {
        heard += "1";
        change.Remove(this, &Listener::First);
        change.Remove(this, &Listener::Second);
    }
    void Second() {
        heard += "2";
        (void)nobody->heard;
    }
    void Third() { heard += "3"; }
};

class ObjectTest : public BareWorld {
protected:
    void SetUp() override {
        BareWorld::SetUp();
        story.clear();
    }
    static Object& Family() {
        Object& parent = Object::Make("p", nullptr, false);
        parent.Add<Teller>();
        Object::Make("a", &parent).Add<Teller>();
        Object::Make("b", &parent).Add<Teller>();
        return parent;
    }
};
}  // namespace

TEST_F(ObjectTest, TheWholeTreeIsCreatedBeforeAnyOfItIsEnabled) {
    Object& parent = Family();
    EXPECT_EQ(story, "");
    parent.SwitchOn();
    EXPECT_EQ(story, "pC aC bC pE aE bE ");
    story.clear();
    Frame();
    EXPECT_EQ(story, "pS aS bS pu au bu ");
    story.clear();
    parent.SwitchOff();
    parent.SwitchOn();
    Frame();
    EXPECT_EQ(story, "pD aD bD pE aE bE pu au bu ");
}

TEST_F(ObjectTest, SwitchingOffInsideEnableLeavesTheRestAsleep) {
    Object& parent = Family();
    parent.Get<Teller>()->refuses = true;
    parent.SwitchOn();
    EXPECT_EQ(story, "pC aC bC pE pD ");
    EXPECT_FALSE(parent.Active());
}

TEST_F(ObjectTest, AComponentsOwnSwitchKeepsTheObjectActive) {
    auto& teller = New<Teller>("t");
    Frame();
    story.clear();
    teller.Switch(false);
    Frame();
    teller.Switch(true);
    Frame();
    EXPECT_EQ(story, "tD tE tu ");
}

TEST_F(ObjectTest, ReferencesGoEmptyAtTheEndOfTheFrame) {
    Object& parent = Family();
    parent.SwitchOn();
    Ref<Object> child = parent.Find("b");
    Ref<Teller> teller = child->Get<Teller>();
    parent.Destroy();
    EXPECT_TRUE(child && teller);
    Frame();
    EXPECT_FALSE(child || teller);
    EXPECT_THROW((void)teller->refuses, EmptyReference);
    child->SwitchOn();  // a plain object is only seen: nothing happens, and it is reported
    EXPECT_FALSE(child->Active());
    expected = Log::Errors();
    EXPECT_EQ(expected.size(), 1u);
}

TEST_F(ObjectTest, PlacesFollowParentsAndSurviveANewOne) {
    Object& parent = Object::Make("parent");
    parent.LocalPosition({10, 0});
    parent.LocalRotation(90);
    parent.Scale(2);
    Object& child = Object::Make("child", &parent);
    child.LocalPosition({1, 0});
    EXPECT_NEAR(child.Position().x, 10, 1e-5);
    EXPECT_NEAR(child.Position().y, 2, 1e-5);
    child.Parent(nullptr);
    EXPECT_NEAR(child.LocalPosition().y, 2, 1e-5);
    EXPECT_NEAR(child.LocalRotation(), 90, 1e-4);
    EXPECT_NEAR(child.Scale().x, 2, 1e-5);
    EXPECT_THROW(parent.Parent(&parent), std::invalid_argument);
}

TEST_F(ObjectTest, CallbacksRunOverACopyAndPastAnExceptionAndTheirOwner) {
    auto& listener = New<Listener>("listener");
    listener.change.Add(&listener, &Listener::First);
    listener.change.Add(&listener, &Listener::Second);
    listener.change.Add(&listener, &Listener::Third);
    listener.change();
    EXPECT_EQ(listener.heard, "123");
    listener.change();
    EXPECT_EQ(listener.heard, "1233");
    expected = Log::Errors();
    EXPECT_EQ(expected.size(), 1u);

    auto change = listener.change;
    listener.object().Destroy();
    Frame();
    change();  // its owner is gone: silence
}
