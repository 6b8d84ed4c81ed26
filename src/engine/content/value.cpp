/*
 * Wraps a JSON library behind untyped pointers, so that the header needn't know it. A Value holds
 * a share of the whole document and a plain pointer to its own node in it; what At and operator[]
 * return shares the same document and keeps it alive. Reading goes through Node, which takes a
 * null pointer for JSON's null, so lookups can be chained through missing parts down to a default.
 */
#include "engine/content/value.h"

#include <fstream>
#include <nlohmann/json.hpp>
#include <sstream>

#include "engine/app/application.h"

// The plain kind sorts keys, and file order is the order of children and components.
using Json = nlohmann::ordered_json;

namespace {
const Json& Node(const void* node) {
    static const Json nothing;
    return node ? *static_cast<const Json*>(node) : nothing;
}
// The shared pointer remembers how to delete a Json, even though its type is void from here on.
std::shared_ptr<const void> Keep(Json json) { return std::make_shared<const Json>(std::move(json)); }
}  // namespace

// This relies on document_ being declared before node_ in the class: members are initialised in
// that order.
Value::Value(int number) : document_(Keep(number)), node_(document_.get()) {}
Value::Value(double number) : document_(Keep(number)), node_(document_.get()) {}
Value::Value(bool truth) : document_(Keep(truth)), node_(document_.get()) {}
Value::Value(std::string text) : document_(Keep(std::move(text))), node_(document_.get()) {}

Value Value::ParseText(std::string_view text) {
    auto document = Keep(Json::parse(text, nullptr, true, true));
    // Taken before the move below, which leaves document empty.
    const void* node = document.get();
    return {std::move(document), node};
}

Value Value::ReadFile(const std::string& path) {
    std::ifstream file(Application::ContentFolder() + "/" + path);
    if (!file) throw std::runtime_error("there is no content file " + path);
    std::stringstream text;
    text << file.rdbuf();
    try {
        return ParseText(text.str());
    } catch (std::exception& mistake) {
        throw std::runtime_error(path + ": " + mistake.what());
    }
}
bool Value::FileExists(const std::string& path) { return std::ifstream(Application::ContentFolder() + "/" + path).good(); }

bool Value::IsNothing() const { return Node(node_).is_null(); }
bool Value::IsRecord() const { return Node(node_).is_object(); }
bool Value::IsList() const { return Node(node_).is_array(); }
bool Value::IsText() const { return Node(node_).is_string(); }
bool Value::IsNumber() const { return Node(node_).is_number(); }
bool Value::IsTruth() const { return Node(node_).is_boolean(); }

int Value::Int(int otherwise) const { return int(Long(otherwise)); }
// Numbers aren't read out of text: "5" gives the default. A fraction is cut off, so 2.9 gives 2.
int64_t Value::Long(int64_t otherwise) const { return IsNumber() ? Node(node_).get<int64_t>() : otherwise; }
float Value::Float(float otherwise) const { return float(Double(otherwise)); }
double Value::Double(double otherwise) const { return IsNumber() ? Node(node_).get<double>() : otherwise; }
bool Value::Bool(bool otherwise) const { return IsTruth() ? Node(node_).get<bool>() : otherwise; }
std::string Value::Text(std::string otherwise) const { return IsText() ? Node(node_).get<std::string>() : otherwise; }

size_t Value::Size() const { return IsRecord() || IsList() ? Node(node_).size() : 0; }

// A record gives its value here and its key through KeyAt with the same index. Size is 0 for
// anything but lists and records, so those end at the check.
Value Value::At(size_t index) const {
    auto& node = Node(node_);
    if (index >= Size()) return {};
    return {document_, node.is_object() ? &std::next(node.begin(), long(index)).value() : &node[index]};
}

Value Value::operator[](std::string_view key) const {
    auto& node = Node(node_);
    if (!node.is_object()) return {};
    auto found = node.find(std::string(key));
    return found == node.end() ? Value() : Value(document_, &*found);
}

// Tells a null entry from a missing one: with {"a": null}, ["a"] is nothing but Has("a") is true.
bool Value::Has(std::string_view key) const { return IsRecord() && Node(node_).contains(std::string(key)); }

std::string Value::KeyAt(size_t index) const {
    auto& node = Node(node_);
    return node.is_object() && index < node.size() ? std::next(node.begin(), long(index)).key() : std::string();
}

// What is no letter, in a file of somebody else's say, becomes a sign that stands for one.
std::string Value::Dump() const { return Node(node_).dump(-1, ' ', false, Json::error_handler_t::replace); }
