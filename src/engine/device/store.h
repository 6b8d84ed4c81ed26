// Values that outlive the program, written at once. Safe when the program is killed in the middle of a write. A damaged
// file is kept beside a new one, which holds what could still be read or, where that is less, all that the last copy holds:
// never some from each, for the purse of one day and the purchases of another make a profile that never was. What the disk
// refuses is written with the next value. Reading costs a look into memory. A value may be read as another type than it was
// written: 2.7 is the whole number 2, any number but 0 is true.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Store {
public:
    static Store& Secure();  // enciphered with this installation's own key
    static Store& Plain();

    int Int(std::string_view key, int otherwise = 0) const;
    int64_t Long(std::string_view key, int64_t otherwise = 0) const;
    float Float(std::string_view key, float otherwise = 0) const;
    bool Bool(std::string_view key, bool otherwise = false) const;
    std::string Text(std::string_view key, std::string otherwise = "") const;

    void Write(std::string_view key, int value);
    void Write(std::string_view key, int64_t value);
    void Write(std::string_view key, float value);
    void Write(std::string_view key, bool value);
    void Write(std::string_view key, const std::string& value);
    void Write(std::string_view key, const char* value) { Write(key, std::string(value)); }
    bool Has(std::string_view key) const;
    std::vector<std::string> Keys() const;
    void Delete(std::string_view key);
    void DeleteAll();

    // All that is written while one of these lives reaches its store's file in one piece, or not at all: payment and goods,
    // which therefore lie in one store. Not across a routine's wait.
    class OneWrite {
    public:
        OneWrite();
        ~OneWrite();
        OneWrite(const OneWrite&) = delete;
    };

    // Where the stores lie; empty keeps them in memory, as tests do. Call it before the first use. One program at a time
    // writes there; a second one reads what is there and forgets the rest.
    static void OpenAt(const std::string& folder);
    static void Close();
    static void Copy();   // beside the file, as at each sound start; nobody waits for the disk
    static void Renew();  // another profile lies in it: whoever remembers a value reads it anew
    static int Renewals();
    static bool Damaged();    // a damaged file was set aside when the stores were opened ...
    static bool IsCopy();     // ... and the copy has taken its place
    static bool Forgetful();  // the folder takes nothing: what is reached now may be gone at the end

private:
    class Data;
    explicit Store(bool secure);
    ~Store();
    std::unique_ptr<Data> data_;
    friend std::default_delete<Store>;
};
