#pragma once

#include "engine/draw/PictureFormat.h"

namespace Engine {

// Makes the file that PictureStore reads. Pages are packed as they come in, so that they needn't all be in memory.
class PictureWriter {
public:
    struct PackedPage {
        int Width = 0;
        int Height = 0;
        std::string Data;
    };
    // This is the long part of the work, and any thread may do it.
    static PackedPage Pack(const PicturePage& page);

    // Returns the number by which pictures name the page.
    int AddPage(PackedPage page);
    int AddPage(const PicturePage& page) { return AddPage(Pack(page)); }
    void AddPicture(Picture picture) { _contents.Pictures.push_back(std::move(picture)); }
    void AddScene(std::string name, std::vector<ScenePlace> places) { _contents.Scenes.push_back({std::move(name), std::move(places)}); }

    // Takes the place of an older file at once, so that a game that still reads it isn't disturbed.
    void Save(const std::filesystem::path& file);

private:
    PictureFormat::Contents _contents;
    std::vector<std::string> _pages;
};

}
