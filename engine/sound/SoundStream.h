#pragma once

namespace Engine {

// Music in an Ogg Vorbis file, decoded bit by bit while it plays. After its end it begins anew, without a gap.
class SoundStream {
public:
    // The bytes of the file have to outlive it. It begins at the frame `heard`, and keeps there how far it has come. Throws an exception
    // when they are no music in the mixer's form.
    SoundStream(std::span<const std::byte> file, std::shared_ptr<std::atomic<std::int64_t>> heard);
    ~SoundStream();
    SoundStream(const SoundStream&) = delete;

    std::size_t FrameCount() const;
    // Fills all of it with what comes next.
    void Read(std::span<std::byte> frames);

private:
    struct Decoder;
    std::unique_ptr<Decoder> _decoder;
    // It is read on the card's own thread.
    std::shared_ptr<std::atomic<std::int64_t>> _heard;
};

}
