#pragma once

namespace Engine {

class SoundStream;

// A recording, known by its file's name. A short one is a WAV file and is played straight from it. Music is an Ogg Vorbis file, a tenth of
// the size, and is decoded while it plays. One that is heard often may have several takes: "Select.wav", "Select.2.wav", ...
class SoundClip {
public:
    // All recordings have this form, which is also the mixer's: frames of two samples of 16 bits.
    static constexpr int FramesASecond = 48000;
    static constexpr int FrameSize = 4;

    // Throws an exception if a file can't be read or has another form.
    SoundClip(std::string name, const std::vector<std::filesystem::path>& takes);

    const std::string& Name() const { return _name; }
    std::size_t Takes() const { return _takes.size(); }
    double Seconds(std::size_t take) const { return static_cast<double>(_takes[take].FrameCount) / FramesASecond; }
    // Empty for music.
    std::span<const std::byte> Frames(std::size_t take) const { return _takes[take].Frames; }
    // Null for all but music, which goes on where it was when it was heard last.
    std::unique_ptr<SoundStream> Stream(std::size_t take) const;

private:
    struct Take {
        std::shared_ptr<const void> File;
        std::span<const std::byte> Frames, Music;
        std::size_t FrameCount;
        std::shared_ptr<std::atomic<std::int64_t>> Heard = {};
    };
    static Take Open(const std::filesystem::path& file);

    std::string _name;
    std::vector<Take> _takes;
};

}
