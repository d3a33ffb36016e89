#include "engine/sound/SoundSource.h"

#include "engine/sound/SoundMixer.h"

#include <SDL2/SDL_mixer.h>

namespace Engine {

namespace {

constexpr int FadeMilliseconds = 40;
// Music takes its time: what comes next begins over it.
constexpr int LoopFadeMilliseconds = 900;
// Beyond these a recording is only noise, and a pitch of zero would never end.
constexpr float LowestPitch = 0.1f;
constexpr float HighestPitch = 10;

// The mixer plays all at one speed, so another pitch is another recording.
std::shared_ptr<std::vector<std::byte>> Resample(std::span<const std::byte> frames, float pitch) {
    SDL_AudioCVT change;
    const int speed = static_cast<int>(std::lround(SoundClip::FramesASecond * pitch));
    SDL_BuildAudioCVT(&change, AUDIO_S16LSB, 2, speed, AUDIO_S16LSB, 2, SoundClip::FramesASecond);
    const auto samples = std::make_shared<std::vector<std::byte>>(frames.begin(), frames.end());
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
    const double frames = static_cast<double>(_clip->Frames(_plays % _clip->Takes()).size()) / SoundClip::FrameSize;
    const double seconds = frames / SoundClip::FramesASecond / Pitch;
    _endsAt = Loop ? std::numeric_limits<double>::infinity() : _mixer._clock() + seconds;
    if (_mixer._isOpen) Start();
}

void SoundSource::Stop() {
    if (_mixer._isOpen) {
        if (_left > 0)
            Mix_HaltChannel(Channel());
        else
            Mix_FadeOutChannel(Channel(), IsLoop() ? LoopFadeMilliseconds : FadeMilliseconds);
    }
    _endsAt = 0;
    _left = 0;
}

void SoundSource::Pause() {
    if (!IsPlaying()) return;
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

bool SoundSource::IsLoop() const { return std::isinf(_endsAt + _left); }

int SoundSource::Channel() const { return static_cast<int>(_place) * Channels + _channel; }

void SoundSource::Start() {
    _channel = (_channel + 1) % Channels;
    std::span<const std::byte> frames = _clip->Frames(_plays % _clip->Takes());
    std::shared_ptr<std::vector<std::byte>> resampled;
    if (Pitch != 1) {
        resampled = Resample(frames, Pitch);
        frames = *resampled;
    }
    // The mixer only reads, whatever it asks for.
    auto* memory = reinterpret_cast<Uint8*>(const_cast<std::byte*>(frames.data()));
    Mix_Chunk* chunk = Mix_QuickLoad_RAW(memory, static_cast<Uint32>(frames.size()));
    Mix_HaltChannel(Channel());
    ApplyVolume();
    Mix_PlayChannel(Channel(), chunk, IsLoop() ? -1 : 0);
    // Stays until this channel plays something else. To free a chunk also silences it.
    _heard[_channel] =
        std::shared_ptr<void>(chunk, [clip = _clip, resampled](void* played) { Mix_FreeChunk(static_cast<Mix_Chunk*>(played)); });
}

void SoundSource::Join() {
    if (!IsLoop()) return;
    Start();
    if (_left > 0) Mix_Pause(Channel());
}

void SoundSource::ApplyVolume() const {
    if (!_mixer._isOpen) return;
    const double group = std::pow(10, _mixer.Volume(Group).value_or(0) / 20);
    Mix_Volume(Channel(), static_cast<int>(std::lround(Volume * group * MIX_MAX_VOLUME)));
}

}
