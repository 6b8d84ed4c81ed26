// Events that the channel front sends to the game.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(ClientEventType, ReturnGame, ShowBanner, HideBanner, ShowInter, ShowVideo, ShowBigNative)
