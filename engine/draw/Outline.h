#pragma once

#include "engine/draw/Picture.h"

namespace Engine {

// The white rim around what a picture shows. It stands out by its width on each side, and so does the new picture.
PicturePage Outline(const PicturePage& picture, int width);

}
