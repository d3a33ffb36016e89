/*
 * Decodes Ogg Vorbis bytes that lie in memory into 16-bit stereo frames, over and over. The
 * constructor opens them through the callbacks of Decoder, refuses a form that the mixer doesn't
 * play and moves on to the frame in the shared counter. Each later read fills its buffer part by
 * part, then stores the decoder's place in that counter.
 */
#include "engine/sound/SoundStream.h"

#include "engine/sound/SoundClip.h"
#include "engine/values/Exception.h"

#include <vorbis/vorbisfile.h>

namespace Engine {

struct SoundStream::Decoder {
    std::span<const std::byte> File;
    std::size_t Place = 0;
    OggVorbis_File Music{};

    // The four ways in which the library reads a file; ours lies in memory.
    static std::size_t Read(void* to, std::size_t size, std::size_t count, void* decoder) {
        auto& [file, place, _] = *static_cast<Decoder*>(decoder);
        // The place never passes the end, as Seek refuses that, so the difference can't wrap. At
        // the end it is 0, which the library takes for the end of the file.
        const std::size_t length = std::min(size * count, file.size() - place);
        std::memcpy(to, file.data() + place, length);
        place += length;
        return length / size;
    }
    static int Seek(void* decoder, ogg_int64_t offset, int from) {
        auto& [file, place, _] = *static_cast<Decoder*>(decoder);
        const auto size = static_cast<ogg_int64_t>(file.size());
        const ogg_int64_t wanted = offset + (from == SEEK_SET ? 0 : from == SEEK_CUR ? static_cast<ogg_int64_t>(place) : size);
        if (wanted < 0 || wanted > size) return -1;
        place = static_cast<std::size_t>(wanted);
        return 0;
    }
    static long Tell(void* decoder) { return static_cast<long>(static_cast<Decoder*>(decoder)->Place); }
};

SoundStream::SoundStream(std::span<const std::byte> file, std::shared_ptr<std::atomic<std::int64_t>> heard)
    : _decoder(std::make_unique<Decoder>(file)), _heard(std::move(heard)) {
    OggVorbis_File& music = _decoder->Music;
    if (ov_open_callbacks(_decoder.get(), &music, nullptr, 0, {Decoder::Read, Decoder::Seek, nullptr, Decoder::Tell}) != 0)
        throw Exception("This is no Ogg Vorbis file");
    const vorbis_info* form = ov_info(&music, -1);
    if (form->rate != SoundClip::FramesASecond || form->channels != 2 || ov_pcm_total(&music, -1) <= 0) {
        // The destructor doesn't run when the constructor throws, so the decoder is freed here.
        ov_clear(&music);
        throw Exception("It has a form that isn't played");
    }
    if (*_heard > 0) ov_pcm_seek(&music, *_heard);
}

SoundStream::~SoundStream() { ov_clear(&_decoder->Music); }

std::size_t SoundStream::FrameCount() const { return static_cast<std::size_t>(ov_pcm_total(&_decoder->Music, -1)); }

void SoundStream::Read(std::span<std::byte> frames) {
    bool wasAtEnd = false;
    while (!frames.empty()) {
        int part = 0;
        const long length =
            ov_read(&_decoder->Music, reinterpret_cast<char*>(frames.data()), static_cast<int>(frames.size()), 0, 2, 1, &part);
        // A hole in the data meets none of the branches, and the loop reads on behind it.
        if (length > 0) {
            frames = frames.subspan(static_cast<std::size_t>(length));
            wasAtEnd = false;
        } else if (length == 0 && !std::exchange(wasAtEnd, true)) {
            // The first 0 means the end, and the music begins anew. A second one with no bytes
            // between them is treated as undecodable, or music that yields nothing would keep the
            // loop going for ever.
            ov_pcm_seek(&_decoder->Music, 0);
        } else if (length != OV_HOLE) {
            // What can't be decoded is silence.
            std::ranges::fill(frames, std::byte());
            break;
        }
    }
    *_heard = ov_pcm_tell(&_decoder->Music);
}

}
