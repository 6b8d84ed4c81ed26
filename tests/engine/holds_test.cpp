#include "engine/base/holds.h"

#include <gtest/gtest.h>

TEST(HoldsTest, NobodyEndsWhatAnotherHolds) {
    enum class By { Door, Flash };
    Holds<By> held;
    held.Take(By::Flash);
    held.Take(By::Flash);
    {
        auto passing = held.During(By::Door);
        held.GiveBack(By::Flash);
        EXPECT_TRUE(held.Any());
    }
    held.Take(By::Flash);
    held.GiveBack(By::Door);
    EXPECT_TRUE(held.Any());
    held.GiveBack(By::Flash);
    EXPECT_FALSE(held.Any());
}
