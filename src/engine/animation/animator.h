// Plays the states of a data file of content/animators/: each a clip that moves, stretches, tints or changes the
// picture, with events that call components. What a clip does is only drawn; place and colour stay as the code set
// them.
#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/objects/component.h"

struct AnimatorData;

class Animator : public Component {
public:
    using OnlySeenOrHeard = void;
    Animator();
    ~Animator() override;

    // Parameters. A bool named after a state is cleared when that state is left, also when it is cut short.
    bool Bool(std::string_view name) const;
    void Bool(std::string_view name, bool value);
    int Int(std::string_view name) const;
    void Int(std::string_view name, int value);
    float Float(std::string_view name) const;
    void Float(std::string_view name, float value);
    void Trigger(std::string_view name);
    void ResetBools(std::string_view except = "");  // back to their defaults

    void Play(std::string_view state);  // from its start
    std::string_view State() const;
    bool Is(std::string_view state) const { return State() == state; }
    float Progress() const;  // 1 at the end of the clip, above 1 when it loops
    bool Has(std::string_view state) const;
    float Length(std::string_view state) const;  // seconds at speed 1

    // Only drawn, over whatever state is playing: it enters none and delays none. A clip, whose "forward" goes that way,
    // and a picture that stands still for a while of real time, unless a new state begins.
    void Over(std::string_view clip, Vec2 way = {0, 0});
    std::string_view Over() const;  // empty when there is none, or no longer
    void StandStill(float seconds);

    float Speed() const;
    void Speed(float speed);            // 0 freezes it
    void Use(const std::string& data);  // another set of states
    const AnimatorData& States() const;

    // For AnimationEnd: how often the state was entered, and left, and whether it could still begin.
    int Entered(std::string_view state) const;
    int Left(std::string_view state) const;
    bool CanBegin(std::string_view state) const;

    static void StepAll();

protected:
    void Enable() override;
    void Disable() override;

private:
    struct Playing;
    Playing& Now() const;  // reads the data when it is first needed
    float Value(std::string_view parameter) const;
    void Value(std::string_view parameter, float value);

    std::string data;  // the file's name
    mutable std::unique_ptr<Playing> playing_;
    float speed_ = 1;

    FIELDS(data)
};
