// Small things that circle somebody: as many as he has won. They may melt away one by one.
#pragma once
#include "core/at_fire.h"
#include "engine/base/list.h"
#include "engine/draw/sprite_renderer.h"

class Character;

class Tokens : public Component {
public:
    int most = 3;
    float meltTime = 0;  // seconds since the last change until one is lost; 0 keeps them

    int Count() const { return count_; }
    void Count(int value);  // within its limits
    bool IsFull() const { return count_ >= most; }

protected:
    void Update() override;

private:
    void Show();

    Sprite picture;
    Vec2 reach{0.65f, 0.2f};  // of the ring
    float turnTime = 3;       // seconds for a round
    List<Ref<SpriteRenderer>> shown_;
    int count_ = 0;
    float sinceChange_ = 0, angle_ = 0;
    AtFire atFire_{this, &Tokens::Show, count_};

    FIELDS(picture, reach, turnTime, most)
};
