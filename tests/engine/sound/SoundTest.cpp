/*
 * Tests sound from recording to output with WAV files written on the spot. SoundClips finds
 * recordings by name, a SoundSource plays them, and the SoundMixer times and mixes them. Until the
 * mixer is opened, playing is judged by the clock alone, which here is the variable Now, moved by
 * hand. One test opens the mixer on SDL's disk driver and counts sample values in the file it
 * writes. Another reads the game's own music, so it needs the assets folder beside the executable.
 */
#include "engine/sound/SoundClips.h"
#include "engine/sound/SoundMixer.h"
#include "engine/sound/SoundSource.h"
#include "engine/sound/SoundStream.h"
#include "engine/values/Log.h"

#include <fstream>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Engine {
namespace {

class Sounds : public testing::Test {
protected:
    Sounds() { std::filesystem::create_directories(Folder); }
    ~Sounds() override { std::filesystem::remove_all(Folder); }

    // A recording in which every sample has the same value.
    void Record(const std::string& file, std::int16_t value, double seconds) const {
        const auto frames = static_cast<std::uint32_t>(seconds * SoundClip::FramesASecond);
        const std::vector<std::int16_t> samples(frames * 2, value);
        // The fields of a WAV header as little-endian words. 0x20001 holds format 1 (PCM) and 2
        // channels, 0x100004 holds 4 bytes a frame and 16 bits a sample. The first word belongs
        // right after "RIFF", the other five after "WAVEfmt ".
        const std::uint32_t size = frames * 4, rate = SoundClip::FramesASecond, head[] = {size + 36, 16, 0x20001, rate, rate * 4, 0x100004};
        std::ofstream out(Folder / file, std::ios::binary);
        const auto write = [&](const void* data, std::size_t length) {
            out.write(static_cast<const char*>(data), static_cast<std::streamsize>(length));
        };
        write("RIFF", 4), write(head, 4), write("WAVEfmt ", 8), write(head + 1, 20), write("data", 4), write(&size, 4),
            write(samples.data(), size);
    }

    // Must stay above Clips, which is built from it: members are initialised in the order of their
    // declaration.
    const std::filesystem::path Folder = std::filesystem::temp_directory_path() / ("sounds-" + std::to_string(std::random_device()()));
    double Now = 100;
    SoundClips Clips{Folder};
    SoundMixer Mixer{[this] { return Now; }, {"Sounds", "Music"}};
};

TEST_F(Sounds, LastAsLongByTheClockWhenNobodyHearsThem) {
    Record("Note.wav", 1000, 2);
    SoundSource source(Mixer);
    source.Play(Clips.Find("Note"));
    Now += 1.5;
    EXPECT_TRUE(source.IsPlaying());
    source.Pause();
    EXPECT_FALSE(source.IsPlaying());
    Now += 60;
    source.Resume();
    // The minute of the pause doesn't count: 1.5 + 0.4 = 1.9 s of 2 are played here, and 2.1 s
    // after the next step.
    Now += 0.4;
    EXPECT_TRUE(source.IsPlaying());
    Now += 0.2;
    EXPECT_FALSE(source.IsPlaying());
    source.Resume();
    EXPECT_FALSE(source.IsPlaying()) << "what has ended can't go on";

    source.Pitch = 2;
    source.Play(Clips.Find("Note"));
    Now += 1.1;
    EXPECT_FALSE(source.IsPlaying()) << "an octave higher takes half the time";

    source.Loop = true;
    source.Play(Clips.Find("Note"));
    Now += 1e6;
    EXPECT_TRUE(source.IsPlaying());
    source.Stop();
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(Sounds, ThatCantBePlayedAreNamedOnceAndStaySilent) {
    std::ofstream(Folder / "Broken.wav") << std::string(100, 'x');
    std::vector<std::string> lines;
    // The sink writes to the local lines, so it is removed before they go out of scope.
    const int sink = Log::AddSink([&](LogKind, std::string_view text) { lines.emplace_back(text); });
    SoundSource source(Mixer);
    for (const char* name : {"Missing", "Missing", "Broken", "Broken"}) {
        source.Play(Clips.Find(name));
        EXPECT_FALSE(source.IsPlaying());
    }
    Log::RemoveSink(sink);
    EXPECT_THAT(lines, testing::ElementsAre(testing::HasSubstr("Missing.wav"), testing::HasSubstr("Broken.wav")));
}

// It is the game's own: minutes long, and heard again and again.
TEST_F(Sounds, MusicBeginsAnewWithoutAGap) {
    const auto clip = SoundClips(std::filesystem::canonical("/proc/self/exe").parent_path() / "assets/sounds").Find("Flow_Game_bgSound");
    ASSERT_TRUE(clip);
    const auto music = clip->Stream(0);
    ASSERT_TRUE(music);
    EXPECT_GT(clip->Seconds(0), 100);
    std::vector<std::byte> first(SoundClip::FrameSize * 5000), again(first.size());
    // Exactly what remains after first, so that the read after it begins at frame 0 again.
    std::vector<std::byte> rest(music->FrameCount() * SoundClip::FrameSize - first.size());
    music->Read(first);
    music->Read(rest);
    music->Read(again);
    EXPECT_EQ(first, again);
    // Heard again after something else, it goes on where it was.
    const auto later = clip->Stream(0);
    music->Read(first);
    later->Read(again);
    EXPECT_EQ(first, again);
    // If the music were silent here, the comparisons above would prove nothing.
    EXPECT_NE(std::ranges::count(first, std::byte()), std::ssize(first));
}

// Through a card that writes what it would play into a file.
TEST_F(Sounds, ReachTheCardWithTheirVolumePitchAndTakes) {
    const std::filesystem::path played = Folder / "played";
    // SDL reads these when the audio device is opened, so they have to be set before Mixer.Open.
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", played.c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "1", 1);
    Record("Note.wav", 8000, 0.1);
    Record("Music.wav", 100, 0.05);
    Record("Key.wav", 3000, 0.1);
    Record("Key.2.wav", 5000, 0.1);
    {
        SoundSource music(Mixer), source(Mixer);
        music.Group = "Music";
        music.Loop = true;
        music.Play(Clips.Find("Music"));
        Mixer.Open();
        while (!Mixer.IsOpen()) Mixer.Poll();

        // Waits until the file has grown by FramesASecond bytes. At 4 bytes a frame that is a
        // quarter of a second, longer than the 0.1 s recordings, so one sound is over before the
        // next begins.
        const auto playToTheEnd = [&](const char* name) {
            source.Play(Clips.Find(name));
            const auto before = std::filesystem::file_size(played);
            while (std::filesystem::file_size(played) < before + SoundClip::FramesASecond) std::this_thread::yield();
        };
        // Music comes softly, by the clock on the wall.
        std::this_thread::sleep_for(std::chrono::seconds(1));
        source.Group = "Sounds";
        playToTheEnd("Note");
        // Volume is in decibels: 10 ^ (-6.0206 / 20) is one half, which turns 8000 into 4000.
        EXPECT_TRUE(Mixer.SetVolume("Sounds", -6.0206f));
        // No group has this name, and the result says so.
        EXPECT_FALSE(Mixer.SetVolume("Voices", 0));
        playToTheEnd("Note");
        // 0 decibels is full strength again, whereas a loudness of 0 is silence.
        Mixer.SetVolume("Sounds", 0);
        Mixer.SetLoudness(0);
        playToTheEnd("Note");
        Mixer.SetLoudness(1);
        source.Pitch = 2;
        playToTheEnd("Note");
        source.Pitch = 1;
        playToTheEnd("Key");
        playToTheEnd("Key");
    }
    for (const char* name : {"SDL_AUDIODRIVER", "SDL_DISKAUDIOFILE", "SDL_DISKAUDIODELAY"}) unsetenv(name);

    std::ifstream in(played, std::ios::binary);
    // How many frames had a value; resampled ones are off by a hair.
    std::map<int, int> heard;
    // Rounds to the nearest multiple of 20, so that 8093 also counts as 8100.
    for (std::int16_t frame[2]; in.read(reinterpret_cast<char*>(frame), sizeof frame);) ++heard[(frame[0] + 10) / 20 * 20];
    constexpr int tenth = SoundClip::FramesASecond / 10;
    // Values are sums with the music's 100: 8000 gives 8100. The plain Note lasts a tenth of a
    // second and the one at double pitch half of that, hence 1.5.
    EXPECT_NEAR(heard[8100], tenth * 1.5, 100) << "once as it is, once in half the time, once not at all, and music below";
    EXPECT_EQ(heard[4100], tenth) << "half as loud";
    EXPECT_EQ(heard[3100], tenth);
    EXPECT_EQ(heard[5100], tenth) << "the other take";
    EXPECT_GT(heard[100], tenth * 5) << "music goes on in between";
}

}
}
