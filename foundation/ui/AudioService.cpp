/*
 * Plays sounds and music by name through one mixer with a volume for each of two groups. The
 * static calls go through With, which looks up the service and the clip and does nothing when
 * either is missing. Sounds play on a pool of sources that grows on demand, while SwitchMusicTo
 * uses a source of its own. The service also listens to presses, to add a click to whatever reacts
 * to them, and fades everything out while the game is hidden.
 */
#include "foundation/ui/AudioService.h"

#include "engine/app/App.h"
#include "engine/ui/Control.h"
#include "engine/world/Collider.h"
#include "foundation/services/Settings.h"

namespace Wirecat {

namespace {

constexpr const char* PressTrack = "Select";
constexpr const char* BackgroundTrack = "bgSound";
// The tracks that begin anew when they end, and follow the music's volume.
constexpr std::array MusicTracks{BackgroundTrack, "Flow_Game_bgSound"};
// What the quietest setting counts as: -80 dB.
constexpr float Quietest = 0.0001f;
constexpr float HushSeconds = 0.2f;

}

AudioService::AudioService()
    : _clips(std::filesystem::path(App::Instance->Assets()) / "sounds"), _mixer(&Clock::RealNow, {Sounds, Musics}), _musicSource(_mixer) {}

template <class Use> void AudioService::With(const std::string& name, Use use) {
    AudioService* service = GetInstance();
    if (!service) return;
    if (const Clip clip = service->_clips.Find(name)) use(*service, clip);
}

// The saved volumes are set before anything plays, so that the first track starts at the player's
// setting. That track plays from the pool: StopAllSfx ends it, and StopMusic does not.
void AudioService::Execute() {
    const Settings settings = Settings::Load();
    SetGroupVolume(Sounds, settings.Sound);
    SetGroupVolume(Musics, settings.Music);
    if (!App::Instance->IsHeadless()) _mixer.Open();
    PointerInput::Instance->OnPress.Add(this, &AudioService::ListenTo);
    App::Instance->OnHide.Add(this, &AudioService::Hush);
    PlaySound(BackgroundTrack);
}

void AudioService::ListenTo(GameObject* pressed) {
    if (auto* collider = pressed ? pressed->GetComponent<Collider>() : nullptr) {
        // The service's own handler from an earlier press goes first. Otherwise it would count as
        // an answer in the test below, and clicks would pile up with each press.
        collider->OnClick.RemoveAll(this);
        // A press that nothing answers stays silent.
        if (collider->OnClick.HasHandlers()) collider->OnClick.Add(this, [] { PlaySound(PressTrack); });
        return;
    }
    while (pressed && !pressed->GetComponent<Control>()) pressed = pressed->Parent();
    if (!pressed) return;
    auto* control = pressed->GetComponent<Control>();
    control->OnUp.RemoveAll(this);
    // The click waits for the release, and comes only if the control was held, the pointer is no
    // longer pressed and it is still inside the control's rectangle.
    control->OnUp.Add(this, [control] {
        const PointerInput& pointer = *PointerInput::Instance;
        const bool isDragged = pointer.IsPressed();
        if (!isDragged && control->WasHeld() && control->Object()->Transform.RootRect().Contains(pointer.Position())) PlaySound(PressTrack);
    });
}

void AudioService::Hush(bool isSilent) {
    // Two fades at once would both set the loudness. The new one starts from where the old one
    // stopped: called back at 0.4, it rises from 0.4 to 1.
    _hushing.Kill();
    _hushing = Tween::To(this, _mixer.Loudness(), isSilent ? 0 : 1, HushSeconds, [this](float loudness) {
                   _mixer.SetLoudness(loudness);
               }).InRealTime();
}

SoundSource& AudioService::GetAvailableAudioSource() {
    for (const auto& source : _audioSourcesPool) {
        if (!source->IsPlaying()) return *source;
    }
    // Each source is allocated on its own, so references handed out earlier stay valid when the
    // pool grows.
    return *_audioSourcesPool.emplace_back(std::make_unique<SoundSource>(_mixer));
}

// Gives the first match in the pool, or null. The music source is not searched, so stopping or
// pausing by name does not reach what SwitchMusicTo started.
SoundSource* AudioService::Find(const Clip& clip, bool isPlaying) {
    for (const auto& source : _audioSourcesPool) {
        if (source->Clip() == clip && source->IsPlaying() == isPlaying) return source.get();
    }
    return nullptr;
}

// The name alone decides: "Flow_Game_bgSound" loops in the music group, whichever source it plays
// on, and "Select" plays once among the sounds. Both are set before the source starts.
void AudioService::Play(SoundSource& source, const std::string& name, const Clip& clip) {
    source.Loop = std::ranges::find(MusicTracks, name) != MusicTracks.end();
    source.Group = source.Loop ? Musics : Sounds;
    source.Play(clip);
}

void AudioService::PlaySound(const std::string& name) {
    // The first press sound in frame 120 stores 120 and plays; a second one gets 120 back and
    // returns. Other names may overlap freely.
    With(name, [&](AudioService& service, const Clip& clip) {
        // A press is one click, however many ask for it.
        if (name == PressTrack && std::exchange(service._pressHeard, Clock::Frame()) == Clock::Frame()) return;
        Play(service.GetAvailableAudioSource(), name, clip);
    });
}

void AudioService::StopSound(const std::string& name) {
    // Each stop takes one source out of the search, so the loop ends when no copy of the clip is
    // playing.
    With(name, [](AudioService& service, const Clip& clip) {
        while (SoundSource* source = service.Find(clip, true)) source->Stop();
    });
}

void AudioService::StopAllSfx() {
    if (AudioService* service = GetInstance()) {
        for (const auto& source : service->_audioSourcesPool) source->Stop();
    }
}

void AudioService::PauseSound(const std::string& name) {
    // Where StopSound ends all copies of a clip, this pauses just the first that is playing.
    With(name, [](AudioService& service, const Clip& clip) {
        if (SoundSource* source = service.Find(clip, true)) source->Pause();
    });
}

void AudioService::UnpauseSound(const std::string& name) {
    With(name, [](AudioService& service, const Clip& clip) {
        if (SoundSource* source = service.Find(clip, false)) source->Resume();
    });
}

void AudioService::SwitchMusicTo(const std::string& name) {
    // The pool falls silent even when the name has no clip; the music source then goes on as it
    // was.
    StopAllSfx();
    With(name, [&](AudioService& service, const Clip& clip) { Play(service._musicSource, name, clip); });
}

void AudioService::StopMusic() {
    if (AudioService* service = GetInstance()) service->_musicSource.Stop();
}

void AudioService::SetGroupVolume(const std::string& groupName, float volume) {
    // The mixer takes decibels: 1 gives 0 dB, 0.5 about -6 dB, and 0 is raised to the quietest
    // value, since its logarithm would be minus infinity.
    _mixer.SetVolume(groupName, 20 * std::log10(std::clamp(volume, Quietest, 1.0f)));
}

float AudioService::GetGroupVolume(const std::string& groupName) const {
    const std::optional<float> decibels = _mixer.Volume(groupName);
    // The way back from decibels: -20 dB gives 0.1. A volume set as 0 therefore comes back as
    // 0.0001, and a group without a volume gives 0.
    return decibels ? std::pow(10.0f, *decibels / 20) : 0;
}

}
