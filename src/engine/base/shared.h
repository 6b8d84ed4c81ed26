// A plain record with several holders, such as a cell of the grid. Using an empty one throws.
#pragma once
#include <memory>

#include "engine/base/ref.h"

template <class T>
class Shared {
public:
    Shared() = default;
    Shared(std::nullptr_t) {}
    Shared(std::shared_ptr<T> record) : record_(std::move(record)) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Shared(const Shared<U>& other) : record_(other.Pointer()) {}

    explicit operator bool() const { return record_ != nullptr; }
    T* operator->() const {
        if (!record_) ThrowEmpty(typeid(T));
        return record_.get();
    }
    T& operator*() const { return *operator->(); }
    T* Raw() const { return record_.get(); }
    const std::shared_ptr<T>& Pointer() const { return record_; }
    friend bool operator==(const Shared& a, const Shared& b) { return a.record_ == b.record_; }

private:
    std::shared_ptr<T> record_;
};

template <class T, class... A>
Shared<T> MakeShared(A&&... arguments) {
    return Shared<T>(std::make_shared<T>(std::forward<A>(arguments)...));
}
