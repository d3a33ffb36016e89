#pragma once

#include "backend/service/SingletonService.h"
#include "engine/motion/Tween.h"
#include "engine/sound/SoundClips.h"
#include "engine/sound/SoundMixer.h"
#include "engine/sound/SoundSource.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Plays every sound of the game by the name of its recording. Sounds take the first source that is free, of which there are as
// many as were ever needed at once; music has a source of its own. Asked before the service is there, or for a sound that is
// missing, it stays silent.
//
// All that the player presses is heard by itself, controls and what stands in the world.
// Nothing is heard while the window is minimised.
class AudioService : public QUELVOAPI::Service::SingletonService<AudioService, CBehaviour> {
public:
    // The two volumes that the player sets.
    static constexpr const char* Sounds = "Sounds";
    static constexpr const char* Musics = "BGMusics";

    AudioService();

    static void PlaySound(const std::string& name);
    static void StopSound(const std::string& name);
    static void StopAllSfx();
    // One playing source of that sound, so that others of its kind go on.
    static void PauseSound(const std::string& name);
    static void UnpauseSound(const std::string& name);
    // Ends all sounds and plays this as the music.
    static void SwitchMusicTo(const std::string& name);
    static void StopMusic();

    // From 0 to 1.
    void SetGroupVolume(const std::string& groupName, float volume);
    float GetGroupVolume(const std::string& groupName) const;

    // The first that is free, or a new one.
    SoundSource& GetAvailableAudioSource();

    // Applies the player's volumes and begins the background music.
    void Execute() override;

protected:
    void OnUpdate() override { _mixer.Poll(); }

private:
    using Clip = std::shared_ptr<const SoundClip>;

    // Makes what is under a press heard, when it is let go and not dragged.
    void ListenTo(GameObject* pressed);

    // Fades everything out or in.
    void Hush(bool isSilent);

    // Does something with the recording of that name, when there is one and somebody to play it.
    template <class Use> static void With(const std::string& name, Use use);
    SoundSource* Find(const Clip& clip, bool isPlaying);
    static void Play(SoundSource& source, const std::string& name, const Clip& clip);

    SoundClips _clips;
    SoundMixer _mixer;
    std::vector<std::unique_ptr<SoundSource>> _audioSourcesPool;
    SoundSource _musicSource;
    Tween _hushing;
    // The frame in which a press was heard last.
    std::uint64_t _pressHeard = 0;
};

}
