#include "relics/buff_data.h"

#include "engine/content/data.h"

TEST(BuffDataTest, TheFileNamesEveryStrength) {
    Value file = Value::ReadFile("data/buff_data.json");
    BuffData data = ReadData<BuffData>("buff_data");
    size_t count = 0;
    data.VisitFields([&](std::string_view name, auto&) {
        ++count;
        EXPECT_TRUE(file.Has(name)) << name;
    });
    EXPECT_EQ(file.Size(), count);
    EXPECT_EQ(data.JavelinSpearDamageRate.Count(), 3);
    EXPECT_EQ(data.JavelinBombSpearDamageRate.Count(), 3);
}
