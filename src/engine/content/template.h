// Objects made from content.
#pragma once
#include <string>

#include "engine/content/fields.h"
#include "engine/objects/object.h"

// Names a template of content/: "enemies/slime". T is the component that the code wants of its copies, or Object.
template <class T = Object>
class Template {
public:
    Template() = default;
    Template(std::string name) : name_(std::move(name)) {}
    Template(const char* name) : name_(name) {}

    const std::string& Name() const { return name_; }
    explicit operator bool() const { return !name_.empty(); }
    void Read(const Value& value) { name_ = value.Text(); }
    bool operator==(const Template&) const = default;

private:
    std::string name_;
};

// Builds a switched-off copy with all its references bound and runs no handler: set it up, then switch it on.
// Without a parent it stands in the active scene. Throws when there is no such template.
Object& MakeObject(const std::string& templateName, Object* parent = nullptr, Vec2 localPosition = {0, 0});

template <class T>
T& Make(const Template<T>& from, Object* parent = nullptr, Vec2 localPosition = {0, 0}) {
    Object& object = MakeObject(from.Name(), parent, localPosition);
    if constexpr (std::is_same_v<T, Object>)
        return object;
    else {
        Ref<T> component = object.GetBelow<T>();
        if (!component) ThrowEmpty(typeid(T));
        return *component;
    }
}
