// The last boss of the arcade.
#pragma once
#include "enemies/enemy.h"

class Boss_Arc : public Enemy {};
