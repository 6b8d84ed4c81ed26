// Data assets: a struct with RECORD over a file of content/data/.
#pragma once
#include <map>

#include "engine/content/fields.h"

void ReadDataFile(const std::string& path, void* record, void (*read)(void* record, const Value& content, Object* owner));

// Fills the record from the file; throws when it is missing or wrong.
template <class T>
T ReadData(const std::string& file) {
    T record{};
    ReadDataFile("data/" + file + ".json", &record, &FieldOf<T>::Read);
    return record;
}

// Names a data asset that content gives, as `"data": "monsters/slime"`. It is read once and shared.
template <class T>
class Data {
public:
    void Read(const Value& value) { *this = Named(value.Text()); }
    static Data Named(const std::string& file) {
        static std::map<std::string, std::shared_ptr<const T>> known;
        auto& record = known[file];
        if (!record) record = std::make_shared<const T>(ReadData<T>(file));
        Data data;
        data.name_ = file;
        data.record_ = record;
        return data;
    }
    explicit operator bool() const { return record_ != nullptr; }
    const T* operator->() const { return &**this; }
    const T& operator*() const {
        if (!record_) ThrowEmpty(typeid(T));
        return *record_;
    }
    const std::string& Name() const { return name_; }

private:
    std::string name_;
    std::shared_ptr<const T> record_;
};
