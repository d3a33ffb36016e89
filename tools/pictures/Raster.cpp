/*
 * Turns SVG drawings into PNG files with the external program rsvg-convert and halves pictures in
 * memory. Rasterise reads the drawing, hashes its text into the PNG's name and starts the program
 * only if no PNG of that name exists. Halve works on pixels alone and touches no files.
 */
#include "tools/pictures/Raster.h"

#include "engine/values/Exception.h"

#include <fstream>
#include <iterator>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

using Engine::PicturePage;

namespace {

std::string ReadText(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary);
    if (!in) throw Engine::Exception("The drawing " + file.string() + " can't be read.");
    return {std::istreambuf_iterator<char>(in), {}};
}

// FNV-1a: the same on every machine and in every build.
std::string HashOf(std::string_view text) {
    std::uint64_t hash = 0xcbf29ce484222325;
    // Without the cast, letters above 127 would be negative where char is signed, and the hash
    // would differ between machines.
    for (const char letter : text) hash = (hash ^ static_cast<unsigned char>(letter)) * 0x100000001b3;
    char digits[17];
    std::snprintf(digits, sizeof digits, "%016llx", static_cast<unsigned long long>(hash));
    return digits;
}

// Takes the words by value, because the arguments point into them and must be writable. No shell
// is involved, so spaces in paths need no quoting.
void Run(std::vector<std::string> words) {
    std::vector<char*> arguments;
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    pid_t child = 0;
    int status = 0;
    // Waits for the program to end; a non-zero status covers an exit with an error as well as a
    // death by signal.
    if (posix_spawnp(&child, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0 || waitpid(child, &status, 0) != child ||
        status != 0) {
        throw Engine::Exception(words[0] + " failed on " + words.back() + ".");
    }
}

}

std::filesystem::path Rasterise(const std::filesystem::path& svg, const std::filesystem::path& folder) {
    const std::filesystem::path png = folder / (svg.stem().string() + "-" + HashOf(ReadText(svg)) + ".png");
    if (!std::filesystem::exists(png)) {
        // Drawn under another name and renamed when complete, so an interrupted run leaves no half
        // PNG that the next one would take for finished.
        const std::filesystem::path fresh = png.string() + ".new";
        Run({"rsvg-convert", "--zoom=2", "--output=" + fresh.string(), svg.string()});
        std::filesystem::rename(fresh, png);
    }
    return png;
}

PicturePage Halve(const PicturePage& page) {
    // An odd last column or row is dropped: 5 pixels become 2.
    PicturePage half{page.Width / 2, page.Height / 2, {}};
    half.Pixels.reserve(std::size_t(half.Width) * half.Height);
    for (int y = 0; y < half.Height; ++y) {
        const std::uint32_t* above = &page.Pixels[std::size_t(y) * 2 * page.Width];
        const std::uint32_t* below = above + page.Width;
        for (int x = 0; x < half.Width; ++x, above += 2, below += 2) {
            std::uint32_t mixed = 0;
            for (int shift = 0; shift < 32; shift += 8) {
                // Starting at 2 rounds to the nearest: 1, 1, 0, 0 gives 4 / 4 = 1 instead of 0.
                // Four times 255 gives 1022 / 4 = 255, so a channel never spills into the next.
                std::uint32_t sum = 2;
                for (const std::uint32_t pixel : {above[0], above[1], below[0], below[1]}) sum += pixel >> shift & 0xFF;
                mixed |= sum / 4 << shift;
            }
            half.Pixels.push_back(mixed);
        }
    }
    return half;
}
