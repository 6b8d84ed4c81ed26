// A value of the hero that tells for a moment how it has changed: "12 +2".
#pragma once
#include <string>

class StatLine {
public:
    explicit StatLine(const char* unit = "") : unit_(unit) {}

    std::string Show(int value);
    std::string Show(float value);  // at most two decimals; what changes less isn't a change

private:
    std::string Show(const std::string& shown, float value);

    const char* unit_;
    float previous_ = 0, change_ = 0;
    double changedAt_ = 0;
};
