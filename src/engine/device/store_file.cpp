#include "engine/device/store_file.h"

#include <sqlite3.h>

#include <filesystem>
#include <stdexcept>

#include "engine/base/one_of.h"
#include "engine/device/cipher.h"

namespace {
constexpr int busyMilliseconds = 2000;  // how long to wait for another program that uses the file
constexpr char nameEnd = '\0';          // stands between name and value in what is sealed

bool IsDamage(int code) {
    return IsOneOf(code & 0xff, SQLITE_CORRUPT, SQLITE_NOTADB);
}
}  // namespace

// One statement with its values.
class StoreFile::Query {
public:
    Query(StoreFile& file, const char* text) : file_(file) {
        Check(sqlite3_prepare_v2(file.database_, text, -1, &statement_, nullptr));
    }
    ~Query() { sqlite3_finalize(statement_); }
    Query(const Query&) = delete;

    Query& With(const std::string& value) {
        Check(sqlite3_bind_blob64(statement_, ++bound_, value.data(), value.size(), SQLITE_TRANSIENT));
        return *this;
    }
    bool Next() {
        int code = sqlite3_step(statement_);
        if (code != SQLITE_DONE) Check(code == SQLITE_ROW ? SQLITE_OK : code);
        return code == SQLITE_ROW;
    }
    void Run() {
        while (Next()) {
        }
    }
    std::string Column(int index) const {
        auto* bytes = static_cast<const char*>(sqlite3_column_blob(statement_, index));
        return bytes ? std::string(bytes, size_t(sqlite3_column_bytes(statement_, index))) : "";
    }

private:
    void Check(int code) {
        if (code == SQLITE_OK) return;
        if (IsDamage(code)) file_.damaged_ = true;
        throw std::runtime_error(std::string("the store: ") + sqlite3_errmsg(file_.database_));
    }

    StoreFile& file_;
    sqlite3_stmt* statement_ = nullptr;
    int bound_ = 0;
};

StoreFile::StoreFile(const std::string& path, const std::string& key) {
    if (!key.empty()) {
        nameKey_ = KeyedHash("names", key);
        valueKey_ = KeyedHash("values", key);
    }
    if (sqlite3_open(path.c_str(), &database_) != SQLITE_OK) {
        std::string reason = sqlite3_errmsg(database_);
        sqlite3_close(database_);
        throw std::runtime_error(path + ": " + reason);
    }
    sqlite3_busy_timeout(database_, busyMilliseconds);
}
StoreFile::~StoreFile() {
    sqlite3_close(database_);
}

bool StoreFile::Read(const std::function<void(std::string, std::string)>& found) {
    try {
        Query(*this, "PRAGMA journal_mode = WAL").Run();
        Query(*this, "PRAGMA synchronous = NORMAL").Run();
        Query(*this, "CREATE TABLE IF NOT EXISTS stored (id BLOB PRIMARY KEY, value BLOB) WITHOUT ROWID").Run();
        Query check(*this, "PRAGMA quick_check(1)");
        if (check.Next() && check.Column(0) != "ok") damaged_ = true;

        Query all(*this, "SELECT id, value FROM stored");
        while (all.Next()) {
            std::string id = all.Column(0), value = all.Column(1);
            if (valueKey_.empty()) {
                found(std::move(id), std::move(value));
                continue;
            }
            try {
                std::string entry = Unseal(value, valueKey_, id);
                size_t end = entry.find(nameEnd);
                found(entry.substr(0, end), entry.substr(end + 1));
            } catch (std::runtime_error&) {
                damaged_ = true;
            }
        }
    } catch (std::runtime_error&) {
        if (!damaged_) throw;
    }
    return !damaged_;
}

void StoreFile::Write(const std::string& name, const std::string& value) {
    std::string id = IdOf(name);
    Query(*this, "INSERT OR REPLACE INTO stored VALUES (?, ?)")
        .With(id)
        .With(valueKey_.empty() ? value : Seal(name + nameEnd + value, valueKey_, id))
        .Run();
}
void StoreFile::Delete(const std::string& name) {
    Query(*this, "DELETE FROM stored WHERE id = ?").With(IdOf(name)).Run();
}
void StoreFile::DeleteAll() {
    Query(*this, "DELETE FROM stored").Run();
}

std::string StoreFile::IdOf(const std::string& name) const {
    return nameKey_.empty() ? name : KeyedHash(name, nameKey_);
}

std::string StoreFile::SetAside(const std::string& path) {
    std::string aside = path + ".damaged";
    for (int i = 2; std::filesystem::exists(aside); ++i) aside = path + ".damaged" + std::to_string(i);
    std::filesystem::rename(path, aside);
    // Its log goes with it: beside a new file it would be taken for that one's.
    if (std::filesystem::exists(path + "-wal")) std::filesystem::rename(path + "-wal", aside + "-wal");
    std::filesystem::remove(path + "-shm");
    return aside;
}
