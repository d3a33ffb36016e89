// Packs the drawings of a folder, as the drawing kit writes it, into the file that the game reads.

#include "engine/draw/PictureFile.h"
#include "engine/draw/PictureWriter.h"
#include "engine/values/Exception.h"
#include "tools/pictures/Raster.h"

#include <fstream>
#include <future>
#include <iostream>

using namespace Engine;

namespace {

// How many are unpacked at a time: all of them together would fill a gigabyte.
constexpr std::size_t Batch = 8;

// Filled in stages: ReadIndex sets About, Rasterise gives Drawn, and packing fills Pages, whose
// contents then move into the writer.
struct Sprite {
    Picture About;
    // There is one at scale 1 and one at scale 2.
    std::array<PictureWriter::PackedPage, 2> Pages;
    std::filesystem::path Drawn;
};

struct Index {
    std::vector<Sprite> Sprites;
    std::vector<std::pair<std::string, std::vector<ScenePlace>>> Scenes;
};

// The index is a row of words. A sprite has a name, its view as four numbers, then four for the
// borders and four for the bleed; a place has a name and two numbers, and belongs to the scene
// named last.
Index ReadIndex(const std::filesystem::path& file) {
    std::ifstream in(file);
    if (!in) throw Exception("The index " + file.string() + " can't be read.");
    Index index;
    for (std::string kind, name; in >> kind >> name;) {
        if (kind == "sprite") {
            Rect view;
            Edges borders, bleed;
            in >> view.X >> view.Y >> view.Width >> view.Height;
            for (Edges* edges : {&borders, &bleed}) in >> edges->Left >> edges->Top >> edges->Right >> edges->Bottom;
            // The origin is the view's position negated: a view that starts at (-3, -4) has it at
            // (3, 4).
            index.Sprites.push_back({{name, view.Size(), Vec2{} - view.Position(), borders, bleed, {}}, {}, {}});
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
    // A word where a number belongs makes the stream fail before its end, which also stops the
    // loop.
    if (!in.eof()) throw Exception("The index " + file.string() + " has a line that can't be read.");
    return index;
}

// Does the work for each sprite, on as many threads as the machine has.
void ForEach(std::span<Sprite*> sprites, const std::function<void(Sprite&)>& work) {
    // Hands each index to exactly one thread, so work needs no lock for its own sprite. What
    // sprites share, work has to guard itself.
    std::atomic<std::size_t> next = 0;
    std::vector<std::future<void>> threads;
    // hardware_concurrency may return 0 when the number is unknown.
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) {
        threads.push_back(std::async(std::launch::async, [&] {
            for (std::size_t mine; (mine = next++) < sprites.size();) work(*sprites[mine]);
        }));
    }
    // Passes on an exception thrown by work. The remaining futures then wait for their threads
    // when they are destroyed, before next goes away.
    for (auto& thread : threads) thread.get();
}

void Pack(const std::filesystem::path& folder, const std::filesystem::path& file) {
    Index index = ReadIndex(folder / "index.txt");
    const std::filesystem::path drawn = folder / "drawn";
    std::filesystem::create_directories(drawn);
    // These point into index.Sprites, which must not grow or shrink from here on.
    std::vector<Sprite*> sprites;
    for (Sprite& sprite : index.Sprites) sprites.push_back(&sprite);
    ForEach(sprites, [&](Sprite& sprite) { sprite.Drawn = Rasterise(folder / (sprite.About.Name + ".svg"), drawn); });

    PictureWriter writer;
    for (std::size_t i = 0; i < sprites.size(); i += Batch) {
        // The last batch may be smaller: 20 sprites make batches of 8, 8 and 4.
        const auto batch = std::span(sprites).subspan(i, std::min(Batch, sprites.size() - i));
        ForEach(batch, [](Sprite& sprite) {
            const PicturePage large = ReadPictureFile(sprite.Drawn);
            // Index 0 is scale 1 and index 1 is scale 2, as the PNG was drawn at twice the size.
            // The unpacked pixels are gone when the work on the sprite ends.
            sprite.Pages = {PictureWriter::Pack(Halve(large)), PictureWriter::Pack(large)};
        });
        // Pages are added on this thread in the order of the index, so the writer isn't shared and
        // the order doesn't depend on which thread was faster.
        for (Sprite* sprite : batch) {
            for (std::size_t scale = 0; scale < sprite->Pages.size(); ++scale) {
                sprite->About.Pages[scale] = writer.AddPage(std::move(sprite->Pages[scale]));
            }
        }
    }

    std::set<std::filesystem::path> kept;
    for (Sprite& sprite : index.Sprites) {
        kept.insert(sprite.Drawn);
        // Follows the loop over the batches, because About needs its page numbers by then.
        writer.AddPicture(std::move(sprite.About));
    }
    for (auto& [name, places] : index.Scenes) writer.AddScene(name, std::move(places));
    writer.Save(file);
    // Clears away PNGs of drawings that have changed or left the index. This comes after saving,
    // so a run that fails earlier keeps what it could use again.
    for (const auto& entry : std::filesystem::directory_iterator(drawn)) {
        if (!kept.contains(entry.path())) std::filesystem::remove(entry.path());
    }
}

}

int main(int count, char** arguments) {
    // The program's own name counts as the first of the three. Wrong usage ends with 2, a failure
    // while packing with 1.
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
