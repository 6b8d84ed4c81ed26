// The languages, in the column order of the text table.
#pragma once
#include "engine/base/named_enum.h"

NAMED_ENUM(LanguageCode, USA, Japan, Korea, Spain, Portugal, France, Germany, Russia, Taiwan, China, Vietnam, Italy, Total)
