/*
 * Loads an image file through SDL_image and returns it as premultiplied ARGB pixels.
 */
#include "engine/draw/PictureFile.h"

#include "engine/values/Exception.h"

#include <SDL_image.h>

namespace Engine {

PicturePage ReadPictureFile(const std::filesystem::path& file) {
    using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
    const Surface read(IMG_Load(file.c_str()), SDL_FreeSurface);
    // A failed load passes on as null, so the test below catches both failures.
    const Surface image(read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_ARGB8888, 0) : nullptr, SDL_FreeSurface);
    if (!image) throw Exception("The picture " + file.string() + " can't be read: " + SDL_GetError());
    PicturePage page{image->w, image->h, decltype(PicturePage::Pixels)(std::size_t(image->w) * image->h)};
    // The surface's rows may be padded, hence its pitch; the page's rows are not.
    SDL_PremultiplyAlpha(image->w, image->h, image->format->format, image->pixels, image->pitch, SDL_PIXELFORMAT_ARGB8888,
                         page.Pixels.data(), image->w * 4);
    return page;
}

}
