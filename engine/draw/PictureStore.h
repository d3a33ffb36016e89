#pragma once

#include "engine/draw/Picture.h"

namespace Engine {

// All pictures of the game, from the one file into which the build packs them. Opening it reads only the names and
// measures; pixels are unpacked page by page, when somebody asks for them. Pictures stay where they are as long as
// the store lives, and any thread may ask.
class PictureStore {
public:
    // Throws when the file is missing, cut short or no pack of pictures.
    explicit PictureStore(const std::filesystem::path& file);

    // The picture of that name, or nothing.
    const Picture* Find(std::string_view name) const;
    // All whose names begin so.
    std::vector<const Picture*> FindAll(std::string_view prefix) const;
    // The pictures of a composed scene, from back to front; none when there is no such scene.
    std::span<const ScenePlace> Scene(std::string_view name) const;

    int PageCount() const { return static_cast<int>(_pages.size()); }
    // Unpacks the pixels of a page: some milliseconds, so keep what is made of them. Throws when they are damaged.
    PicturePage ReadPage(int page) const;

private:
    struct PackedPage {
        int Width;
        int Height;
        std::span<const char> Data;
    };

    std::string _path;
    std::shared_ptr<const char> _file;
    std::size_t _size = 0;
    std::map<std::string, Picture, std::less<>> _pictures;
    std::map<std::string, std::vector<ScenePlace>, std::less<>> _scenes;
    std::vector<PackedPage> _pages;
};

}
