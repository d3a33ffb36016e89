#pragma once

#include "engine/sound/SoundClip.h"

namespace Engine {

class SoundMixer;

// Plays one recording at a time into a mixer, which has to outlive it. A new one takes the place of the last.
class SoundSource {
public:
    explicit SoundSource(SoundMixer& mixer);
    ~SoundSource();
    SoundSource(const SoundSource&) = delete;

    // How the next recording is played. A pitch of 2 is an octave higher, and over in half the time; music keeps its own.
    float Volume = 1;
    float Pitch = 1;
    bool Loop = false;
    std::string Group;

    // Plays from the beginning; each time another of its takes. An empty clip is silence.
    void Play(std::shared_ptr<const SoundClip> clip);
    void Stop();
    void Pause();
    // Goes on after a pause; nothing happens to a sound that has ended or was stopped.
    void Resume();
    // Not while it is paused.
    bool IsPlaying() const;
    // What it played last, whether or not it still does.
    const std::shared_ptr<const SoundClip>& Clip() const { return _clip; }

private:
    friend class SoundMixer;
    // Two, so that one sound can fade out while the next begins: a sound that is cut off clicks.
    static constexpr int Channels = 2;

    int Channel() const;
    bool IsLoop() const;
    // Makes the card play it from the beginning.
    void Start();
    void StartStream(std::shared_ptr<SoundStream> stream);
    // The card has come: only a loop still makes sense.
    void Join();
    void ApplyVolume() const;

    SoundMixer& _mixer;
    std::size_t _place;
    std::shared_ptr<const SoundClip> _clip;
    std::size_t _plays = 0;
    // The mixer's clock tells when it ends; a loop never does.
    double _endsAt = 0;
    // What a paused sound still has to play.
    double _left = 0;
    // What the card reads from, for each channel.
    std::array<std::shared_ptr<void>, Channels> _heard;
    int _channel = 0;
};

}
