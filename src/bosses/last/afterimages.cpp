#include "bosses/last/afterimages.h"

#include "engine/draw/sprite_renderer.h"
#include "engine/time/tween.h"

COMPONENT(Afterimages)

namespace {
constexpr float spacing = 0.05f, fading = 0.3f, firstAlpha = 0.5f;
}

void Afterimages::Update() {
    if (Time::Now() < next_) return;
    next_ = Time::Now() + double(spacing);
    Leave();
}

void Afterimages::Leave() const {
    auto own = object().GetBelow<SpriteRenderer>();
    Object& left = Object::Make("Afterimage", object().Parent());
    left.Position(own->object().Position());
    auto& picture = left.Add<SpriteRenderer>();
    picture.sprite = own->Shown();
    picture.flipX = own->flipX;
    picture.order = own->order - 1;
    picture.Color(Color::White.WithAlpha(firstAlpha));
    Tweens::Fade(picture, 0, fading).Then(&picture, [&picture] { picture.object().Destroy(); });
}
