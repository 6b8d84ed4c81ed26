#include "engine/base/format.h"

#include <gtest/gtest.h>

TEST(FormatTest, FillsPatterns) {
    struct Case {
        std::string filled, expected;
    };
    for (auto& [filled, expected] : {
             Case{Format("{0} x{1}", "Gold", 3), "Gold x3"},
             Case{Format("{1}{0}{1}", 1, std::string("-")), "-1-"},
             Case{Format("{0}:{1:00}:{2:00.##}", 0, 5, 7.5f), "0:05:07.5"},
             Case{Format("{0:00.##}", 59.999f), "60"},
             Case{Format("{0:D2}:{1:D2}", 4, 123), "04:123"},
             Case{Format("{0:D999999999}", 4), "D999999999"},
             Case{Format("{0:0.#}K", 12.0), "12K"},
             Case{Format("{0:0.#}K", 12.25), "12.3K"},
             Case{Format("{0:0.##}", 0.285f), "0.29"},
             Case{Format("{0:0.##}", -0.001f), "0"},
             Case{Format("{0:0}", -2.5f), "-3"},
             Case{Format("{0:0:0} ms *{1:0.}fps", 16.7f, 59.9f), "1:7 ms *60fps"},
             Case{Format("{0:N0} {1:N1}", 1234567, -999.95), "1,234,567 -1,000.0"},
             Case{Format("{0} {1} {2}", 0.1f, 100.0f, -0.0f), "0.1 100 0"},
             Case{Format("{0}", int64_t(9007199254740993)), "9007199254740993"},
             Case{Format("{{0}} {7} {x} {", 1), "{0} {7} {x} {"},
         })
        EXPECT_EQ(filled, expected);
}
