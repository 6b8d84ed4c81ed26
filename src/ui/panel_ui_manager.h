// Panels of the second interface.
#pragma once
#include "core/singleton.h"

class PanelUIManager : public Singleton<PanelUIManager, Singletons::PanelUIManager> {
};
