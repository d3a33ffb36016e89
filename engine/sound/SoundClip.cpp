/*
 * Maps each take of a recording into memory and finds out where its samples lie and how many
 * frames it has. A WAV file is played in place, so Frames points into the mapping that File keeps
 * alive. An Ogg file leaves Frames empty and sets Music instead, from which Stream makes a new
 * decoder at each call. One take that fails makes the whole constructor throw.
 */
#include "engine/sound/SoundClip.h"

#include "engine/sound/SoundStream.h"
#include "engine/storage/Files.h"
#include "engine/values/Exception.h"

#include <sys/mman.h>

namespace Engine {

namespace {

// How a WAV file begins when it holds nothing but samples.
struct Header {
    char Riff[4];
    std::uint32_t Size;
    char WaveFormat[8];
    std::uint32_t FormatSize;
    std::uint16_t Format;
    std::uint16_t Channels;
    std::uint32_t FramesASecond;
    std::uint32_t BytesASecond;
    std::uint16_t FrameSize;
    std::uint16_t BitsASample;
    char Data[4];
    std::uint32_t DataSize;
};

}

SoundClip::SoundClip(std::string name, const std::vector<std::filesystem::path>& takes) : _name(std::move(name)) {
    for (const std::filesystem::path& take : takes) _takes.push_back(Open(take));
}

SoundClip::Take SoundClip::Open(const std::filesystem::path& path) {
    const auto [bytes, size] = Files::Map(path);
    // The cast below reads a whole Header of 44 bytes, so a shorter file has to end here.
    if (size < sizeof(Header)) throw Exception("The sound " + path.string() + " is cut short");
    // Read ahead, so that the first play doesn't wait for the disk.
    madvise(const_cast<char*>(bytes.get()), size, MADV_WILLNEED);

    if (path.extension() == ".ogg") {
        const auto music = std::as_bytes(std::span(bytes.get(), size));
        try {
            // This decoder only counts the frames and is gone afterwards. The counter stays in the
            // take and is handed to each later decoder of it.
            const auto heard = std::make_shared<std::atomic<std::int64_t>>(0);
            return {bytes, {}, music, SoundStream(music, heard).FrameCount(), heard};
        } catch (const Exception& error) { throw Exception("The sound " + path.string() + " can't be played: " + error.Message()); }
    }

    const auto& header = *reinterpret_cast<const Header*>(bytes.get());
    const bool known = std::memcmp(header.WaveFormat, "WAVEfmt ", 8) == 0 && std::memcmp(header.Data, "data", 4) == 0 &&
                       header.Format == 1 && header.FramesASecond == FramesASecond && header.FrameSize == FrameSize &&
                       header.BitsASample == 16;
    // DataSize may promise more than the file holds, and a last frame may be incomplete. With 5000
    // promised in a file of 1046 bytes, 1002 follow the header, of which 1000 are used: 250
    // frames.
    const std::size_t length = std::min<std::size_t>(header.DataSize, size - sizeof(Header)) / FrameSize * FrameSize;
    if (!known || length == 0) throw Exception("The sound " + path.string() + " has a form that isn't played");
    return {bytes, std::as_bytes(std::span(bytes.get() + sizeof(Header), length)), {}, length / FrameSize};
}

std::unique_ptr<SoundStream> SoundClip::Stream(std::size_t take) const {
    const Take& played = _takes[take];
    return played.Music.empty() ? nullptr : std::make_unique<SoundStream>(played.Music, played.Heard);
}

}
