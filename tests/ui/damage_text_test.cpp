#include "core/pools/object_pool_manager.h"
#include "engine/draw/camera.h"
#include "engine/draw/world_text.h"
#include "ui/interface_world.h"

namespace {
class DamageTextTest : public InterfaceTest {
protected:
    void SetUp() override {
        InterfaceTest::SetUp();
        New<Camera>("Camera");
        pools = &New<ObjectPoolManager>("Pools");
    }
    Object& Hit(DamageTarget target, float x = 0) { return pools->PopFromPoolDamagetext({x, 0}, 12, target); }
    static Color ColorOf(Object& number) { return number.GetBelow<WorldText>()->Color(); }
    Ref<ObjectPoolManager> pools;
};
}  // namespace

TEST_F(DamageTextTest, ANumberSwellsFadesAndComesBackIntoItsPool) {
    for (auto [target, swollen, height] : {std::tuple(DamageTarget::playerShield, 1.8f, 0.6f), {DamageTarget::playerBackHit, 2.5f, 1.1f}}) {
        Object& number = Hit(target);
        Color fresh = ColorOf(number);
        Run(0.25f);
        EXPECT_FLOAT_EQ(number.Scale().x, swollen);
        EXPECT_GT(number.Position().y, height);
        EXPECT_EQ(ColorOf(number), fresh);
        Run(0.35f);
        EXPECT_NEAR(ColorOf(number).a, 0.5f, 0.06f);
        Run(0.25f);
        EXPECT_EQ(ColorOf(number).a, 0);
        Run(0.2f);
        EXPECT_FALSE(number.IsOn());
        EXPECT_EQ(&Hit(target), &number) << "it is used again";
        Run(1.1f);
    }
}

TEST_F(DamageTextTest, TheColourTellsWhoWasHurt) {
    for (auto target : {DamageTarget::playerHP, DamageTarget::playerShield, DamageTarget::enemy, DamageTarget::playerBackHit})
        Hit(target, float(int(target)) * 2 - 3);
    for (const char* moment : {"numbers_0", "numbers_1", "numbers_2"}) {
        Run(0.2f);
        Show(moment);
    }
    EXPECT_EQ(pools->InUse(Pooled::DamageText).Count(), 4);
}
