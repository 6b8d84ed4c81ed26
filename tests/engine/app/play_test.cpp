#include "engine/app/play.h"

#include <gtest/gtest.h>

#include <sstream>

#include "engine/base/log.h"

namespace {
struct Outcome {
    int code;
    std::string out, complaint;
};

Outcome PlayText(const std::string& text) {
    Log::Clear();
    Log::Quiet(true);
    std::istringstream script(text);
    testing::internal::CaptureStdout();
    testing::internal::CaptureStderr();
    int code = Play::Run(script);
    Log::Quiet(false);
    return {code, testing::internal::GetCapturedStdout(), testing::internal::GetCapturedStderr()};
}

TEST(PlayTest, AScriptPlaysAndTellsWhatStands) {
    auto played = PlayText("# a look around\nseed 3\nscene engine_show\n\nsize 300 600\nwait 0.2\ntree\n");
    EXPECT_EQ(played.code, 0) << played.complaint;
    EXPECT_NE(played.out.find("World\n  Persistent\n"), std::string::npos) << played.out;
}

TEST(PlayTest, AMistakeNamesItsLine) {
    const std::pair<const char*, const char*> mistakes[] = {// clang-format off
        {"jump", "no command jump"},       {"swipe north", "expected up, down, left or right"},
        {"wait long", "expected seconds"}, {"tap Nobody", "no active object Nobody"},
        {"key Ww", "no key Ww"},           {"seed 4", "comes too late"},
        {"expect Persistent 9", "has no text"}, {"relic Ghost", "there is Ghost"}
    };
    // clang-format on
    for (auto& [line, complaint] : mistakes) {
        auto played = PlayText(std::string("scene engine_show\nwait 0\n") + line + "\ntree\n");
        EXPECT_EQ(played.code, 1);
        EXPECT_NE(played.complaint.find(std::string("line 3, ") + line), std::string::npos) << played.complaint;
        EXPECT_NE(played.complaint.find(complaint), std::string::npos) << played.complaint;
        EXPECT_TRUE(played.out.empty()) << "it goes on after " << line;
    }
}
}  // namespace
