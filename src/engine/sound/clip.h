// A sound by name: "get_gold", "music/lobby". A missing one is silent and logged once.
#pragma once
#include <string>

class Value;

class Clip {
public:
    Clip() = default;
    Clip(const std::string& name);
    Clip(const char* name) : Clip(std::string(name)) {}
    static bool Exists(const std::string& name);
    const std::string& Name() const { return name_; }
    std::string File() const;
    float Length() const;  // seconds, known without playing it
    explicit operator bool() const { return !name_.empty(); }
    bool operator==(const Clip&) const = default;
    void Read(const Value& value);

private:
    std::string name_;
};
