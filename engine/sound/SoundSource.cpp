/*
 * Keeps each sound's time by the mixer's clock and has the card follow only while it is open. At
 * most one of _endsAt and _left differs from zero: Pause moves the remaining time into _left,
 * Resume moves it back, and Stop clears both. Start changes to the source's other channel, so that
 * the old sound can fade out under the new one. What a channel reads from stays in _heard until
 * that channel is used again.
 */
#include "engine/sound/SoundSource.h"

#include "engine/sound/SoundMixer.h"
#include "engine/sound/SoundStream.h"

#include <SDL2/SDL_mixer.h>

namespace Engine {

namespace {

constexpr int FadeMilliseconds = 40;
// Music takes its time: what comes next begins over it, and it never begins with a click.
constexpr int LoopFadeMilliseconds = 900;
// Beyond these a recording is only noise, and a pitch of zero would never end.
constexpr float LowestPitch = 0.1f;
constexpr float HighestPitch = 10;

// The mixer plays all at one speed, so another pitch is another recording.
std::shared_ptr<std::vector<std::byte>> Resample(std::span<const std::byte> frames, float pitch) {
    SDL_AudioCVT change;
    // The samples are declared to have another speed and are converted back to the usual one. A
    // pitch of 2 makes that 96000, which leaves half as many frames.
    const int speed = static_cast<int>(std::lround(SoundClip::FramesASecond * pitch));
    SDL_BuildAudioCVT(&change, AUDIO_S16LSB, 2, speed, AUDIO_S16LSB, 2, SoundClip::FramesASecond);
    const auto samples = std::make_shared<std::vector<std::byte>>(frames.begin(), frames.end());
    // The conversion works in place and may need more room on its way than its result, which
    // len_cvt gives afterwards.
    samples->resize(frames.size() * change.len_mult);
    change.buf = reinterpret_cast<Uint8*>(samples->data());
    change.len = static_cast<int>(frames.size());
    SDL_ConvertAudio(&change);
    samples->resize(change.len_cvt);
    return samples;
}

}

SoundSource::SoundSource(SoundMixer& mixer) : _mixer(mixer) {
    std::vector<SoundSource*>& sources = mixer._sources;
    // Without a free place this is the size of the list, and a new one is added.
    _place = std::ranges::find(sources, nullptr) - sources.begin();
    if (_place == sources.size()) {
        sources.push_back(nullptr);
        if (mixer._isOpen) Mix_AllocateChannels(static_cast<int>(sources.size()) * Channels);
    }
    sources[_place] = this;
}

SoundSource::~SoundSource() { _mixer._sources[_place] = nullptr; }

void SoundSource::Play(std::shared_ptr<const SoundClip> clip) {
    Stop();
    _clip = std::move(clip);
    if (!_clip) return;
    ++_plays;
    Pitch = std::clamp(Pitch, LowestPitch, HighestPitch);
    // Start works out the same take from _plays, so the length here fits what is heard. With three
    // takes the order is 1, 2, 0.
    const std::size_t take = _plays % _clip->Takes();
    // Music has no Frames and ignores the pitch. A WAV take of 3 seconds at pitch 2 lasts 1.5.
    const double seconds = _clip->Seconds(take) / (_clip->Frames(take).empty() ? 1 : Pitch);
    _endsAt = Loop ? std::numeric_limits<double>::infinity() : _mixer._clock() + seconds;
    // Comes after _endsAt is set, from which Start tells a loop and music its length.
    if (_mixer._isOpen) Start();
}

void SoundSource::Stop() {
    if (_mixer._isOpen) {
        // A paused sound is silent already and needs no fade.
        if (_left > 0)
            Mix_HaltChannel(Channel());
        else
            Mix_FadeOutChannel(Channel(), IsLoop() ? LoopFadeMilliseconds : FadeMilliseconds);
    }
    // Cleared only now, as the choice of the fade above depends on both.
    _endsAt = 0;
    _left = 0;
}

void SoundSource::Pause() {
    if (!IsPlaying()) return;
    // For a loop this is infinity again, which is how it is still known as one while paused.
    _left = _endsAt - _mixer._clock();
    _endsAt = 0;
    if (_mixer._isOpen) Mix_Pause(Channel());
}

void SoundSource::Resume() {
    if (_left <= 0) return;
    _endsAt = _mixer._clock() + _left;
    _left = 0;
    if (_mixer._isOpen) Mix_Resume(Channel());
}

bool SoundSource::IsPlaying() const { return _mixer._clock() < _endsAt; }

// Tells how the current sound was begun; Loop may have been changed since for the next one.
bool SoundSource::IsLoop() const { return std::isinf(_endsAt + _left); }

// Place 3 has the channels 6 and 7.
int SoundSource::Channel() const { return static_cast<int>(_place) * Channels + _channel; }

void SoundSource::Start() {
    _channel = (_channel + 1) % Channels;
    Mix_HaltChannel(Channel());
    // The old sound's deleter removes all effects of this channel, so it has to run before
    // StartStream registers a new one.
    _heard[_channel].reset();
    // A fade in rises to the volume that the channel has when it begins, so this comes before
    // playing.
    ApplyVolume();
    const std::size_t take = _plays % _clip->Takes();
    if (auto stream = _clip->Stream(take)) return StartStream(std::move(stream));

    std::span<const std::byte> frames = _clip->Frames(take);
    std::shared_ptr<std::vector<std::byte>> resampled;
    if (Pitch != 1) {
        // From here frames points into the new samples, so the chunk's deleter holds them along
        // with the clip.
        resampled = Resample(frames, Pitch);
        frames = *resampled;
    }
    // The mixer only reads, whatever it asks for.
    auto* memory = reinterpret_cast<Uint8*>(const_cast<std::byte*>(frames.data()));
    Mix_Chunk* chunk = Mix_QuickLoad_RAW(memory, static_cast<Uint32>(frames.size()));
    if (IsLoop())
        Mix_FadeInChannel(Channel(), chunk, -1, LoopFadeMilliseconds);
    else
        Mix_PlayChannel(Channel(), chunk, 0);
    // Stays until this channel plays something else. To free a chunk also silences it.
    _heard[_channel] =
        std::shared_ptr<void>(chunk, [clip = _clip, resampled](void* played) { Mix_FreeChunk(static_cast<Mix_Chunk*>(played)); });
}

void SoundSource::StartStream(std::shared_ptr<SoundStream> stream) {
    // The card plays silence, and just before it is heard the music takes its place.
    static const std::vector<Uint8> silence(4096);
    // The chunk only points to the silence and copies nothing, which is why that is static.
    Mix_Chunk* chunk = Mix_QuickLoad_RAW(const_cast<Uint8*>(silence.data()), static_cast<Uint32>(silence.size()));
    // The silence repeats without end, so this time limit is what stops music that isn't a loop:
    // 2.5 seconds left give 2500.
    const int milliseconds = IsLoop() ? -1 : static_cast<int>((_endsAt - _mixer._clock()) * 1000);
    // SDL_mixer calls this from its audio thread, with the stream as a bare pointer.
    const auto fill = [](int, void* frames, int length, void* music) {
        static_cast<SoundStream*>(music)->Read({static_cast<std::byte*>(frames), static_cast<std::size_t>(length)});
    };
    Mix_FadeInChannelTimed(Channel(), chunk, -1, LoopFadeMilliseconds, milliseconds);
    Mix_RegisterEffect(Channel(), fill, nullptr, stream.get());
    // The deleter keeps the stream alive until the effect is removed. It remembers the channel's
    // number, since _channel will have moved on by then.
    _heard[_channel] = std::shared_ptr<void>(chunk, [clip = _clip, stream, channel = Channel()](void* played) {
        Mix_UnregisterAllEffects(channel);
        Mix_FreeChunk(static_cast<Mix_Chunk*>(played));
    });
}

void SoundSource::Join() {
    if (!IsLoop()) return;
    Start();
    // A paused loop joins as well, but has to wait for Resume.
    if (_left > 0) Mix_Pause(Channel());
}

void SoundSource::ApplyVolume() const {
    if (!_mixer._isOpen) return;
    // Every 20 decibels are a factor of ten: -20 gives 0.1, and a Volume of 1 then becomes 13 of
    // 128. An unknown group counts as 0 decibels. SDL_mixer goes no higher than 128.
    const double group = std::pow(10, _mixer.Volume(Group).value_or(0) / 20);
    Mix_Volume(Channel(), static_cast<int>(std::lround(Volume * group * MIX_MAX_VOLUME)));
}

}
