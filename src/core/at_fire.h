// What a camp fire keeps of the run. A value says so where it is declared, and whoever comes back to the fire finds it as it
// was when the fire was lit:
//
//     int stageKill = 0, stageMistake = 0;
//     AtFire atFire_{stageKill, stageMistake};
#pragma once
#include <functional>
#include <vector>

class AtFire {
public:
    template <class... T>
    explicit AtFire(T&... values) {
        keep_ = [... at = &values] { return std::function<void()>([... at = at, ... then = *at] { ((*at = then), ...); }); };
        All().push_back(this);
    }
    // The same where something follows from the values. It is told once all of them are back.
    template <class C, class... T>
    AtFire(C* owner, void (C::*renewed)(), T&... values) : AtFire(values...) {
        renewed_ = [owner, renewed] { (owner->*renewed)(); };
    }
    ~AtFire() { std::erase(All(), this); }
    AtFire(const AtFire&) = delete;

    static void Keep() {
        for (AtFire* each : All()) each->restore_ = each->keep_();
    }
    // What has come since the fire was lit stays as it is.
    static void Restore() {
        for (AtFire* each : All())
            if (each->restore_) each->restore_();
        for (AtFire* each : std::vector(All()))
            if (each->restore_ && each->renewed_) each->renewed_();
    }

private:
    // Never destroyed: the last of those who are in it may outlive the end of main.
    static std::vector<AtFire*>& All() {
        static auto& all = *new std::vector<AtFire*>;
        return all;
    }

    std::function<std::function<void()>()> keep_;
    std::function<void()> restore_, renewed_;
};
