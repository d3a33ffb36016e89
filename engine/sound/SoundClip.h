#pragma once

namespace Engine {

// A recording, known by its file's name. It is played straight from the file, which the system reads as it is needed, so even
// minutes of music are there at once. One that is heard often may have several takes: "Select.wav", "Select.2.wav", ...
class SoundClip {
public:
    // All recordings have this form, which is also the mixer's: frames of two samples of 16 bits.
    static constexpr int FramesASecond = 48000;
    static constexpr int FrameSize = 4;

    // Throws an exception if a file can't be read or has another form.
    SoundClip(std::string name, const std::vector<std::filesystem::path>& takes);

    const std::string& Name() const { return _name; }
    std::size_t Takes() const { return _takes.size(); }
    std::span<const std::byte> Frames(std::size_t take) const { return _takes[take].Frames; }

private:
    struct Take {
        std::shared_ptr<const void> File;
        std::span<const std::byte> Frames;
    };
    static Take Open(const std::filesystem::path& file);

    std::string _name;
    std::vector<Take> _takes;
};

}
