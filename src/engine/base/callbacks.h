// A list of callbacks. Each names its owner and falls silent when the owner is gone.
//
//     HPChange.Add(this, &Player::HPCheck);
//     HPChange();
//
// It runs over a copy, so a callback may add and remove; one that throws doesn't stop the rest.
#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "engine/base/log.h"
#include "engine/base/method.h"
#include "engine/base/ref.h"

template <class... A>
class Callbacks {
public:
    template <class C>
    void Add(C* owner, void (C::*method)(A...)) {
        Change().push_back({Ref<C>(owner), owner, Method(method), [method, owner](A... a) { (owner->*method)(a...); }});
    }
    template <class C, class B>
        requires(!std::is_same_v<C, B> && std::is_base_of_v<B, C>)
    void Add(C* owner, void (B::*method)(A...)) {
        Add(static_cast<B*>(owner), method);
    }
    // Who needn't know what it is about leaves the arguments out.
    template <class C, class B>
        requires(sizeof...(A) > 0 && std::is_base_of_v<B, C>)
    void Add(C* owner, void (B::*method)()) {
        Change().push_back({Ref<C>(owner), owner, Method(method), [method, owner](A...) { (owner->*method)(); }});
    }
    // Any callable, kept until Clear or until its owner is gone.
    template <class C, class F>
        requires std::is_invocable_v<F, A...>
    void Add(C* owner, F callback) {
        Change().push_back({Ref<C>(owner), owner, Method(), std::move(callback)});
    }
    // Takes out the last one like it.
    template <class C, class B>
    void Remove(C* owner, void (B::*method)(A...)) {
        if (!list_) return;
        auto& list = Change();
        for (size_t i = list.size(); i-- > 0;)
            if (list[i].owner == Ref<Component>(owner) && list[i].method == Method(method)) {
                list.erase(list.begin() + long(i));
                return;
            }
    }
    void Clear() { list_.reset(); }
    bool Empty() const { return !list_ || list_->empty(); }

    void operator()(A... arguments) const {
        auto copy = list_;  // only a pointer: the list is replaced when it changes
        if (!copy) return;
        for (auto& entry : *copy)
            if (entry.owner) Guarded(entry.component, "callback", [&] { entry.call(arguments...); });
    }

private:
    struct Entry {
        Ref<Component> owner;
        const Component* component;
        Method method;
        std::function<void(A...)> call;
    };
    std::vector<Entry>& Change() {
        if (!list_)
            list_ = std::make_shared<std::vector<Entry>>();
        else if (list_.use_count() > 1)
            list_ = std::make_shared<std::vector<Entry>>(*list_);
        return *list_;
    }
    std::shared_ptr<std::vector<Entry>> list_;
};
