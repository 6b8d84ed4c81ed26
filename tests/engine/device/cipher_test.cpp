#include "engine/device/cipher.h"

#include <gtest/gtest.h>

namespace {
std::string FromHex(const std::string& hex) {
    std::string bytes;
    for (size_t i = 0; i < hex.size(); i += 2) bytes += char(std::stoi(hex.substr(i, 2), nullptr, 16));
    return bytes;
}
const std::string key = FromHex("603deb1015ca71be2b73aef0857d77811f352c073b6108d72d9810a30914dff4");
const std::string vector = FromHex("000102030405060708090a0b0c0d0e0f");
}  // namespace

// The first block of the published example for AES-256 in CBC mode.
TEST(CipherTest, EnciphersAsPublished) {
    std::string plain = FromHex("6bc1bee22e409f96e93d7e117393172a");
    std::string enciphered = Encipher(plain, key, vector);
    EXPECT_EQ(enciphered.substr(0, 16), FromHex("f58c4c04d6e5f1ba779eabfb5f7bfbd6"));
    EXPECT_EQ(enciphered.size(), 32u);  // a full block of padding
    EXPECT_EQ(Decipher(enciphered, key, vector), plain);
    EXPECT_EQ(Decipher(Encipher("", key, vector), key, vector), "");
}

TEST(CipherTest, RefusesWrongKeysAndDamage) {
    std::string enciphered = Encipher("gold", key, vector);
    EXPECT_THROW(Encipher("gold", "short", vector), std::runtime_error);
    EXPECT_THROW(Decipher(enciphered, key, "short"), std::runtime_error);
    EXPECT_THROW(Decipher(enciphered.substr(1), key, vector), std::runtime_error);
}

TEST(CipherTest, SealsNoticeEveryChange) {
    std::string sealed = Seal("gold 2500", key, "Gold");
    EXPECT_EQ(Unseal(sealed, key, "Gold"), "gold 2500");
    EXPECT_NE(Seal("gold 2500", key, "Gold"), sealed);
    EXPECT_THROW(Unseal(sealed, key, "Ruby"), std::runtime_error);
    EXPECT_THROW(Unseal(sealed.substr(0, 20), key, "Gold"), std::runtime_error);
    for (size_t i = 0; i < sealed.size(); ++i) {
        std::string changed = sealed;
        changed[i] ^= 1;
        EXPECT_THROW(Unseal(changed, key, "Gold"), std::runtime_error) << i;
    }
}

TEST(CipherTest, WritesAndReadsBase64) {
    for (auto [bytes, text] : {std::pair{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}}) {
        EXPECT_EQ(ToBase64(bytes), text);
        EXPECT_EQ(FromBase64(text), bytes);
    }
    for (auto wrong : {"Zg=", "Z===", "Zg==Zg==", "Zm9*", " Zm9v   ", "===="}) EXPECT_THROW(FromBase64(wrong), std::runtime_error) << wrong;
}
