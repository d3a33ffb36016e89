#pragma once

#include "engine/draw/Picture.h"

namespace Engine {

// The picture without its colours: only how light it is remains.
PicturePage Grey(PicturePage picture);

}
