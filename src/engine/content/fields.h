// What content may set and call on a component.
//
//     FIELDS(versionText, loadSlider)        members that content fills; references left out are bound by name
//     OPTIONAL(hint)                         the same, but may stay empty and is never bound by name
//     CALLS(Splash, RuvoClickNoBtn)          operations for buttons and animation events
//     COMPONENT(Splash)                      in the .cpp: makes the class known to content
//     RECORD(item, itemRate)                 in a plain struct: readable from data files
//
// The members' types may be incomplete.
#pragma once
#include <cstddef>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/base/list.h"
#include "engine/base/named_enum.h"
#include "engine/base/ref.h"
#include "engine/base/vectors.h"
#include "engine/content/value.h"

class Component;
class Object;

// A type is known by the address of its entry, so that a header may name it before it is complete.
template <class T>
struct ComponentType {
    static inline void* (*Cast)(Component&) = nullptr;
    static inline std::string_view name;
};

std::string ShowNumber(double number);

// How a field of some type is read, bound and shown.
struct FieldKind {
    void (*read)(void* field, const Value& value, Object* owner);
    bool (*bind)(void* field, Object& candidate);  // null when it isn't a reference
    bool (*bindAll)(void* field, Object& parent);  // an array takes the children, in order
    std::string_view (*typeName)();
    std::string (*show)(const void* field) = nullptr;  // its value, for people; null when it can't be told
};

struct FieldInfo {
    std::string name;
    std::ptrdiff_t offset;
    const FieldKind* kind;
    bool optional;
};
struct CallInfo {
    std::string_view name;
    void (*call)(Component&, const Value& argument);
};

// A component's class as content knows it.
struct ClassInfo {
    std::string name;
    std::unique_ptr<Component> (*make)() = nullptr;  // null for an abstract class
    bool (*isInstance)(Component&) = nullptr;
    bool described = false;
    std::vector<FieldInfo> fields;
    std::vector<CallInfo> calls;

    static ClassInfo* Find(std::string_view name);
    static ClassInfo* Of(const Component& component);  // null for a class without COMPONENT
    static std::vector<ClassInfo*> All();
    std::unique_ptr<Component> Make();  // describes the class when it is first made

    // The class whose first instance is being made: its members report to it.
    static ClassInfo* describing;
    static ClassInfo& Register(std::string_view name, const std::type_info& type);
};

// Looks for a component or object by a path, below the owner and then in its whole scene or template.
Object& FindForField(Object* owner, const std::string& path);
Component* FindComponent(Object& object, void* (*cast)(Component&), void** found);
[[noreturn]] void ThrowFieldMismatch(std::string_view expected, const Value& value);

template <class T>
struct FieldOf {
    static void Read(void* field, const Value& value, Object* owner) {
        T& target = *static_cast<T*>(field);
        (void)owner;
        if constexpr (std::is_same_v<T, bool>)
            value.IsTruth() ? void(target = value.Bool()) : ThrowFieldMismatch("true or false", value);
        else if constexpr (std::is_floating_point_v<T>)
            value.IsNumber() ? void(target = T(value.Double())) : ThrowFieldMismatch("a number", value);
        else if constexpr (std::is_integral_v<T>)
            value.IsNumber() ? void(target = T(value.Long())) : ThrowFieldMismatch("a whole number", value);
        else if constexpr (std::is_same_v<T, std::string>)
            value.IsText() ? void(target = value.Text()) : ThrowFieldMismatch("a text", value);
        else if constexpr (std::is_same_v<T, Vec2>)
            target = value.IsNumber() ? Vec2(value.Float(), value.Float()) : Vec2(value.At(0).Float(), value.At(1).Float());
        else if constexpr (std::is_same_v<T, Color>)
            ReadColor(target, value);
        else if constexpr (std::is_same_v<T, Value>)
            target = value;
        else if constexpr (std::is_enum_v<T>) {
            auto named = Parse<T>(value.Text());
            named ? void(target = *named) : ThrowFieldMismatch(std::string("a ") + std::string(TableOf(T{}).Type()), value);
        } else if constexpr (requires { target.VisitFields([](auto&&...) {}); }) {
            ReadRecord(target, value, owner);
        } else {
            target.Read(value);  // the type's own way, as Sprite and Template have
        }
    }
    template <class R>
    static void ReadRecord(R& record, const Value& value, Object* owner);
    static void ReadColor(Color& color, const Value& value);
    static std::string Show(const void* field) {
        const T& shown = *static_cast<const T*>(field);
        if constexpr (std::is_same_v<T, bool>)
            return shown ? "true" : "false";
        else if constexpr (std::is_arithmetic_v<T>)
            return ShowNumber(double(shown));
        else if constexpr (std::is_same_v<T, std::string>)
            return '"' + shown + '"';
        else if constexpr (std::is_same_v<T, Vec2>)
            return "(" + ShowNumber(double(shown.x)) + ", " + ShowNumber(double(shown.y)) + ")";
        else if constexpr (std::is_enum_v<T>)
            return NameOf(shown);
        else if constexpr (requires {
                               { shown.Name() } -> std::convertible_to<std::string>;
                           })
            return shown.Name();
        else
            return "...";
    }
    static constexpr FieldKind kind{&Read, nullptr, nullptr, nullptr, &Show};
};

void ReadColorField(Color& color, const Value& value);
template <class T>
void FieldOf<T>::ReadColor(Color& color, const Value& value) {
    ReadColorField(color, value);
}

void ReportUnknownKey(std::string_view key);

template <class T>
template <class R>
void FieldOf<T>::ReadRecord(R& record, const Value& value, Object* owner) {
    if (!value.IsRecord()) ThrowFieldMismatch("a record", value);
    size_t known = 0;
    record.VisitFields([&](std::string_view name, auto& member) {
        if (!value.Has(name)) return;
        ++known;
        FieldOf<std::decay_t<decltype(member)>>::Read(&member, value[name], owner);
    });
    if (known == value.Size()) return;
    for (size_t i = 0; i < value.Size(); ++i) {
        bool found = false;
        record.VisitFields([&](std::string_view name, auto&) { found |= name == value.KeyAt(i); });
        if (!found) ReportUnknownKey(value.KeyAt(i));
    }
}

template <class T>
struct FieldOf<Ref<T>> {
    static bool Bind(void* field, Object& candidate) {
        auto& reference = *static_cast<Ref<T>*>(field);
        if constexpr (std::is_same_v<T, Object>) {
            BindObject(&reference, candidate);
            return true;
        } else {
            void* found = nullptr;
            Component* component = ComponentType<T>::Cast ? FindComponent(candidate, ComponentType<T>::Cast, &found) : nullptr;
            if (component) BindComponent(reference, found, *component);
            return component != nullptr;
        }
    }
    static void Read(void* field, const Value& value, Object* owner) {
        if (value.IsNothing()) return;  // null leaves it empty on purpose
        if (!Bind(field, FindForField(owner, value.Text()))) ThrowFieldMismatch(TypeName(), value);
    }
    static std::string_view TypeName() {
        if constexpr (std::is_same_v<T, Object>)
            return "Object";
        else
            return ComponentType<T>::name;
    }
    static constexpr FieldKind kind{&Read, &Bind, nullptr, &TypeName};

private:
    static void BindObject(void* reference, Object& object);
    static void BindComponent(Ref<T>& reference, void* found, Component& component);
};
void BindReference(void* reference, Object& object);
const Referable& AsReferable(Component& component);
template <class T>
void FieldOf<Ref<T>>::BindObject(void* reference, Object& object) {
    BindReference(reference, object);
}
template <class T>
void FieldOf<Ref<T>>::BindComponent(Ref<T>& reference, void* found, Component& component) {
    reference.Bind(found, AsReferable(component));
}

std::vector<Object*> ChildrenOf(Object& parent);

template <class V, class T>
struct FieldOfList {
    static void Read(void* field, const Value& value, Object* owner) {
        auto& list = *static_cast<V*>(field);
        if (!value.IsList()) ThrowFieldMismatch("a list", value);
        list.clear();
        for (size_t i = 0; i < value.Size(); ++i) {
            T item{};
            FieldOf<T>::Read(&item, value.At(i), owner);
            list.push_back(std::move(item));
        }
    }
    static bool BindAll(void* field, Object& parent) {
        auto& list = *static_cast<V*>(field);
        list.clear();
        for (Object* child : ChildrenOf(parent)) {
            T item{};
            if constexpr (requires { FieldOf<T>::Bind(&item, *child); }) {
                if (!FieldOf<T>::Bind(&item, *child)) return false;
            }
            list.push_back(std::move(item));
        }
        return true;
    }
    static constexpr FieldKind kind{&Read, nullptr, FieldOf<T>::kind.bind ? &BindAll : nullptr, nullptr};
};
template <class T>
struct FieldOf<std::vector<T>> : FieldOfList<std::vector<T>, T> {};
template <class T>
struct FieldOf<List<T>> : FieldOfList<List<T>, T> {};

// The first of "a, b, c", which is taken off.
std::string_view TakeName(std::string_view& names);

template <class Visit, class... T>
void VisitEach(Visit& visit, std::string_view names, T&... members) {
    int inOrder[] = {(visit(TakeName(names), members), 0)...};  // a fold takes no more than 256
    (void)inOrder;
}

// Both are members that take no room: a base's lists come before the derived class's by themselves.
class Fields {
public:
    template <class... T>
    Fields(bool optional, const Component* self, std::string_view names, T&... members) {
        if (ClassInfo::describing) (Add(optional, self, names, &members, FieldOf<T>::kind), ...);
    }

private:
    static void Add(bool optional, const Component* self, std::string_view& names, const void* member, const FieldKind& kind);
};
class Calls {
public:
    Calls(std::initializer_list<CallInfo> calls) {
        if (ClassInfo::describing) ClassInfo::describing->calls.insert(ClassInfo::describing->calls.end(), calls);
    }
};

template <auto M>
struct CallTo;
template <class C, class R, class... P, R (C::*M)(P...)>
struct CallTo<M> {
    static void Run(Component& component, const Value& argument) {
        static_assert(sizeof...(P) <= 1, "content gives at most one argument");
        C& self = *static_cast<C*>(ComponentType<C>::Cast(component));
        if constexpr (sizeof...(P) == 0) {
            (void)argument;
            (void)(self.*M)();
        } else {
            auto take = [&]<class A>(std::type_identity<A>) {
                A value{};
                FieldOf<A>::Read(&value, argument, nullptr);
                return value;
            };
            (void)(self.*M)(take(std::type_identity<std::decay_t<P>>{})...);
        }
    }
};

template <class T>
struct Registered {
    explicit Registered(std::string_view name) {
        ClassInfo& info = ClassInfo::Register(name, typeid(T));
        if constexpr (!std::is_abstract_v<T>) info.make = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
        info.isInstance = [](Component& component) { return dynamic_cast<T*>(&component) != nullptr; };
        ComponentType<T>::Cast = [](Component& component) -> void* { return dynamic_cast<T*>(&component); };
        ComponentType<T>::name = name;
    }
};

#define FIELDS(...) [[no_unique_address]] ::Fields fields_{false, this, #__VA_ARGS__, __VA_ARGS__};
#define OPTIONAL(...) [[no_unique_address]] ::Fields optional_{true, this, #__VA_ARGS__, __VA_ARGS__};
#define CALLS(Class, ...) [[no_unique_address]] ::Calls calls_{FOR_EACH(CALL_ENTRY, Class, __VA_ARGS__)};
#define COMPONENT(Class) static const ::Registered<Class> registered##Class(#Class);
#define RECORD(...)                                    \
    template <class Visit>                             \
    void VisitFields(Visit&& visit) {                  \
        ::VisitEach(visit, #__VA_ARGS__, __VA_ARGS__); \
    }
#define CALL_ENTRY(Class, f) ::CallInfo{#f, &::CallTo<&Class::f>::Run},

// FOR_EACH(M, context, a, b, ...) writes M(context, a) M(context, b) ...
#define FOR_EACH(M, context, ...) __VA_OPT__(EXPAND(FOR_ONE(M, context, __VA_ARGS__)))
#define FOR_ONE(M, context, a, ...) M(context, a) __VA_OPT__(FOR_MORE PARENTHESES(M, context, __VA_ARGS__))
#define FOR_MORE() FOR_ONE
#define PARENTHESES ()
#define EXPAND(...) EXPAND4(EXPAND4(EXPAND4(EXPAND4(__VA_ARGS__))))
#define EXPAND4(...) EXPAND3(EXPAND3(EXPAND3(EXPAND3(__VA_ARGS__))))
#define EXPAND3(...) EXPAND2(EXPAND2(EXPAND2(EXPAND2(__VA_ARGS__))))
#define EXPAND2(...) EXPAND1(EXPAND1(EXPAND1(EXPAND1(__VA_ARGS__))))
#define EXPAND1(...) __VA_ARGS__
