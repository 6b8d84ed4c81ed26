// The file behind a store. Each write is one transaction, so a killed program loses at most the write it was at. With a
// key, names are hashed and values sealed: whoever reads the file learns neither, and a change to it is noticed.
#pragma once
#include <functional>
#include <map>
#include <string>

struct sqlite3;
struct sqlite3_stmt;

class StoreFile {
public:
    enum Use { ReadAndWrite, OnlyLook };  // a file that can't be written can perhaps still be read
    using Values = std::map<std::string, std::string, std::less<>>;

    // Opens or makes the file; throws when the system refuses. An empty key leaves all readable.
    StoreFile(const std::string& path, const std::string& key, Use use = ReadAndWrite);
    ~StoreFile();
    StoreFile(const StoreFile&) = delete;

    // Hands out every entry that can be read. False when the file is damaged.
    bool Read(const std::function<void(std::string name, std::string value)>& found);

    void Write(const std::string& name, const std::string& value);
    void Delete(const std::string& name);
    void InOnePiece(const std::function<void()>& writes);
    void TryWriting();  // throws when the disk takes nothing

    // Makes a file with these values, in place of an older one; throws when the disk doesn't take it whole.
    static void Make(const std::string& path, const std::string& key, const Values& values);
    // Gives a closed file another name, the first that is free, and returns that.
    static std::string SetAside(const std::string& path);

private:
    class Query;
    std::string IdOf(const std::string& name) const;

    sqlite3* database_ = nullptr;
    std::string nameKey_, valueKey_;
    Use use_;
    bool damaged_ = false;
};
