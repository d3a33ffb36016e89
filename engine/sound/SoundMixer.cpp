/*
 * Opens the sound card on a thread of its own and holds what the sources share: the clock, the
 * groups' volumes and the list of places. Open begins the search, and a later Poll takes up its
 * result and lets the sources join. Until then volumes and loudness are only stored.
 */
#include "engine/sound/SoundMixer.h"

#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundSource.h"
#include "engine/values/Log.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>

namespace Engine {

namespace {

// A hundredth of a second: what a press waits for its sound.
constexpr int BufferFrames = 512;

bool OpenCard() {
    bool isOpen = false;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
        // Counted first, as some drivers complain at length about a card that isn't there.
        isOpen = SDL_GetNumAudioDevices(false) != 0 &&
                 Mix_OpenAudioDevice(SoundClip::FramesASecond, AUDIO_S16LSB, 2, BufferFrames, nullptr, 0) == 0;
        // The destructor quits the subsystem only if the card was opened, so a failure has to undo
        // its own start.
        if (!isOpen) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    if (!isOpen) Log::Warning("No sound card can be used: everything plays in silence.");
    // SDL keeps data for each thread that calls it, and frees only that of its own threads.
    SDL_TLSCleanup();
    return isOpen;
}

}

SoundMixer::SoundMixer(std::function<double()> clock, const std::vector<std::string>& groups) : _clock(std::move(clock)) {
    // Groups are fixed from here on and begin at 0 decibels, as loud as recorded.
    for (const std::string& group : groups) _groups.emplace(group, 0.0f);
}

SoundMixer::~SoundMixer() {
    // A search that still runs is waited for, since the card it may open has to be closed too.
    if (_opening.valid()) _isOpen = _opening.get();
    if (!_isOpen) return;
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void SoundMixer::Open() {
    // The future stays valid until its result is fetched, so a second call during the search does
    // nothing.
    if (!_isOpen && !_opening.valid()) _opening = std::async(std::launch::async, OpenCard);
}

void SoundMixer::Poll() {
    if (!_opening.valid() || _opening.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
    _isOpen = _opening.get();
    if (!_isOpen) return;
    // Sources made before the card came have no channels yet, and they need them before they join.
    // Three places make six channels.
    Mix_AllocateChannels(static_cast<int>(_sources.size()) * SoundSource::Channels);
    SetLoudness(_loudness);
    for (SoundSource* source : _sources) {
        // A source that is gone leaves null in its place.
        if (source) source->Join();
    }
}

bool SoundMixer::SetVolume(const std::string& group, float decibels) {
    const auto place = _groups.find(group);
    if (place == _groups.end()) return false;
    place->second = decibels;
    // Sources of other groups are asked too; each looks up its own group again, so nothing changes
    // for them.
    for (const SoundSource* source : _sources) {
        if (source) source->ApplyVolume();
    }
    return true;
}

std::optional<float> SoundMixer::Volume(const std::string& group) const {
    const auto place = _groups.find(group);
    return place == _groups.end() ? std::nullopt : std::optional(place->second);
}

void SoundMixer::SetLoudness(float loudness) {
    _loudness = loudness;
    // SDL_mixer counts volume up to 128, so 0.5 becomes 64.
    if (_isOpen) Mix_MasterVolume(static_cast<int>(std::lround(loudness * MIX_MAX_VOLUME)));
}

}
