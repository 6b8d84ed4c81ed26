// Enciphers texts that are delivered with the game, so that they aren't read before they are played. Both sides share
// the settings of content/data/text_cipher.json. What the player reaches is not kept this way: see Store.
#pragma once
#include <string>

class SecureManager {
public:
    static std::string TotalEncrypt(const std::string& text);
    static std::string TotalDecrypt(const std::string& text);  // throws on what wasn't enciphered with these settings
    static std::string TotalEncrypt(int number) { return TotalEncrypt(std::to_string(number)); }
    static int TotalDecryptToInt(const std::string& text) { return std::stoi(TotalDecrypt(text)); }

    // The letters moved up or down their alphabet, as two digits in front say.
    static std::string SimpleEncrypt(const std::string& text);
    static std::string SimpleDecrypt(const std::string& text);
};
