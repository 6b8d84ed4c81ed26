// A vector whose indices are checked: a wrong one throws and is logged, and the game goes on.
#pragma once
#include <algorithm>
#include <vector>

template <class T>
class List : public std::vector<T> {
public:
    using std::vector<T>::vector;
    // The index is a whole number or a value of an enumeration; a negative one is wrong too.
    template <class I>
    decltype(auto) operator[](I index) {
        return this->at(static_cast<size_t>(index));
    }
    template <class I>
    decltype(auto) operator[](I index) const {
        return this->at(static_cast<size_t>(index));
    }

    int Count() const { return int(this->size()); }
    bool Contains(const T& item) const { return std::find(this->begin(), this->end(), item) != this->end(); }
    // Takes out the first equal item; tells whether there was one.
    bool Remove(const T& item) {
        auto at = std::find(this->begin(), this->end(), item);
        if (at == this->end()) return false;
        this->erase(at);
        return true;
    }
    void AddOnce(const T& item) {
        if (!Contains(item)) this->push_back(item);
    }
};
