#include "heroes/tokens.h"

#include "characters/character.h"

#include <cmath>
#include <glm/gtc/constants.hpp>

COMPONENT(Tokens)

void Tokens::Count(int value) {
    count_ = std::clamp(value, 0, most);
    sinceChange_ = 0;
    Show();
}

void Tokens::Show() {
    while (shown_.Count() < count_) {
        auto& renderer = Object::Make("Token", &object()).Add<SpriteRenderer>();
        renderer.sprite = picture;
        renderer.pivot = Pivot::Center;
        shown_.push_back(&renderer);
    }
    for (int i = 0; i < shown_.Count(); ++i) shown_[i]->object().Switch(i < count_);
}

// Those on the far side are behind him.
void Tokens::Update() {
    if (count_ == 0) return;
    sinceChange_ += Time::Delta();
    if (meltTime > 0 && sinceChange_ >= meltTime) Count(count_ - 1);
    angle_ += Time::Delta() / turnTime;
    auto owner = object().GetAbove<Character>();
    for (int i = 0; i < count_; ++i) {
        float turn = glm::two_pi<float>() * (angle_ + float(i) / float(count_));
        shown_[i]->object().LocalPosition({reach.x * std::cos(turn), reach.y * std::sin(turn)});
        shown_[i]->order = owner->thisRenderer->order + (std::sin(turn) > 0 ? -1 : 3);
    }
}
