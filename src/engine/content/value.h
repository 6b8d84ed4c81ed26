// A value of a data file: a number, text, truth value, list or record. Reading what isn't there gives the default.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Value {
public:
    Value() = default;  // nothing
    Value(int number);
    Value(double number);
    Value(bool truth);
    Value(std::string text);
    Value(const char* text) : Value(std::string(text)) {}

    static Value ParseText(std::string_view text);   // throws on a mistake, with its line
    static Value ReadFile(const std::string& path);  // relative to the content folder; comments are allowed
    static bool FileExists(const std::string& path);

    bool IsNothing() const;
    bool IsRecord() const;
    bool IsList() const;
    bool IsText() const;
    bool IsNumber() const;
    bool IsTruth() const;
    explicit operator bool() const { return !IsNothing(); }

    int Int(int otherwise = 0) const;
    int64_t Long(int64_t otherwise = 0) const;
    float Float(float otherwise = 0) const;
    double Double(double otherwise = 0) const;
    bool Bool(bool otherwise = false) const;
    std::string Text(std::string otherwise = "") const;

    size_t Size() const;           // of a list or record
    Value At(size_t index) const;  // of a list or record, in file order
    Value operator[](std::string_view key) const;
    bool Has(std::string_view key) const;
    std::string KeyAt(size_t index) const;
    std::string Dump() const;  // as compact JSON

private:
    class Document;
    Value(std::shared_ptr<const void> document, const void* node) : document_(std::move(document)), node_(node) {}
    std::shared_ptr<const void> document_;
    const void* node_ = nullptr;
};
