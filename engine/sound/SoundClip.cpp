#include "engine/sound/SoundClip.h"

#include "engine/values/Exception.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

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
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    struct stat about = {};
    if (file < 0 || fstat(file, &about) != 0 || about.st_size < static_cast<off_t>(sizeof(Header))) {
        if (file >= 0) close(file);
        throw Exception("Can't read the sound " + path.string());
    }
    const auto size = static_cast<std::size_t>(about.st_size);
    void* memory = mmap(nullptr, size, PROT_READ, MAP_PRIVATE, file, 0);
    close(file);
    if (memory == MAP_FAILED) throw Exception("Can't read the sound " + path.string());
    std::shared_ptr<const void> mapped(memory, [size](const void* start) { munmap(const_cast<void*>(start), size); });
    // Read ahead, so that the first play doesn't wait for the disk.
    madvise(memory, size, MADV_WILLNEED);

    const auto& header = *static_cast<const Header*>(memory);
    const bool known = std::memcmp(header.WaveFormat, "WAVEfmt ", 8) == 0 && std::memcmp(header.Data, "data", 4) == 0 &&
                       header.Format == 1 && header.FramesASecond == FramesASecond && header.FrameSize == FrameSize &&
                       header.BitsASample == 16;
    const std::size_t length = std::min<std::size_t>(header.DataSize, size - sizeof(Header)) / FrameSize * FrameSize;
    if (!known || length == 0) throw Exception("The sound " + path.string() + " has a form that isn't played");
    return {mapped, {static_cast<const std::byte*>(memory) + sizeof(Header), length}};
}

}
