#pragma once

#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"

namespace Engine {

// Draws a widget's picture over a rectangle: its corners and edges keep their measures, times the scale, and its shadow stands
// out. Its pieces meet on whole pixels, so that no seam is seen between them. In a place too small for them the borders shrink
// together. Other pictures are stretched as a whole.
void DrawNineSlice(Painter& painter, const Picture& picture, const Affine& toRoot, const Rect& place, Color tint, float borderScale = 1);

}
