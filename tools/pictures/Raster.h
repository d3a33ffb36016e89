#pragma once

#include "engine/draw/Picture.h"

// Turns drawings into pixels.

// Draws an SVG at scale 2 as a PNG in the folder, and returns the PNG's path. Its name holds the hash of the drawing's
// text: as long as that stays the same, the PNG is used again.
std::filesystem::path Rasterise(const std::filesystem::path& svg, const std::filesystem::path& folder);

// The same picture at half the size.
Engine::PicturePage Halve(const Engine::PicturePage& page);
