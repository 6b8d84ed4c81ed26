#pragma once
#include "engine/time/tween.h"

// How far along a tween is, from 0 to 1, after that part of its time.
float Eased(Ease ease, float part, float overshoot);
