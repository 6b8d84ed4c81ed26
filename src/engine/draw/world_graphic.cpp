#include "engine/draw/world_graphic.h"

#include "engine/draw/world_painter.h"

void WorldGraphic::Enable() { WorldPainter::Add(*this); }
void WorldGraphic::Disable() { WorldPainter::Remove(*this); }
