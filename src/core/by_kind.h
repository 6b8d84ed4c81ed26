// A list with one entry for each kind of an enumeration (without its closing `Total`), indexed by the kind. In a data
// file it is a record: { "SwordMan": ..., "Archer": ... }; a kind left out keeps the default.
#pragma once
#include "engine/base/list.h"
#include "engine/content/fields.h"

template <NamedEnum Kind>
const List<Kind>& KindsOf() {
    static const List<Kind> kinds = [] {
        List<Kind> all;
        for (Kind kind : ValuesOf<Kind>())
            if (NameOf(kind) != "Total") all.push_back(kind);
        return all;
    }();
    return kinds;
}

template <NamedEnum Kind, class T>
class ByKind : public List<T> {
public:
    ByKind() : List<T>(KindsOf<Kind>().size()) {}

    void Read(const Value& record) {
        for (size_t i = 0; i < record.Size(); ++i) {
            std::string name = record.KeyAt(i);
            if (auto kind = Parse<Kind>(name))
                FieldOf<T>::Read(&(*this)[*kind], record.At(i), nullptr);
            else
                ReportUnknownKey(name);
        }
    }
};
