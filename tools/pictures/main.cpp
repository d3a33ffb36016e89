// Packs the drawings of a folder, as the drawing kit writes it, into the file that the game reads.

#include "engine/draw/PictureWriter.h"
#include "engine/values/Exception.h"
#include "tools/pictures/Atlas.h"
#include "tools/pictures/Raster.h"

#include <fstream>
#include <future>
#include <iostream>

using namespace Engine;

namespace {

// Larger pictures, in canvas units, lie alone.
constexpr float LargestShared = 512;

struct Sprite {
    Picture About;
    // Lies there together with the others of that number; 0 when it lies alone.
    int Sheet = 0;
    // At scale 1 and 2, until they are on their pages.
    std::array<PicturePage, 2> Pixels;
    std::filesystem::path Drawn;
};

struct Index {
    std::vector<Sprite> Sprites;
    std::vector<std::pair<std::string, std::vector<ScenePlace>>> Scenes;
};

Index ReadIndex(const std::filesystem::path& file) {
    std::ifstream in(file);
    if (!in) throw Exception("The index " + file.string() + " can't be read.");
    Index index;
    int sheets = 0;
    bool isAlone = false;
    for (std::string kind, name; in >> kind;) {
        if (kind == "sheet" || kind == "singles") {
            isAlone = kind == "singles";
            sheets += !isAlone;
            continue;
        }
        in >> name;
        if (kind == "sprite") {
            Rect view;
            Edges borders, bleed;
            in >> view.X >> view.Y >> view.Width >> view.Height;
            for (Edges* edges : {&borders, &bleed}) in >> edges->Left >> edges->Top >> edges->Right >> edges->Bottom;
            const bool isLarge = std::max(view.Width, view.Height) > LargestShared;
            index.Sprites.push_back({{name, view.Size(), Vec2{} - view.Position(), borders, bleed, {}}, isAlone || isLarge ? 0 : sheets, {}, {}});
        } else if (kind == "scene") {
            index.Scenes.push_back({name, {}});
        } else if (kind == "place" && !index.Scenes.empty()) {
            Vec2 position;
            in >> position.X >> position.Y;
            index.Scenes.back().second.push_back({name, position});
        } else {
            throw Exception("The index " + file.string() + " has a line that begins with " + kind + ".");
        }
    }
    if (!in.eof()) throw Exception("The index " + file.string() + " has a line that can't be read.");
    return index;
}

// Does the work for each sprite, on as many threads as the machine has.
void ForEach(std::span<Sprite*> sprites, const std::function<void(Sprite&)>& work) {
    std::atomic<std::size_t> next = 0;
    std::vector<std::future<void>> threads;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) {
        threads.push_back(std::async(std::launch::async, [&] {
            for (std::size_t mine; (mine = next++) < sprites.size();) work(*sprites[mine]);
        }));
    }
    for (auto& thread : threads) thread.get();
}

// Lays a sheet's pictures together on pages, those of scale 1 apart from those of scale 2.
void PackSheet(std::span<Sprite*> sprites, PictureWriter& writer) {
    for (int scale = 0; scale < 2; ++scale) {
        Atlas atlas;
        for (Sprite* sprite : sprites) sprite->About.Places[scale] = atlas.Add(sprite->Pixels[scale]);
        int first = -1;
        for (const PicturePage& page : atlas.Pages()) {
            const int number = writer.AddPage(page);
            if (first < 0) first = number;
        }
        for (Sprite* sprite : sprites) {
            sprite->About.Places[scale].Page += first;
            sprite->Pixels[scale] = {};
        }
    }
}

void PackAlone(Sprite& sprite, PictureWriter& writer) {
    for (int scale = 0; scale < 2; ++scale) {
        PicturePage& page = sprite.Pixels[scale];
        sprite.About.Places[scale] = {writer.AddPage(page), {0, 0, float(page.Width), float(page.Height)}};
        page = {};
    }
}

void Pack(const std::filesystem::path& folder, const std::filesystem::path& file) {
    Index index = ReadIndex(folder / "index.txt");
    const std::filesystem::path drawn = folder / "drawn";
    std::filesystem::create_directories(drawn);
    std::vector<Sprite*> all;
    std::map<int, std::vector<Sprite*>> sheets;
    for (Sprite& sprite : index.Sprites) {
        all.push_back(&sprite);
        sheets[sprite.Sheet].push_back(&sprite);
    }
    ForEach(all, [&](Sprite& sprite) { sprite.Drawn = Rasterise(folder / (sprite.About.Name + ".svg"), drawn); });
    const auto load = [](Sprite& sprite) {
        auto& [single, twice] = sprite.Pixels;
        twice = Load(sprite.Drawn);
        single = Halve(twice);
        for (PicturePage& page : sprite.Pixels) SpreadColours(page);
    };

    PictureWriter writer;
    for (auto& [number, sprites] : sheets) {
        if (number) {
            ForEach(sprites, load);
            PackSheet(sprites, writer);
            continue;
        }
        // A few at a time: all of them together would fill a gigabyte.
        constexpr std::size_t batch = 8;
        for (std::size_t i = 0; i < sprites.size(); i += batch) {
            const auto some = std::span(sprites).subspan(i, std::min(batch, sprites.size() - i));
            ForEach(some, load);
            for (Sprite* sprite : some) PackAlone(*sprite, writer);
        }
    }

    std::set<std::filesystem::path> kept;
    for (Sprite& sprite : index.Sprites) {
        kept.insert(sprite.Drawn);
        writer.AddPicture(std::move(sprite.About));
    }
    for (auto& [name, places] : index.Scenes) writer.AddScene(name, std::move(places));
    writer.Save(file);
    for (const auto& entry : std::filesystem::directory_iterator(drawn)) {
        if (!kept.contains(entry.path())) std::filesystem::remove(entry.path());
    }
}

}

int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "Usage: pack-pictures FOLDER FILE\n";
        return 2;
    }
    try {
        Pack(arguments[1], arguments[2]);
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
