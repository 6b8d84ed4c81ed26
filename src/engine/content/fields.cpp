/*
 * Keeps the registry of component classes and does the field work that needs complete types, which
 * the templates in the header reach through plain functions. A class is first entered by name and
 * C++ type; its field and call lists fill later, while its first instance is constructed. The
 * reading functions turn content values into colours and object references, and throw when a value
 * doesn't fit.
 */
#include "engine/content/fields.h"

#include <cstdio>
#include <map>
#include <typeindex>

#include "engine/base/log.h"
#include "engine/content/blueprint.h"
#include "engine/objects/component.h"
#include "engine/objects/object.h"

// Null except while a first instance is constructed, so the Fields and Calls members of later
// instances add nothing.
ClassInfo* ClassInfo::describing = nullptr;

namespace {
// Classes register before main, in any order, and stay until the very end.
std::map<std::string, ClassInfo, std::less<>>& ByName() {
    static auto& classes = *new std::map<std::string, ClassInfo, std::less<>>;
    return classes;
}
std::map<std::type_index, ClassInfo*>& ByType() {
    static auto& classes = *new std::map<std::type_index, ClassInfo*>;
    return classes;
}
}  // namespace

ClassInfo& ClassInfo::Register(std::string_view name, const std::type_info& type) {
    ClassInfo& info = ByName()[std::string(name)];
    info.name = name;
    // Entries of a std::map don't move when others are added, so this pointer lasts.
    ByType()[type] = &info;
    return info;
}

ClassInfo* ClassInfo::Find(std::string_view name) {
    auto found = ByName().find(name);
    return found == ByName().end() ? nullptr : &found->second;
}

ClassInfo* ClassInfo::Of(const Component& component) {
    auto found = ByType().find(typeid(component));
    if (found == ByType().end()) return nullptr;
    // An object constructed without Make may get here first; the instance made now is dropped once
    // it has filled the lists.
    if (!found->second->described) found->second->Make();
    return found->second;
}

std::vector<ClassInfo*> ClassInfo::All() {
    std::vector<ClassInfo*> all;
    for (auto& [name, info] : ByName()) all.push_back(&info);
    return all;
}

std::unique_ptr<Component> ClassInfo::Make() {
    if (!make) throw std::runtime_error(name + " is abstract");
    if (!std::exchange(described, true)) {
        describing = this;
        auto first = make();
        describing = nullptr;
        return first;
    }
    return make();
}

std::string_view TakeName(std::string_view& names) {
    auto comma = names.find(',');
    auto name = names.substr(0, comma);
    // In "a, b" the comma is at 1, so the search starts at 2 and finds b at 3; the last name
    // leaves an empty view.
    names = comma == names.npos ? std::string_view() : names.substr(names.find_first_not_of(" \n", comma + 1));
    return name;
}

void Fields::Add(bool optional, const Component* self, std::string_view& names, const void* member, const FieldKind& kind) {
    // The offset counts from the Component base, so adding it to another instance's Component
    // address reaches the same member.
    ClassInfo::describing->fields.push_back(
        {std::string(TakeName(names)), static_cast<const char*>(member) - reinterpret_cast<const char*>(self), &kind, optional});
}

Object& FindForField(Object* owner, const std::string& path) {
    if (!owner) throw std::runtime_error("a data file can't refer to objects");
    if (path == ".") return *owner;
    Ref<Object> found = owner->Find(path);
    if (!found) found = Blueprint::RootBeingFilled().Find(path);
    if (!found) throw std::runtime_error("there is no object \"" + path + "\"");
    return *found;
}

// The cast may give another address than the component's own, so both are handed back; the first
// match wins.
Component* FindComponent(Object& object, void* (*cast)(Component&), void** found) {
    for (auto& component : object.Components())
        if ((*found = cast(*component))) return component.get();
    return nullptr;
}

void ThrowFieldMismatch(std::string_view expected, const Value& value) {
    throw std::runtime_error("expected " + std::string(expected) + ", found " + value.Dump());
}

void ReadColorField(Color& color, const Value& value) {
    if (value.IsList()) {
        color = {value.At(0).Float(), value.At(1).Float(), value.At(2).Float(), value.At(3).Float(1)};
        return;
    }
    std::string text = value.Text();  // "#rrggbb" or "#rrggbbaa"
    if (text.size() != 7 && text.size() != 9) ThrowFieldMismatch("a colour", value);
    unsigned number = unsigned(std::stoul(text.substr(1), nullptr, 16));
    // For "#ff800080" the shift leaves ff8000 as the colour, and the low byte, 128, becomes an
    // alpha of about 0.5.
    color = text.size() == 7 ? Color::Hex(number) : Color::Hex(number >> 8, float(number & 255) / 255);
}

void ReportUnknownKey(std::string_view key) { Blueprint::Report("unknown field " + std::string(key)); }
void BindReference(void* reference, Object& object) { static_cast<Ref<Object>*>(reference)->Bind(&object, object); }
const Referable& AsReferable(Component& component) { return component; }

// Seven significant digits hide the tail of a widened float: 0.1f shows as 0.1, not 0.1000000015.
std::string ShowNumber(double number) {
    char text[32];
    std::snprintf(text, sizeof text, "%.7g", number);
    return text;
}

std::vector<Object*> ChildrenOf(Object& parent) {
    std::vector<Object*> children;
    for (auto& child : parent.Children()) children.push_back(child.get());
    return children;
}
