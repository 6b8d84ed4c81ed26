#include "bosses/boss_arc.h"

#include "engine/base/log.h"
#include "grid/props/video_tape.h"

COMPONENT(Boss_Arc)

void Boss_Arc::VideoTapeDamaged(Ref<VideoTape>) { NOT_BUILT(); }
void Boss_Arc::VideoTapeRespawn(Ref<VideoTape>) { NOT_BUILT(); }
