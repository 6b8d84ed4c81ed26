// A scene or template as it is read from content, ready to be built many times.
//
//     { "uses": "creature", "name": "Slime", "tag": "Enemy", "layer": "Enemy", "on": false,
//       "at": [1, 2], "rotation": 90, "scale": 2,
//       "components": { "Collider": { "size": [1, 1] } },
//       "children": [ { "name": "Body", "at": [0, 0.1] } ] }
//
// "uses" starts from another template; what stands beside it is added or replaces: components by their type, children
// by their name. "part" does the same, but its objects count as written here when references are bound by name.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/vectors.h"
#include "engine/content/value.h"

class Component;
class Object;
struct ClassInfo;
struct FieldInfo;

class Blueprint {
public:
    static const Blueprint& OfTemplate(const std::string& name);  // content/NAME.json or content/objects/NAME.json
    static const Blueprint& OfScene(const std::string& name);
    static bool Exists(const std::string& templateName);
    static void ForgetAll();

    bool Holds(std::string_view component) const;  // anywhere in it

    // Whole and switched off; no handler has run.
    Object& Build(Object& parent) const;

    // Lets the game write a record in its own short form: one that has this key is replaced by what `expand` returns.
    static void Expand(std::string key, Value (*expand)(const Value& record));

    // What is wrong with content, for the test that loads all of it.
    static const std::vector<std::string>& Problems();
    static const std::vector<std::string>& Unbound();
    static void Report(const std::string& problem);
    static std::string Reading(std::string file);  // which reports name from now on; answers with the one before
    static Object& RootBeingFilled();

private:
    struct Part {  // a component and what content says of its fields, the last word last
        ClassInfo* type;
        std::vector<Value> fields;
    };
    struct Node {
        std::string name, tag;
        int layer = 0;
        bool on = true, isCopy = false;  // a copy of another template: names inside it are its own
        Vec2 at{0, 0}, scale{1, 1};
        float rotation = 0;
        std::vector<Part> parts;
        std::vector<Node> children;
    };
    // A reference that is bound by name: which object of the tree it leads to, counted in file order.
    struct Binding {
        const FieldInfo* field;
        int component, target;
        bool all;
    };
    struct Place {
        const Node* node;
        int parent, scope;
        std::vector<int> children;
        std::vector<Binding> bindings;
    };

    void Read(Node& node, Value record);
    void MakePlaces(const Node& node, int parent, int scope);
    void Grow(const Node& node, Object& object, std::vector<Object*>& objects) const;
    void Fill(const std::vector<Object*>& objects) const;
    void FindBindings(const std::vector<Object*>& objects) const;
    void Bind(int place, int component, const FieldInfo& field, const std::vector<Object*>& objects) const;
    int Nearest(int below, std::string_view name, const FieldInfo& field, const std::vector<Object*>& objects, bool& tie) const;
    bool Fits(const FieldInfo& field, Object& candidate) const;

    std::string name_;
    Node root_;
    mutable std::vector<Place> places_;
    mutable bool bound_ = false;
};
