// The second interface, made of panels.
#pragma once
#include "core/singleton.h"

class CanvasUIManager : public Singleton<CanvasUIManager, Singletons::CanvasUIManager> {
};
