// A torch on a wall, in the skin that the player chose.
#pragma once
#include "engine/base/list.h"
#include "engine/draw/light.h"

class Torch : public Component {
public:
    Ref<Object> lightTransform;
    Vec2 lightTransformLocalScale{1, 1};  // as it was lit; pets brighten it from there

    void SetSkin(int index);  // ignored when there is no such skin

protected:
    void Create() override;
    void Start() override;

private:
    List<Ref<Object>> torchSkins;

    FIELDS(torchSkins, lightTransform)
};
