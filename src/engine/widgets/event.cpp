#include "engine/widgets/event.h"

#include "engine/base/log.h"
#include "engine/objects/world.h"

namespace {
struct Call {
    std::string type, operation;
    Value argument;
};

// "Type.Operation", "Type.Operation(3)", "Type.Operation(Slime)" or "Type.Operation(\"two words\")".
Call Parse(const std::string& text) {
    size_t dot = text.find('.'), open = text.find('(');
    bool hasArgument = open != text.npos;
    if (dot == text.npos || dot > open || (hasArgument && text.back() != ')'))
        throw std::invalid_argument("\"" + text + "\" is not a call like Type.Operation(argument)");
    Call call{text.substr(0, dot), text.substr(dot + 1, open - dot - 1), Value()};
    std::string argument = hasArgument ? text.substr(open + 1, text.size() - open - 2) : "";
    if (argument.empty()) return call;
    bool isWord = std::isalpha(static_cast<unsigned char>(argument[0])) && argument != "true" && argument != "false";
    call.argument = isWord ? Value(argument) : Value::ParseText(argument);
    return call;
}

// Finds a slip of the pen when content is read, not when the button is pressed.
void Check(const std::string& text) {
    Call call = Parse(text);
    ClassInfo* type = ClassInfo::Find(call.type);
    if (!type) throw std::invalid_argument("there is no component " + call.type + " for " + text);
    if (!type->make) return;  // only its descendants know what they can do
    if (!type->described) type->Make();
    if (std::none_of(type->calls.begin(), type->calls.end(), [&](auto& known) { return known.name == call.operation; }))
        throw std::invalid_argument(call.type + " has no operation for " + text);
}

Component* OnObject(Object& object, const ClassInfo& type) {
    for (auto& component : object.Components())
        if (type.isInstance(*component)) return component.get();
    return nullptr;
}

Component* Below(Object& object, const ClassInfo& type) {
    if (Component* found = OnObject(object, type)) return found;
    for (auto& child : object.Children())
        if (Component* found = Below(*child, type)) return found;
    return nullptr;
}

Component* Receiver(Component& source, const ClassInfo& type) {
    for (Object* object = &source.object(); object; object = object->Parent())
        if (Component* found = OnObject(*object, type)) return found;
    return Below(World::Root(), type);
}
}  // namespace

void CallByText(Component& source, const std::string& text) {
    Call call = Parse(text);
    ClassInfo* type = ClassInfo::Find(call.type);
    Component* receiver = type ? Receiver(source, *type) : nullptr;
    if (!receiver) throw std::runtime_error("nothing here is a " + call.type + " to call " + text);
    if (!receiver->Call(call.operation, call.argument)) throw std::runtime_error(call.type + " has no operation for " + text);
}

void Event::Clear() {
    calls_.clear();
    callbacks_.Clear();
}

void Event::Raise(Component& source) {
    // Whatever is called may replace this event.
    auto calls = calls_;
    auto callbacks = callbacks_;
    for (auto& call : calls) Guarded(&source, "event", [&] { CallByText(source, call); });
    callbacks();
}

void Event::Read(const Value& value) {
    if (!value.IsText() && !value.IsList()) ThrowFieldMismatch("a call or a list of calls", value);
    calls_.clear();
    if (value.IsText()) calls_.push_back(value.Text());
    for (size_t i = 0; value.IsList() && i < value.Size(); ++i) calls_.push_back(value.At(i).Text());
    for (auto& call : calls_) Check(call);
}
