#pragma once
#include <string>
#include <string_view>

// AES-256 in CBC mode with PKCS7 padding. The key has 32 bytes, the vector 16. Throws on a wrong key or damaged data.
std::string Encipher(std::string_view plain, std::string_view key, std::string_view vector);
std::string Decipher(std::string_view enciphered, std::string_view key, std::string_view vector);

// AES-256 in GCM mode with a random vector each time. Throws when a single bit was changed, or on another label.
std::string Seal(std::string_view plain, std::string_view key, std::string_view label);
std::string Unseal(std::string_view sealed, std::string_view key, std::string_view label);

std::string KeyedHash(std::string_view text, std::string_view key);  // HMAC with SHA-256, 32 bytes

std::string ToBase64(std::string_view bytes);
std::string FromBase64(std::string_view text);  // throws on what isn't Base64
std::string RandomBytes(size_t count);          // fit for keys
