// What an enemy is doing. The states of a kind are shared: what they must remember of one enemy stands in the enemy.
#pragma once

template <class T>
class State {
public:
    virtual ~State() = default;
    virtual void Enter(T&) {}
    virtual void Excute(T&) {}  // one step, once a frame
    virtual void Exit(T&) {}
};

template <class T>
class StateMachine {
public:
    explicit StateMachine(T& owner) : character_(owner) {}

    // Without leaving the old one, as when the enemy wakes up.
    void SetCurrentState(State<T>& state) {
        current_ = &state;
        state.Enter(character_);
    }
    // Also to the state it is in, which begins anew.
    void ChangeState(State<T>& state) {
        if (current_) current_->Exit(character_);
        SetCurrentState(state);
    }
    void Update() {
        if (current_) current_->Excute(character_);
    }
    bool Is(const State<T>& state) const { return current_ == &state; }

private:
    T& character_;
    State<T>* current_ = nullptr;
};
