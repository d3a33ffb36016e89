#pragma once

#include "engine/draw/Picture.h"

namespace Engine {

// The picture with so many pixels for each one that it has, each way: at least half, or some would be passed over.
PicturePage Shrink(const PicturePage& picture, float scale);

}
