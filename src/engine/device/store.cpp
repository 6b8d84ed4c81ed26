#include "engine/device/store.h"

#include <fcntl.h>
#include <unistd.h>

#include <charconv>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <limits>
#include <map>
#include <optional>
#include <stdexcept>

#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/device/cipher.h"
#include "engine/device/store_file.h"

namespace {
constexpr size_t keySize = 32;

std::string folder;
bool damaged = false;
std::unique_ptr<Store> secureStore, plainStore;

// This installation's own key, which only the owner may read. Made when there is none.
std::string InstallationKey(const std::string& path) {
    if (std::filesystem::exists(path)) {
        std::ifstream file(path, std::ios::binary);
        if (!file) throw std::runtime_error(path + " can't be read");
        std::string key{std::istreambuf_iterator<char>(file), {}};
        if (key.size() == keySize) return key;
        StoreFile::SetAside(path);
    }
    std::string key = RandomBytes(keySize);
    int file = open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL, S_IRUSR | S_IWUSR);
    bool well = file >= 0 && write(file, key.data(), key.size()) == ssize_t(key.size()) && fsync(file) == 0;
    if (file >= 0) close(file);
    if (!well) throw std::runtime_error(path + " can't be written");
    return key;
}

template <class T>
std::optional<T> Parse(const std::string& text) {
    T number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

template <class T>
T Whole(double number) {
    if (number >= double(std::numeric_limits<T>::max())) return std::numeric_limits<T>::max();
    if (number <= double(std::numeric_limits<T>::min())) return std::numeric_limits<T>::min();
    return number == number ? T(number) : T(0);
}
}  // namespace

class Store::Data {
public:
    explicit Data(bool secure) {
        if (folder.empty()) return;
        try {
            std::filesystem::create_directories(folder);
            Open(folder + (secure ? "/secure.db" : "/plain.db"), secure ? InstallationKey(folder + "/secure.key") : "");
        } catch (std::exception& reason) {
            file_.reset();
            Log::Error(std::string("what the player reaches now will be forgotten at the end: ") + reason.what());
        }
    }

    const std::string* Find(std::string_view key) const {
        auto found = values_.find(key);
        return found == values_.end() ? nullptr : &found->second;
    }
    void Write(std::string_view key, std::string value) {
        auto [entry, isNew] = values_.try_emplace(std::string(key));
        if (!isNew && entry->second == value) return;
        entry->second = std::move(value);
        Keep([&] { file_->Write(entry->first, entry->second); });
    }
    void Delete(std::string_view key) {
        auto found = values_.find(key);
        if (found == values_.end()) return;
        Keep([&] { file_->Delete(found->first); });
        values_.erase(found);
    }
    void DeleteAll() {
        values_.clear();
        Keep([&] { file_->DeleteAll(); });
    }

private:
    void Open(const std::string& path, const std::string& key) {
        if (Load(path, key)) return;
        damaged = true;
        file_.reset();
        std::string aside = StoreFile::SetAside(path);
        Log::Error(path + " was damaged: it is kept as " + aside + ", and what could be read goes into a new one");
        auto rescued = std::move(values_);
        values_.clear();
        Load(path, key);
        for (auto& [name, value] : rescued) Write(name, value);
    }
    bool Load(const std::string& path, const std::string& key) {
        file_ = std::make_unique<StoreFile>(path, key);
        return file_->Read([&](std::string name, std::string value) { values_[std::move(name)] = std::move(value); });
    }
    // A full disk must not end the run.
    template <class F>
    void Keep(F write) {
        if (!file_) return;
        try {
            write();
        } catch (std::exception& reason) {
            Log::Error(std::string("a value was not stored: ") + reason.what());
        }
    }

    std::map<std::string, std::string, std::less<>> values_;
    std::unique_ptr<StoreFile> file_;  // none in memory
};

Store::Store(bool secure) : data_(std::make_unique<Data>(secure)) {}
Store::~Store() = default;

Store& Store::Secure() {
    if (!secureStore) secureStore.reset(new Store(true));
    return *secureStore;
}
Store& Store::Plain() {
    if (!plainStore) plainStore.reset(new Store(false));
    return *plainStore;
}

void Store::OpenAt(const std::string& at) {
    Close();
    folder = at;
    Secure();
    Plain();
}
void Store::Close() {
    secureStore.reset();
    plainStore.reset();
    folder.clear();
    damaged = false;
}
bool Store::Damaged() {
    return damaged;
}

bool Store::Has(std::string_view key) const {
    return data_->Find(key);
}
std::string Store::Text(std::string_view key, std::string otherwise) const {
    auto* text = data_->Find(key);
    return text ? *text : otherwise;
}
int64_t Store::Long(std::string_view key, int64_t otherwise) const {
    auto* text = data_->Find(key);
    if (!text) return otherwise;
    if (auto number = Parse<int64_t>(*text)) return *number;
    auto number = Parse<double>(*text);
    return number ? Whole<int64_t>(*number) : otherwise;
}
int Store::Int(std::string_view key, int otherwise) const {
    return Whole<int>(double(Long(key, otherwise)));
}
float Store::Float(std::string_view key, float otherwise) const {
    auto* text = data_->Find(key);
    return text ? Parse<float>(*text).value_or(otherwise) : otherwise;
}
bool Store::Bool(std::string_view key, bool otherwise) const {
    return Float(key, otherwise) != 0;
}

void Store::Write(std::string_view key, int value) {
    Write(key, int64_t(value));
}
void Store::Write(std::string_view key, int64_t value) {
    data_->Write(key, Format("{0}", value));
}
void Store::Write(std::string_view key, float value) {
    data_->Write(key, Format("{0}", value));
}
void Store::Write(std::string_view key, bool value) {
    Write(key, int64_t(value));
}
void Store::Write(std::string_view key, const std::string& value) {
    data_->Write(key, value);
}
void Store::Delete(std::string_view key) {
    data_->Delete(key);
}
void Store::DeleteAll() {
    data_->DeleteAll();
}
