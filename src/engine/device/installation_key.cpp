/*
 * Gives the installation its 32-byte key, held in a file and a copy beside it. InstallationKey
 * takes the first whole key it finds, makes a new one when there is none and it may write, and
 * then mends whichever place doesn't hold that key.
 */
#include "engine/device/installation_key.h"

#include <fcntl.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <iterator>
#include <stdexcept>

#include "engine/device/cipher.h"
#include "engine/device/store_file.h"

namespace {
constexpr size_t keySize = 32;

// The key signs a fixed word, which makes 64 bytes; a file cut short or altered no longer matches.
std::string WithCheck(const std::string& key) { return key + KeyedHash("check", key); }

std::string Content(const std::string& path) {
    if (!std::filesystem::exists(path)) return "";
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error(path + " can't be read");
    return {std::istreambuf_iterator<char>(file), {}};
}
// Empty when there is none, or none that is whole.
std::string KeyIn(const std::string& path) {
    std::string content = Content(path), key = content.substr(0, keySize);
    return content == WithCheck(key) ? key : "";
}

void WriteKey(const std::string& path, const std::string& key) {
    std::string content = WithCheck(key);
    // A newly created file can be read and written by its owner alone.
    int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, S_IRUSR | S_IWUSR);
    bool well = file >= 0 && write(file, content.data(), content.size()) == ssize_t(content.size()) && fsync(file) == 0;
    if (file >= 0) close(file);
    if (!well) throw std::runtime_error(path + " can't be written");
}
}  // namespace

std::string InstallationKey(const std::string& path, bool mayWrite) {
    std::string copy = path + ".copy", key = KeyIn(path);
    if (key.empty()) key = KeyIn(copy);
    if (std::string old = Content(path); key.empty() && old.size() == keySize) key = old;  // once they had no check value
    if (key.empty()) {
        // A key that can't be kept would be lost with the program, and what it enciphered with it.
        if (!mayWrite) throw std::runtime_error("there is no key at " + path);
        if (std::filesystem::exists(path)) StoreFile::SetAside(path);
        key = RandomBytes(keySize);
    }
    // The copy comes first: it is flushed before the other file is emptied for writing, so a key
    // known from there alone survives a power cut.
    for (auto& place : {copy, path})
        if (mayWrite && KeyIn(place) != key) WriteKey(place, key);
    return key;
}
