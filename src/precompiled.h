// What nearly every file of the game includes.
#pragma once
#include <algorithm>
#include <array>
#include <cmath>
#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <source_location>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <unordered_map>
#include <utility>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

#include "engine/animation/animator.h"
#include "engine/content/data.h"
#include "engine/content/template.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/objects/world.h"
#include "engine/physics/collider.h"
#include "engine/time/tween.h"
