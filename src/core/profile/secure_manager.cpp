#include "core/profile/secure_manager.h"

#include "engine/base/letters.h"
#include "engine/base/random.h"
#include "engine/content/data.h"
#include "engine/device/cipher.h"

namespace {
struct TextCipher {
    std::string key, iv;  // Base64
    int shift = 1;
    RECORD(key, iv, shift)
};
const TextCipher& Settings() {
    static const TextCipher settings = ReadData<TextCipher>("text_cipher");
    return settings;
}

// An odd digit moves its letters up when enciphering, an even one down; the two take turns.
char32_t Moved(char32_t letter, char32_t digit, int by) { return letter + (digit % 2 ? by : -by); }
}  // namespace

std::string SecureManager::TotalEncrypt(const std::string& text) {
    if (text.empty()) return text;
    return ToBase64(Encipher(SimpleEncrypt(text), FromBase64(Settings().key), FromBase64(Settings().iv)));
}

std::string SecureManager::TotalDecrypt(const std::string& text) {
    if (text.empty()) return text;
    return SimpleDecrypt(Decipher(FromBase64(text), FromBase64(Settings().key), FromBase64(Settings().iv)));
}

std::string SecureManager::SimpleEncrypt(const std::string& text) {
    char32_t digits[] = {char32_t('0' + Random::Range(0, 10)), char32_t('0' + Random::Range(0, 10))};
    std::u32string letters = ToLetters(text), moved(digits, 2);
    for (size_t i = 0; i < letters.size(); ++i) moved += Moved(letters[i], digits[i % 2], Settings().shift);
    return ToText(moved);
}

std::string SecureManager::SimpleDecrypt(const std::string& text) {
    std::u32string letters = ToLetters(text), plain;
    for (size_t i = 2; i < letters.size(); ++i) plain += Moved(letters[i], letters[i % 2], -Settings().shift);
    return ToText(plain);
}
