// Keeps the hero in view without running after his every step, and shakes when something hits hard.
#pragma once
#include "core/singleton.h"
#include "core/view/shake_type.h"

class FollowCamera : public Singleton<FollowCamera, Singletons::followCamera> {
public:
    // Where the middle of the view lies while the bottom menu is folded, and while it covers the lower part.
    static constexpr Vec2 upOffset{1, 0}, downOffset{1, -2.5f};
    Vec2 followOffset = downOffset;
    Color stageColor = Color::Hex(0x0a1422);

    Vec2 GetFollowPosition() const;  // where it should stand now
    void SnapToPlayer();
    void Shake(int index);  // as ShakeType

protected:
    void Update() override;

private:
    Ref<Object> shaken;       // the child with the camera, which trembles
    Ref<Object> abyssEffect;  // the mist that seeps in there
    float shakePower_ = 0;    // of the last one

    FIELDS(shaken, abyssEffect)
};
