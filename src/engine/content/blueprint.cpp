#include "engine/content/blueprint.h"

#include <algorithm>
#include <map>
#include <set>
#include <stdexcept>

#include "engine/base/finally.h"
#include "engine/base/log.h"
#include "engine/content/template.h"
#include "engine/objects/component.h"
#include "engine/objects/layers.h"
#include "engine/objects/object.h"
#include "engine/objects/world.h"

namespace {
using Known = std::map<std::string, std::unique_ptr<Blueprint>>;
Known& Templates() {
    static Known known;
    return known;
}
Known& ScenesKnown() {
    static Known known;
    return known;
}
std::map<std::string, Value (*)(const Value&)>& Expansions() {
    static std::map<std::string, Value (*)(const Value&)> expansions;
    return expansions;
}
std::vector<std::string> problems, unbound;
Object* rootBeingFilled = nullptr;
std::string beingRead;
std::set<std::string> unfinished;  // templates that are being read, each for another one that uses it

std::string FileOf(const std::string& name) {
    std::string own = name + ".json", object = "objects/" + own;
    return Value::FileExists(object) ? object : own;
}

// A reference to an Animator called `animator` means the one on the same object, whatever it is called.
bool NamedAfterType(std::string_view field, std::string_view type) {
    return !type.empty() && field.size() == type.size() && std::tolower(type[0]) == field[0] && field.substr(1) == type.substr(1);
}
}  // namespace

const std::vector<std::string>& Blueprint::Problems() { return problems; }
const std::vector<std::string>& Blueprint::Unbound() { return unbound; }
Object& Blueprint::RootBeingFilled() { return *rootBeingFilled; }
void Blueprint::Expand(std::string key, Value (*expand)(const Value&)) { Expansions()[std::move(key)] = expand; }

void Blueprint::Report(const std::string& problem) {
    problems.push_back(beingRead + ": " + problem);
    Log::Error("content " + problems.back());
}

std::string Blueprint::Reading(std::string file) { return std::exchange(beingRead, std::move(file)); }

void Blueprint::ForgetAll() {
    Templates().clear();
    ScenesKnown().clear();
    problems.clear();
    unbound.clear();
}

bool Blueprint::Exists(const std::string& name) { return Templates().contains(name) || Value::FileExists(FileOf(name)); }

const Blueprint& Blueprint::OfTemplate(const std::string& name) {
    if (auto known = Templates().find(name); known != Templates().end()) return *known->second;
    if (!unfinished.insert(name).second) throw std::runtime_error(name + " uses itself");
    Finally finished([&] { unfinished.erase(name); });
    Value file = Value::ReadFile(FileOf(name));
    auto blueprint = std::make_unique<Blueprint>();
    blueprint->name_ = name;
    blueprint->root_.name = name.substr(name.rfind('/') + 1);
    blueprint->Read(blueprint->root_, file);
    blueprint->root_.isCopy = true;
    blueprint->MakePlaces(blueprint->root_, -1, 0);
    return *(Templates()[name] = std::move(blueprint));
}

const Blueprint& Blueprint::OfScene(const std::string& name) {
    if (auto known = ScenesKnown().find(name); known != ScenesKnown().end()) return *known->second;
    auto blueprint = std::make_unique<Blueprint>();
    blueprint->name_ = "scene " + name;
    blueprint->root_.name = name;
    blueprint->Read(blueprint->root_, Value::ReadFile("scenes/" + name + ".json"));
    blueprint->MakePlaces(blueprint->root_, -1, 0);
    return *(ScenesKnown()[name] = std::move(blueprint));
}

bool Blueprint::Holds(std::string_view component) const {
    return std::ranges::any_of(places_, [=](const Place& place) {
        return std::ranges::any_of(place.node->parts, [=](const Part& part) { return part.type->name == component; });
    });
}

void Blueprint::Read(Node& node, Value record) {
    beingRead = name_;
    for (auto& [key, expand] : Expansions())
        if (record.Has(key)) record = expand(record);
    for (const char* base : {"uses", "part"}) {
        if (!record.Has(base)) continue;
        Node copy = OfTemplate(record[base].Text()).root_;
        copy.isCopy = node.isCopy || base == std::string_view("uses");
        node = std::move(copy);
        beingRead = name_;
    }
    for (size_t i = 0; i < record.Size(); ++i) {
        std::string key = record.KeyAt(i);
        Value value = record.At(i);
        if (key == "name")
            node.name = value.Text();
        else if (key == "tag")
            node.tag = value.Text();
        else if (key == "layer")
            node.layer = Layers::Named(value.Text());
        else if (key == "on")
            node.on = value.Bool(true);
        else if (key == "at")
            FieldOf<Vec2>::Read(&node.at, value, nullptr);
        else if (key == "scale")
            FieldOf<Vec2>::Read(&node.scale, value, nullptr);
        else if (key == "rotation")
            node.rotation = value.Float();
        else if (key == "components") {
            for (size_t k = 0; k < value.Size(); ++k) {
                ClassInfo* type = ClassInfo::Find(value.KeyAt(k));
                if (!type || !type->make) {
                    Report("there is no component " + value.KeyAt(k));
                    continue;
                }
                auto part = std::find_if(node.parts.begin(), node.parts.end(), [&](Part& p) { return p.type == type; });
                if (part == node.parts.end()) part = node.parts.insert(part, {type, {}});
                part->fields.push_back(value.At(k));
            }
        } else if (key == "children") {
            // What a template brought along can be changed by its name, at any depth; the rest is new.
            auto inherited = long(node.children.size());
            for (size_t k = 0; k < value.Size(); ++k) {
                Value child = value.At(k);
                auto end = node.children.begin() + inherited,
                     same = std::find_if(node.children.begin(), end, [&](Node& n) {
                         // clang-format off
                    return child.Has("name") && n.name == child["name"].Text() && !child.Has("uses") && !child.Has("part");
                });
                // clang-format on
                if (same != end) {
                    Read(*same, child);
                } else {
                    node.children.emplace_back();
                    Read(node.children.back(), child);
                }
            }
        } else if (key != "uses" && key != "part" && key != "//") {
            Report("unknown key " + key + " in " + node.name);
        }
    }
}

void Blueprint::MakePlaces(const Node& node, int parent, int scope) {
    int self = int(places_.size());
    places_.push_back({&node, parent, node.isCopy ? self : scope, {}, {}});
    if (parent >= 0) places_[size_t(parent)].children.push_back(self);
    for (auto& child : node.children) MakePlaces(child, self, node.isCopy ? self : scope);
}

Object& Blueprint::Build(Object& parent) const {
    Object& root = Object::Make(root_.name, &parent, false);
    std::vector<Object*> objects;
    objects.reserve(places_.size());
    Grow(root_, root, objects);
    Object* outer = std::exchange(rootBeingFilled, &root);
    std::string outerRead = Reading(name_);
    Fill(objects);
    rootBeingFilled = outer;
    Reading(outerRead);
    return root;
}

void Blueprint::Grow(const Node& node, Object& object, std::vector<Object*>& objects) const {
    objects.push_back(&object);
    object.tag = node.tag;
    object.layer = node.layer;
    object.LocalPosition(node.at);
    object.Scale(node.scale);
    object.LocalRotation(node.rotation);
    for (auto& part : node.parts) object.Adopt(part.type->Make());
    for (auto& child : node.children) Grow(child, Object::Make(child.name, &object, child.on), objects);
}

void Blueprint::Fill(const std::vector<Object*>& objects) const {
    if (!bound_) FindBindings(objects);
    bound_ = true;
    for (size_t i = 0; i < places_.size(); ++i) {
        auto& parts = places_[i].node->parts;
        for (size_t k = 0; k < parts.size(); ++k) {
            Component& component = *objects[i]->components_[k];
            for (auto& fields : parts[k].fields)
                for (size_t f = 0; f < fields.Size(); ++f) {
                    std::string key = fields.KeyAt(f);
                    auto& known = parts[k].type->fields;
                    auto field = std::find_if(known.begin(), known.end(), [&](auto& info) { return info.name == key; });
                    if (field == known.end()) {
                        Report(objects[i]->name + " " + parts[k].type->name + " has no field " + key);
                        continue;
                    }
                    try {
                        field->kind->read(reinterpret_cast<char*>(&component) + field->offset, fields.At(f), objects[i]);
                    } catch (std::exception& mistake) {
                        Report(objects[i]->name + " " + parts[k].type->name + "." + key + ": " + mistake.what());
                    }
                }
        }
        for (auto& binding : places_[i].bindings) {
            char* field = reinterpret_cast<char*>(objects[i]->components_[size_t(binding.component)].get()) + binding.field->offset;
            (binding.all ? binding.field->kind->bindAll : binding.field->kind->bind)(field, *objects[size_t(binding.target)]);
        }
    }
}

// Where references lead is the same for every copy, so it is found out once.
void Blueprint::FindBindings(const std::vector<Object*>& objects) const {
    for (size_t i = 0; i < places_.size(); ++i) {
        auto& parts = places_[i].node->parts;
        for (size_t k = 0; k < parts.size(); ++k)
            for (auto& field : parts[k].type->fields) {
                bool given = std::any_of(parts[k].fields.begin(), parts[k].fields.end(),
                                         [&](const Value& fields) { return fields.Has(field.name); });
                if (!given && !field.optional && (field.kind->bind || field.kind->bindAll)) Bind(int(i), int(k), field, objects);
            }
    }
}

bool Blueprint::Fits(const FieldInfo& field, Object& candidate) const {
    // Tried on a spare reference, which has the same shape for every type.
    if (!field.kind->bind) return true;
    Ref<Object> spare;
    return field.kind->bind(&spare, candidate);
}

void Blueprint::Bind(int place, int component, const FieldInfo& field, const std::vector<Object*>& objects) const {
    std::string_view name = field.name;
    if (name.starts_with('_')) name.remove_prefix(1);
    auto& here = places_[size_t(place)];
    bool all = field.kind->bindAll != nullptr, tie = false;
    int target = Nearest(place, name, field, objects, tie);
    if (target < 0 && !tie && here.scope != place) target = Nearest(here.scope, name, field, objects, tie);
    if (target < 0 && !all && NamedAfterType(name, field.kind->typeName()) && Fits(field, *objects[size_t(place)])) target = place;
    if (target >= 0) return here.bindings.push_back({&field, component, target, all});
    bool isHidden = std::any_of(places_.begin(), places_.end(), [&](auto& other) { return other.node->name == name; });
    unbound.push_back(name_ + ": " + here.node->name + " " + here.node->parts[size_t(component)].type->name + "." + field.name +
                      (tie        ? " (several fit)"
                       : isHidden ? " (inside a copy only its path finds it: \"Box/Label\")"
                                  : ""));
}

// Level by level below a place, not into copies of other templates.
int Blueprint::Nearest(int below, std::string_view name, const FieldInfo& field, const std::vector<Object*>& objects, bool& tie) const {
    std::vector<int> level{below};
    while (!level.empty()) {
        std::vector<int> next;
        int found = -1;
        for (int place : level) {
            if (place != below && places_[size_t(place)].node->isCopy) continue;
            for (int child : places_[size_t(place)].children) {
                next.push_back(child);
                if (places_[size_t(child)].node->name != name || !Fits(field, *objects[size_t(child)])) continue;
                if (found >= 0) {
                    tie = true;
                    return -1;
                }
                found = child;
            }
        }
        if (found >= 0) return found;
        level = std::move(next);
    }
    return -1;
}

Object& MakeObject(const std::string& templateName, Object* parent, Vec2 localPosition) {
    Object& object = Blueprint::OfTemplate(templateName).Build(parent ? *parent : World::SceneRoot());
    object.LocalPosition(localPosition);
    return object;
}
