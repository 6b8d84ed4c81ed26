#include "engine/device/store_file.h"

#include <sqlite3.h>

#include <filesystem>
#include <stdexcept>

#include "engine/base/finally.h"
#include "engine/base/one_of.h"
#include "engine/device/cipher.h"
#include "engine/device/disk.h"

namespace {
constexpr int busyMilliseconds = 2000;                       // how long to wait for another program that uses the file
constexpr char nameEnd = '\0';                               // stands between name and value in what is sealed
constexpr const char *logFile = "-wal", *logIndex = "-shm";  // lie beside a file that is open, or was when its program died
constexpr const char* tableOfValues = "CREATE TABLE IF NOT EXISTS stored (id BLOB PRIMARY KEY, value BLOB) WITHOUT ROWID";

// Of what can go wrong while reading, all that isn't the system's fault.
bool IsDamage(int code) {
    if (IsOneOf(code, SQLITE_IOERR_READ, SQLITE_IOERR_SHORT_READ, SQLITE_IOERR_CORRUPTFS)) return true;
    return !IsOneOf(code & 0xff, SQLITE_BUSY, SQLITE_LOCKED, SQLITE_CANTOPEN, SQLITE_READONLY, SQLITE_PERM, SQLITE_FULL, SQLITE_IOERR,
                    SQLITE_NOMEM);
}

// As an address, which can say that nobody changes the file meanwhile: then no log is needed beside it.
std::string Untouched(const std::string& path) {
    std::string address = "file:";
    for (char letter : path) {
        if (letter == '%')
            address += "%25";
        else if (letter == '?')
            address += "%3f";
        else if (letter == '#')
            address += "%23";
        else
            address += letter;
    }
    return address + "?immutable=1";
}
}  // namespace

// One statement with its values.
class StoreFile::Query {
public:
    Query(StoreFile& file, const char* text) : file_(file) { Check(sqlite3_prepare_v2(file.database_, text, -1, &statement_, nullptr)); }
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
        if (IsDamage(sqlite3_extended_errcode(file_.database_))) file_.damaged_ = true;
        throw std::runtime_error(std::string("the store: ") + sqlite3_errmsg(file_.database_));
    }

    StoreFile& file_;
    sqlite3_stmt* statement_ = nullptr;
    int bound_ = 0;
};

StoreFile::StoreFile(const std::string& path, const std::string& key, Use use) : use_(use) {
    if (!key.empty()) {
        nameKey_ = KeyedHash("names", key);
        valueKey_ = KeyedHash("values", key);
    }
    // A file that was ever written has a header.
    damaged_ = std::filesystem::exists(path) && std::filesystem::file_size(path) == 0;
    int opened = use == OnlyLook ? sqlite3_open_v2(Untouched(path).c_str(), &database_, SQLITE_OPEN_READONLY | SQLITE_OPEN_URI, nullptr)
                                 : sqlite3_open(path.c_str(), &database_);
    if (opened != SQLITE_OK) {
        std::string reason = sqlite3_errmsg(database_);
        sqlite3_close(database_);
        throw std::runtime_error(path + ": " + reason);
    }
    sqlite3_busy_timeout(database_, busyMilliseconds);
}
StoreFile::~StoreFile() { sqlite3_close(database_); }

bool StoreFile::Read(const std::function<void(std::string, std::string)>& found) {
    try {
        if (use_ == ReadAndWrite) {
            Query(*this, "PRAGMA journal_mode = WAL").Run();
            Query(*this, "PRAGMA synchronous = NORMAL").Run();
            Query(*this, tableOfValues).Run();
        }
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
void StoreFile::Delete(const std::string& name) { Query(*this, "DELETE FROM stored WHERE id = ?").With(IdOf(name)).Run(); }
void StoreFile::InOnePiece(const std::function<void()>& writes) {
    Query(*this, "BEGIN IMMEDIATE").Run();
    try {
        writes();
        Query(*this, "COMMIT").Run();
    } catch (std::runtime_error&) {
        sqlite3_exec(database_, "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}
void StoreFile::TryWriting() {
    Query(*this, "PRAGMA user_version = 1").Run();  // the same each time, and yet it is written
}

std::string StoreFile::IdOf(const std::string& name) const { return nameKey_.empty() ? name : KeyedHash(name, nameKey_); }

// Under another name until it is whole. It has no log beside it: what a nearly full disk can't take is refused at once.
void StoreFile::Make(const std::string& path, const std::string& key, const Values& values) {
    const std::string filling = path + ".filling";
    auto clear = [&] {
        std::error_code stays;
        for (const char* part : {"", "-journal", logFile, logIndex}) std::filesystem::remove(filling + part, stays);
    };
    clear();
    Finally nothingLeft(clear);
    {
        StoreFile fresh(filling, key);
        Query(fresh, tableOfValues).Run();
        fresh.InOnePiece([&] {
            for (auto& [name, value] : values) fresh.Write(name, value);
        });
    }
    Disk::Rename(filling, path);
}

std::string StoreFile::SetAside(const std::string& path) {
    std::string aside = path + ".damaged";
    for (int i = 2; std::filesystem::exists(aside); ++i) aside = path + ".damaged" + std::to_string(i);
    // Its log goes first: beside a new file it would be taken for that one's.
    if (std::filesystem::exists(path + logFile)) std::filesystem::rename(path + logFile, aside + logFile);
    if (std::filesystem::exists(path)) std::filesystem::rename(path, aside);
    std::filesystem::remove(path + logIndex);
    return aside;
}
