#pragma once

#include "engine/draw/Picture.h"

// How a pack of pictures is laid out: Start, the contents, then the pages one after the other, each packed with
// zstd. Describe() names the members of the contents in their order, once for PictureStore, which reads them,
// and once for PictureWriter. Whenever they change, the number at the end of the sign grows.

namespace Engine::PictureFormat {

constexpr std::array<char, 8> Sign = {'P', 'I', 'C', 'T', 'U', 'R', 'E', '2'};

struct Start {
    std::array<char, 8> FileSign = Sign;
    std::uint64_t ContentsSize = 0;
};

struct Page {
    std::int32_t Width = 0;
    std::int32_t Height = 0;
    std::uint64_t PackedSize = 0;
};

struct Scene {
    std::string Name;
    std::vector<ScenePlace> Places;
};

struct Contents {
    std::vector<Page> Pages;
    std::vector<Picture> Pictures;
    std::vector<Scene> Scenes;
};

// A stream passes on plain values, texts and, through the Describe() of their elements, lists.
void Describe(auto& stream, Page& page) { stream(page.Width, page.Height, page.PackedSize); }
void Describe(auto& stream, Picture& picture) {
    stream(picture.Name, picture.Size, picture.Pivot, picture.Borders, picture.Bleed, picture.Pages);
}
void Describe(auto& stream, ScenePlace& place) { stream(place.Picture, place.Position); }
void Describe(auto& stream, Scene& scene) { stream(scene.Name, scene.Places); }
void Describe(auto& stream, Contents& contents) { stream(contents.Pages, contents.Pictures, contents.Scenes); }

}
