#include "engine/content/data.h"

#include "fixture.h"

namespace {
struct WithoutShift {
    std::string key, iv;
    RECORD(key, iv)
};
struct WithNumbers {
    int key = 0;
    RECORD(key)
};
}  // namespace

using DataTest = GameTest;

TEST_F(DataTest, WhatIsWrongInAFileIsToldUnderItsName) {
    ExpectError("data/text_cipher.json: unknown field shift");
    ReadData<WithoutShift>("text_cipher");
    try {
        ReadData<WithNumbers>("text_cipher");
        ADD_FAILURE() << "a text was taken for a number";
    } catch (std::exception& mistake) {
        EXPECT_TRUE(std::string(mistake.what()).starts_with("data/text_cipher.json: expected a whole number")) << mistake.what();
    }
}
