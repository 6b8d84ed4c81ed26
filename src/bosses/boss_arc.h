// The last boss of the arcade.
#pragma once
#include "enemies/enemy.h"

class VideoTape;

class Boss_Arc : public Enemy {
public:
    void VideoTapeDamaged(Ref<VideoTape> tape);  // it was pushed into him
    void VideoTapeRespawn(Ref<VideoTape> tape);  // it broke: another one comes
};
