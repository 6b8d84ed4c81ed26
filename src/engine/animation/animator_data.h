// The states of an animator, from content/animators/NAME.json:
//
//     { "uses": "creature",
//       "parameters": { "Ready": 0, "Opened": "trigger" },
//       "pictures": { "attack_0": "slime_spit" },
//       "states": {
//         "Idle":   { "clip": "breathe" },
//         "Attack": { "clip": "lunge", "seconds": 0.6, "next": "Idle", "speed": "AttackSpeed", "events": { "Hit": 0.55
//         } }, "Full":   { "clip": "float", "when": ["Ready > 1", "!Attack"], "to": { "Idle": "Ready == 0" } } } }
//
// It begins in the first state. Every other one is entered from any state `when` its conditions hold, which by itself
// means: when the bool of its name is set. A later state cuts an earlier one short, never the other way round. `next`
// follows at the end of the clip, `to` leads on from this state alone. A state that neither loops nor has a `next` is
// final: it cuts any other short and stays as it ended until its own `to` leads out. A state may stand for another one,
// `"as": "Attack"`: it clears that one's bool, and neither follows on the other. Events come at a part of the clip from
// 0 to 1 and call an operation of the animated object, else of its nearest parent that has it.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/motion.h"
#include "engine/content/value.h"
#include "engine/draw/sprite.h"

struct AnimatorData {
    static const AnimatorData& Named(const std::string& name);  // throws when it is missing or wrong

    enum class Kind { Bool, Trigger, Number };
    struct Parameter {
        std::string name;
        Kind kind;
        float start;
    };
    struct Condition {
        int parameter;
        char sign;  // one of = ! < >
        float value;
    };
    using Conditions = std::vector<Condition>;
    struct Way {
        int to;
        Conditions when;
    };
    struct Event {
        float at;
        std::string operation;
        Value argument;
    };
    struct State {
        std::string name;
        Motion motion;
        bool series = false;                  // shows the renderer's pictures name_0, name_1, ... one after the other
        int next = -1, speed = -1, own = -1;  // the state after it; the parameters for its speed and the bool it clears
        Conditions when;                      // from any state; none: not at all
        std::vector<Way> ways;
        std::vector<Event> events;

        bool IsFinal() const { return next < 0 && !motion.loop; }
    };

    std::vector<Parameter> parameters;
    std::vector<State> states;
    std::vector<std::pair<std::string, std::string>> pictures;  // what a clip calls them, and their names
    int direction = -1;

    // A clip calls a picture "attack_0"; for a slime that is "slime_attack_0". Where that isn't drawn, the clip's picture before it
    // stays. Whoever strikes upwards or downwards may have "archer_attack_0_up" and "archer_attack_0_down" for it.
    std::vector<Sprite> PicturesOf(const State& state, const Sprite& own, int direction) const;
    int ParameterNamed(std::string_view name) const;  // -1 when there is none
    int StateNamed(std::string_view name) const;
    bool Cuts(int state, int current) const;

private:
    void ReadParameters(const Value& content);
    void ReadState(int index, const Value& content);
    int Reach(const std::string& state) const;  // throws when there is none
    int Declare(const std::string& name, Kind kind, float start);
    Conditions ReadConditions(const Value& content) const;
    Condition ReadCondition(const std::string& text) const;
};
