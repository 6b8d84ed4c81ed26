// Keeps the hero in view without running after his every step, and shakes when something hits hard.
#pragma once
#include "core/singleton.h"
#include "core/shake_type.h"
#include "engine/draw/camera.h"

class FollowCamera : public Singleton<FollowCamera, Singletons::followCamera> {
public:
    Color stageColor = Color::Black;
    Vec2 followOffset{0, 0};               // the interface shifts it when its bottom menu folds

    void Shake(int preset);                // 0 a hit, 1 a stronger one, 2 the strongest
    void SnapToPlayer();                   // at once where it would come to rest

protected:
    void Update() override;

private:
    Vec2 RestingPlace() const;
    Ref<Object> shaken;                    // the camera's child or parent that trembles

    OPTIONAL(shaken)
};
