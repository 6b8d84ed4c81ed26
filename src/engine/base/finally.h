// Gives back what was borrowed, however the scope or routine ends.
#pragma once
#include <utility>

template <class F>
class [[nodiscard]] Finally {
public:
    explicit Finally(F giveBack) : giveBack_(std::move(giveBack)) {}
    ~Finally() { giveBack_(); }
    Finally(const Finally&) = delete;
    Finally& operator=(const Finally&) = delete;

private:
    F giveBack_;
};
