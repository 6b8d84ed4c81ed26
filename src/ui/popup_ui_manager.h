// Popups of the second interface.
#pragma once
#include "core/singleton.h"

class PopupUIManager : public Singleton<PopupUIManager, Singletons::PopupUIManager> {
};
