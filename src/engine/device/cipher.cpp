/*
 * Enciphers, seals, hashes and encodes byte strings with OpenSSL, and turns its failures into
 * exceptions through Check. Both cipher modes run through an Aes object that serves for one text.
 * Sealed data is laid out as 12 bytes of vector, the enciphered text and 16 bytes of tag, and
 * Unseal cuts it apart by these sizes.
 */
#include "engine/device/cipher.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

#include <memory>
#include <stdexcept>

namespace {
constexpr size_t keySize = 32, blockSize = 16, sealVectorSize = 12, sealTagSize = 16;

void Check(bool well, const char* otherwise) {
    if (!well) throw std::runtime_error(otherwise);
}
auto Bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }
auto Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

// One run of AES, in either direction.
class Aes {
public:
    // The values are those that OpenSSL expects: 0 deciphers, 1 enciphers.
    enum Direction { Decrypt, Encrypt };
    Aes(const EVP_CIPHER* cipher, Direction direction, std::string_view key, std::string_view vector)
        : context_(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free) {
        // OpenSSL gets bare pointers without lengths, and would read past the end of a key or
        // vector that is too short.
        Check(key.size() == keySize, "a cipher key has 32 bytes");
        Check(vector.size() == size_t(EVP_CIPHER_get_iv_length(cipher)), "a cipher's vector has another length");
        Check(EVP_CipherInit_ex(context_.get(), cipher, nullptr, Bytes(key), Bytes(vector), direction) == 1, "the cipher can't start");
    }

    // Without an output buffer the text isn't enciphered but goes into the tag. It must come
    // before Run.
    void Label(std::string_view label) {
        int ignored = 0;
        Check(EVP_CipherUpdate(context_.get(), nullptr, &ignored, Bytes(label), int(label.size())) == 1, "the cipher refuses its label");
    }
    // For enciphering: the tag exists once Run has finished.
    std::string Tag() {
        std::string tag(sealTagSize, '\0');
        Check(EVP_CIPHER_CTX_ctrl(context_.get(), EVP_CTRL_GCM_GET_TAG, sealTagSize, tag.data()) == 1, "the cipher gives no tag");
        return tag;
    }
    // For deciphering: must come before Run, whose final step compares the tag.
    void Tag(std::string tag) {
        Check(EVP_CIPHER_CTX_ctrl(context_.get(), EVP_CTRL_GCM_SET_TAG, sealTagSize, tag.data()) == 1, "the cipher refuses its tag");
    }

    std::string Run(std::string_view text) {
        // CBC pads up to a full block: 20 bytes get a buffer of 36, of which 32 are used, 16 from
        // the update and 16 from the final step.
        std::string result(text.size() + blockSize, '\0');
        int size = 0, rest = 0;
        Check(EVP_CipherUpdate(context_.get(), Bytes(result), &size, Bytes(text), int(text.size())) == 1 &&
                  EVP_CipherFinal_ex(context_.get(), Bytes(result) + size, &rest) == 1,
              "the data is damaged or was enciphered with another key");
        result.resize(size_t(size + rest));
        return result;
    }

private:
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context_;
};
}  // namespace

std::string Encipher(std::string_view plain, std::string_view key, std::string_view vector) {
    return Aes(EVP_aes_256_cbc(), Aes::Encrypt, key, vector).Run(plain);
}
std::string Decipher(std::string_view enciphered, std::string_view key, std::string_view vector) {
    return Aes(EVP_aes_256_cbc(), Aes::Decrypt, key, vector).Run(enciphered);
}

std::string Seal(std::string_view plain, std::string_view key, std::string_view label) {
    // GCM must not meet the same vector twice under one key. The vector is no secret, so it
    // travels in front of the text.
    std::string vector = RandomBytes(sealVectorSize);
    Aes aes(EVP_aes_256_gcm(), Aes::Encrypt, key, vector);
    aes.Label(label);
    // A statement of its own: the operands of + have no fixed order, and Tag needs Run to be done.
    std::string enciphered = aes.Run(plain);
    return vector + enciphered + aes.Tag();
}
std::string Unseal(std::string_view sealed, std::string_view key, std::string_view label) {
    // The least is 28 bytes, an empty text sealed. With less, the subtraction below would wrap
    // around.
    Check(sealed.size() >= sealVectorSize + sealTagSize, "sealed data is cut off");
    size_t tag = sealed.size() - sealTagSize;
    Aes aes(EVP_aes_256_gcm(), Aes::Decrypt, key, sealed.substr(0, sealVectorSize));
    aes.Label(label);
    aes.Tag(std::string(sealed.substr(tag)));
    // Of 33 sealed bytes, the tag starts at 17 and the 5 from 12 on are the text.
    return aes.Run(sealed.substr(sealVectorSize, tag - sealVectorSize));
}

std::string KeyedHash(std::string_view text, std::string_view key) {
    std::string hash(32, '\0');
    Check(HMAC(EVP_sha256(), key.data(), int(key.size()), Bytes(text), text.size(), Bytes(hash), nullptr), "there is no hash");
    return hash;
}

std::string ToBase64(std::string_view bytes) {
    // 4 bytes make two groups of four signs, so 9 with the zero; the call returns 8.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // the library closes it with a zero
    text.resize(size_t(EVP_EncodeBlock(Bytes(text), Bytes(bytes), int(bytes.size()))));
    return text;
}
std::string FromBase64(std::string_view text) {
    // The decoder counts padding as zero bytes: "QQ==" yields 3 bytes, of which 2 are cut off
    // below. It also skips blanks at the ends, hence the separate search for them.
    size_t padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    std::string bytes(text.size() / 4 * 3, '\0');
    bool well = text.size() % 4 == 0 && text.find_first_of(" \t\r\n") == std::string_view::npos &&
                text.find('=') >= text.size() - padding &&
                EVP_DecodeBlock(Bytes(bytes), Bytes(text), int(text.size())) == int(bytes.size());
    Check(well, "this isn't Base64");
    bytes.resize(bytes.size() - padding);
    return bytes;
}

std::string RandomBytes(size_t count) {
    std::string bytes(count, '\0');
    Check(RAND_bytes(Bytes(bytes), int(count)) == 1, "the system gives no random bytes");
    return bytes;
}
