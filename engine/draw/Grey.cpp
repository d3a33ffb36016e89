#include "engine/draw/Grey.h"

namespace Engine {

PicturePage Grey(PicturePage picture) {
    // What each colour adds to the light that the eye sees, in parts of 256.
    constexpr std::uint32_t Red = 54, Green = 183, Blue = 19;
    for (std::uint32_t& pixel : picture.Pixels) {
        const std::uint32_t light = ((pixel >> 16 & 0xFF) * Red + (pixel >> 8 & 0xFF) * Green + (pixel & 0xFF) * Blue) >> 8;
        pixel = (pixel & 0xFF000000) | light << 16 | light << 8 | light;
    }
    return picture;
}

}
