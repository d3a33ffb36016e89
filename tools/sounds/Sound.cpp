/*
 * Mixes mono samples into stereo frames, tidies and levels the result, and writes it to disk. Both
 * forms of Add sum into Frames, which the other methods then measure, change in place or encode.
 * Level relies on Loudness and Peak as they stand when it is called, so effects applied later can
 * undo its work. The loop flag decides whether samples wrap round, whether Trim acts, how Loudness
 * sums up its blocks and which format Write picks.
 */
#include "Sound.h"

#include "Effects.h"

#include <algorithm>
#include <cstdint>
#include <cstring>
#include <stdexcept>
#include <vorbis/vorbisenc.h>

namespace {

// Several sounds have to fit side by side before the mix clips.
constexpr double Ceiling = 0.6;
// A share of the sound's own peak, not a fixed level: about 68 dB below it.
constexpr float Inaudible = 0.0004f;
constexpr double FadeOut = 0.03;

}

// The full length is there from the start, filled with silence, because Add takes remainders by
// it. It must come to at least one frame before anything is added.
Sound Sound::Loop(double seconds) {
    Sound sound;
    sound.Frames.resize(static_cast<std::size_t>(std::lround(seconds * Rate)));
    sound._loops = true;
    return sound;
}

void Sound::Add(double at, const Mono& sound, double gain, double pan) {
    // Pan -1 to 1 becomes an angle from 0 to a quarter turn, so the power of both sides together
    // stays the same wherever the sound sits. The root of two makes the centre neutral: pan 0
    // gives each side exactly the gain, while pan 1 gives the right 1.41 times the gain and the
    // left nothing.
    const double angle = (pan + 1) * Turn / 8;
    const auto left = static_cast<float>(gain * std::cos(angle) * std::sqrt(2));
    const auto right = static_cast<float>(gain * std::sin(angle) * std::sqrt(2));
    // The end of a loop comes before its beginning.
    const long size = static_cast<long>(Frames.size());
    long start = std::lround(at * Rate);
    // The remainder of a negative number is negative in C++, hence the second one. In a loop of
    // 48000 frames, -0.25 s is frame -12000 and lands on 36000.
    if (_loops) start = (start % size + size) % size;
    if (!_loops && Frames.size() < start + sound.size()) Frames.resize(start + sound.size());
    std::size_t place = start;
    for (const float sample : sound) {
        Frames[place].Left += sample * left;
        Frames[place].Right += sample * right;
        // Only a loop really wraps here; otherwise Frames already reaches to the last sample, and
        // the jump to 0 comes after it.
        if (++place == Frames.size()) place = 0;
    }
}

void Sound::Add(const Sound& other, double gain) {
    if (Frames.size() < other.Frames.size()) Frames.resize(other.Frames.size());
    for (std::size_t i = 0; i < other.Frames.size(); ++i) {
        Frames[i].Left += other.Frames[i].Left * static_cast<float>(gain);
        Frames[i].Right += other.Frames[i].Right * static_cast<float>(gain);
    }
}

void Sound::Trim() {
    if (_loops) return;
    // In complete silence this is zero, nothing is below it, and no frame is dropped.
    const float audible = static_cast<float>(Peak()) * Inaudible;
    while (!Frames.empty() && std::abs(Frames.back().Left) < audible && std::abs(Frames.back().Right) < audible) Frames.pop_back();
    const std::size_t fade = std::min(Frames.size(), static_cast<std::size_t>(FadeOut * Rate));
    for (std::size_t i = 0; i < fade; ++i) {
        // Counted from the end: the last frame gets 0 and earlier ones more. A sound shorter than
        // the fade is faded over its whole length.
        const float gain = static_cast<float>(i) / static_cast<float>(fade);
        Frame& frame = Frames[Frames.size() - 1 - i];
        frame = {frame.Left * gain, frame.Right * gain};
    }
}

// As ITU-R BS.1770 measures it, but for the shorter blocks.
double Sound::Loudness() const {
    constexpr std::size_t block = Rate / 10;
    // The ear filters run on a copy, so measuring leaves the sound as it was.
    Sound heard = *this;
    heard.Apply(Stereo(Filter::EarShelf()));
    heard.Apply(Stereo(Filter::EarHighPass()));
    // Filled up with silence to whole blocks, so that even a click gets measured: 5000 frames
    // become 9600.
    if (heard.Frames.size() % block) heard.Frames.resize((heard.Frames.size() / block + 1) * block);

    // The tiny addend keeps the logarithm finite in silence.
    const auto loudnessOf = [](double power) { return -0.691 + 10 * std::log10(power + 1e-12); };
    double loudest = 0, sum = 0;
    int counted = 0;
    for (std::size_t start = 0; start + block <= heard.Frames.size(); start += block / 4) {
        double power = 0;
        for (std::size_t i = start; i < start + block; ++i) {
            power += heard.Frames[i].Left * heard.Frames[i].Left + heard.Frames[i].Right * heard.Frames[i].Right;
        }
        power /= block;
        loudest = std::max(loudest, power);
        // Quiet blocks don't count towards a loop's average, or its pauses would make it seem
        // softer than it is.
        if (loudnessOf(power) > -50) sum += power, ++counted;
    }
    return loudnessOf(_loops && counted ? sum / counted : loudest);
}

double Sound::Peak() const {
    float peak = 0;
    for (const Frame& frame : Frames) peak = std::max({peak, std::abs(frame.Left), std::abs(frame.Right)});
    return peak;
}

void Sound::Level(double loudness) {
    // The smaller gain wins. From -20 to -14 LUFS takes a factor of 2, but with a peak of 0.4 the
    // ceiling allows only 1.5.
    const double gain = std::min(std::pow(10, (loudness - Loudness()) / 20), Ceiling / Peak());
    for (Frame& frame : Frames) frame = {frame.Left * static_cast<float>(gain), frame.Right * static_cast<float>(gain)};
}

void Sound::Write(std::filesystem::path file) const {
    file += _loops ? ".ogg" : ".wav";
    std::ofstream out(file, std::ios::binary);
    _loops ? WriteOgg(out) : WriteWav(out);
    // Closing flushes what is still buffered, so the check below also catches a failure in the
    // last bytes, as well as a file that never opened.
    out.close();
    if (!out) throw std::runtime_error("Can't write " + file.string());
}

void Sound::WriteWav(std::ofstream& out) const {
    struct Header {
        char Riff[4] = {'R', 'I', 'F', 'F'};
        std::uint32_t Size = 0;
        char Wave[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
        std::uint32_t FormatSize = 16;
        std::uint16_t Format = 1, Channels = 2;
        std::uint32_t FramesASecond = Rate, BytesASecond = Rate * 4;
        std::uint16_t BytesAFrame = 4, BitsASample = 16;
        char Data[4] = {'d', 'a', 't', 'a'};
        std::uint32_t DataSize = 0;
    } header;
    // The header is written as it lies in memory, so there must be no padding between its fields.
    static_assert(sizeof(Header) == 44);
    std::vector<std::int16_t> samples;
    samples.reserve(Frames.size() * 2);
    for (const Frame& frame : Frames) {
        // Samples have to be within -1 and 1 to fit 16 bits; after Level they stay near 19660 at
        // most.
        for (const float sample : {frame.Left, frame.Right}) samples.push_back(static_cast<std::int16_t>(std::lround(sample * 32767)));
    }
    header.DataSize = static_cast<std::uint32_t>(samples.size() * 2);
    // Counts everything after the first 8 bytes: the other 36 of the header, and the data.
    header.Size = header.DataSize + 36;

    out.write(reinterpret_cast<const char*>(&header), sizeof header);
    out.write(reinterpret_cast<const char*>(samples.data()), header.DataSize);
}

void Sound::WriteOgg(std::ofstream& out) const {
    constexpr float quality = 0.4f;
    // Packets come out of one library and go through the other into pages.
    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, 2, Rate, quality) != 0) throw std::runtime_error("This can't be encoded");
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state encoder;
    vorbis_analysis_init(&encoder, &info);
    vorbis_block block;
    vorbis_block_init(&encoder, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1);
    ogg_page page;
    const auto write = [&](bool isWhole) {
        // Flushing also sends out a page that is only partly full; otherwise packets wait until a
        // page is worth writing.
        while (isWhole ? ogg_stream_flush(&stream, &page) : ogg_stream_pageout(&stream, &page)) {
            out.write(reinterpret_cast<const char*>(page.header), page.header_len);
            out.write(reinterpret_cast<const char*>(page.body), page.body_len);
        }
    };

    ogg_packet head, notes, codes, packet;
    vorbis_analysis_headerout(&encoder, &comment, &head, &notes, &codes);
    for (ogg_packet* first : {&head, &notes, &codes}) ogg_stream_packetin(&stream, first);
    // The three headers must be out before any audio, which has to begin on a fresh page.
    write(true);
    const auto encode = [&] {
        // Blocks overlap and vary in size, so one step of input may yield several packets or none
        // yet.
        while (vorbis_analysis_blockout(&encoder, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            while (vorbis_bitrate_flushpacket(&encoder, &packet)) ogg_stream_packetin(&stream, &packet);
        }
        write(false);
    };
    constexpr std::size_t step = 4096;
    for (std::size_t at = 0; at < Frames.size(); at += step) {
        const std::size_t count = std::min(step, Frames.size() - at);
        float** sides = vorbis_analysis_buffer(&encoder, step);
        // The encoder wants each side in an array of its own. The last step may fill less than was
        // asked for, and only the count reported next is used.
        for (std::size_t i = 0; i < count; ++i) sides[0][i] = Frames[at + i].Left, sides[1][i] = Frames[at + i].Right;
        vorbis_analysis_wrote(&encoder, static_cast<int>(count));
        encode();
    }
    // That was the end.
    vorbis_analysis_wrote(&encoder, 0);
    // Having been told of the end, the encoder now gives up the blocks it held back and marks the
    // last packet.
    encode();
    write(true);

    // Taken down in reverse order, since the block refers to the encoder and the encoder to the
    // info.
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&encoder);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
}
