// A picture by name: "slime". Cheap to copy; pictures are read when they are first used.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/vectors.h"

struct Picture;
class Value;

class Sprite {
public:
    Sprite() = default;
    Sprite(std::string_view name);  // logs an error and stays empty when there is no such picture
    Sprite(const char* name) : Sprite(std::string_view(name)) {}
    explicit Sprite(const Picture& picture) : picture_(&picture) {}
    static bool Exists(std::string_view name);
    // name_0, name_1, ... as far as they go.
    static std::vector<Sprite> Series(std::string_view name);

    const std::string& Name() const;
    Vec2 Size() const;  // in art pixels
    explicit operator bool() const { return picture_ != nullptr; }
    bool operator==(const Sprite&) const = default;
    const Picture* Raw() const { return picture_; }
    void Read(const Value& value);

private:
    const Picture* picture_ = nullptr;
};
