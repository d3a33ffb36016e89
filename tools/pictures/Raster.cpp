#include "tools/pictures/Raster.h"

#include "engine/values/Exception.h"

#include <SDL2/SDL_image.h>
#include <fstream>
#include <iterator>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

using Engine::PicturePage;

namespace {

// A pixel with less alpha has lost too much of its colour to pass it on.
constexpr int LeastAlpha = 16;
// Scaling down to half mixes pixels that lie this far apart.
constexpr int SpreadSteps = 2;

std::string ReadText(const std::filesystem::path& file) {
    std::ifstream in(file, std::ios::binary);
    if (!in) throw Engine::Exception("The drawing " + file.string() + " can't be read.");
    return {std::istreambuf_iterator<char>(in), {}};
}

// FNV-1a: the same on every machine and in every build.
std::string HashOf(std::string_view text) {
    std::uint64_t hash = 0xcbf29ce484222325;
    for (const char letter : text) hash = (hash ^ static_cast<unsigned char>(letter)) * 0x100000001b3;
    char digits[17];
    std::snprintf(digits, sizeof digits, "%016llx", static_cast<unsigned long long>(hash));
    return digits;
}

void Run(std::vector<std::string> words) {
    std::vector<char*> arguments;
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    pid_t child = 0;
    int status = 0;
    if (posix_spawnp(&child, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0 || waitpid(child, &status, 0) != child ||
        status != 0) {
        throw Engine::Exception(words[0] + " failed on " + words.back() + ".");
    }
}

}

std::filesystem::path Rasterise(const std::filesystem::path& svg, const std::filesystem::path& folder) {
    const std::filesystem::path png = folder / (svg.stem().string() + "-" + HashOf(ReadText(svg)) + ".png");
    if (!std::filesystem::exists(png)) {
        const std::filesystem::path fresh = png.string() + ".new";
        Run({"rsvg-convert", "--zoom=2", "--output=" + fresh.string(), svg.string()});
        std::filesystem::rename(fresh, png);
    }
    return png;
}

PicturePage Load(const std::filesystem::path& png) {
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> read(IMG_Load(png.c_str()), SDL_FreeSurface);
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> image(
        read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr, SDL_FreeSurface);
    if (!image) throw Engine::Exception("The picture " + png.string() + " can't be read: " + SDL_GetError() + ".");
    PicturePage page{image->w, image->h, {}};
    page.Pixels.reserve(std::size_t(image->w) * image->h * 4);
    for (int y = 0; y < image->h; ++y) {
        const auto* row = static_cast<const std::uint8_t*>(image->pixels) + std::size_t(y) * image->pitch;
        page.Pixels.insert(page.Pixels.end(), row, row + image->w * 4);
    }
    return page;
}

PicturePage Halve(const PicturePage& page) {
    PicturePage half{page.Width / 2, page.Height / 2, {}};
    half.Pixels.resize(std::size_t(half.Width) * half.Height * 4);
    std::uint8_t* to = half.Pixels.data();
    for (int y = 0; y < half.Height; ++y) {
        const std::uint8_t* from = page.Pixels.data() + std::size_t(y) * 2 * page.Width * 4;
        const std::uint8_t* below = from + std::size_t(page.Width) * 4;
        for (int x = 0; x < half.Width; ++x, from += 8, below += 8, to += 4) {
            const int alpha = from[3] + from[7] + below[3] + below[7];
            for (int c = 0; c < 3 && alpha; ++c) {
                const int sum = from[c] * from[3] + from[c + 4] * from[7] + below[c] * below[3] + below[c + 4] * below[7];
                to[c] = static_cast<std::uint8_t>((sum + alpha / 2) / alpha);
            }
            to[3] = static_cast<std::uint8_t>((alpha + 2) / 4);
        }
    }
    return half;
}

void SpreadColours(PicturePage& page) {
    // The step in which a pixel got a colour that it may pass on; 0 for none yet.
    std::vector<std::uint8_t> coloured(std::size_t(page.Width) * page.Height);
    for (std::size_t i = 0; i < coloured.size(); ++i) coloured[i] = page.Pixels[i * 4 + 3] >= LeastAlpha;
    for (int step = 1; step <= SpreadSteps; ++step) {
        for (int y = 0; y < page.Height; ++y) {
            for (int x = 0; x < page.Width; ++x) {
                const std::size_t here = std::size_t(y) * page.Width + x;
                if (coloured[here]) continue;
                int count = 0, sum[3] = {};
                for (int v = std::max(0, y - 1); v <= std::min(page.Height - 1, y + 1); ++v) {
                    for (int u = std::max(0, x - 1); u <= std::min(page.Width - 1, x + 1); ++u) {
                        const std::size_t there = std::size_t(v) * page.Width + u;
                        if (!coloured[there] || coloured[there] > step) continue;
                        for (int c = 0; c < 3; ++c) sum[c] += page.Pixels[there * 4 + c];
                        ++count;
                    }
                }
                if (!count) continue;
                for (int c = 0; c < 3; ++c) page.Pixels[here * 4 + c] = static_cast<std::uint8_t>(sum[c] / count);
                coloured[here] = static_cast<std::uint8_t>(step + 1);
            }
        }
    }
}
