#pragma once

#include "engine/draw/Picture.h"

namespace Engine {

// The pixels of a picture that lies in a file of its own, such as a PNG. Throws when it can't be read.
PicturePage ReadPictureFile(const std::filesystem::path& file);

}
