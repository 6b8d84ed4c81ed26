#include "engine/sound/clip.h"

#include <cstring>
#include <fstream>
#include <optional>
#include <unordered_map>

#include "engine/app/application.h"
#include "engine/base/log.h"
#include "engine/content/value.h"

namespace {
constexpr size_t rateAt = 40;    // where an Ogg Vorbis file tells its samples a second
constexpr size_t samplesAt = 6;  // where each of its pages tells how many samples end there
constexpr std::streamoff longestPage = 65307;

template <class T>
T Number(const std::string& bytes, size_t at) {
    T number = 0;
    if (at + sizeof number <= bytes.size()) std::memcpy(&number, bytes.data() + at, sizeof number);
    return number;
}

// Read from the first and the last page, without decoding what lies between.
std::optional<float> Measure(const std::string& path) {
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    if (!file) return std::nullopt;
    std::streamoff size = file.tellg();

    auto read = [&](std::streamoff from, std::streamoff count) {
        std::string bytes(size_t(std::min(count, size - from)), '\0');
        file.seekg(from);
        file.read(bytes.data(), std::streamsize(bytes.size()));
        return bytes;
    };
    auto rate = Number<uint32_t>(read(0, rateAt + sizeof(uint32_t)), rateAt);
    std::string end = read(std::max<std::streamoff>(0, size - longestPage), longestPage);
    size_t lastPage = end.rfind("OggS");
    if (rate == 0 || lastPage == std::string::npos) {
        Log::Error(path + " is no Ogg Vorbis file");
        return std::nullopt;
    }
    return float(double(Number<int64_t>(end, lastPage + samplesAt)) / rate);
}

// Nothing when there is no such sound.
std::optional<float> LengthOf(const std::string& name) {
    static std::unordered_map<std::string, std::optional<float>> lengths;
    auto [entry, isNew] = lengths.try_emplace(name);
    if (isNew) entry->second = Measure(Clip(name).File());
    return entry->second;
}
}  // namespace

Clip::Clip(const std::string& name) : name_(name) {}
std::string Clip::File() const { return Application::ContentFolder() + "/sounds/" + name_ + ".ogg"; }
bool Clip::Exists(const std::string& name) { return LengthOf(name).has_value(); }
void Clip::Read(const Value& value) { name_ = value.Text(); }

float Clip::Length() const {
    if (name_.empty()) return 0;
    auto length = LengthOf(name_);
    if (!length) Log::Error("there is no sound " + name_);
    return length.value_or(0);
}
