#pragma once

#include <future>

namespace Engine {

class SoundSource;

// Brings together what all sources play and hands it to the sound card. Each source belongs to a group, which has a volume of
// its own. Without a card, or before it is opened, everything goes on as if it were heard: sounds begin and end by the clock
// that the mixer is given.
class SoundMixer {
public:
    // The clock tells seconds.
    SoundMixer(std::function<double()> clock, const std::vector<std::string>& groups);
    ~SoundMixer();
    SoundMixer(const SoundMixer&) = delete;

    // Looks for a sound card, on another thread since that can take long. Music that plays by then is heard from its beginning.
    void Open();
    // This is called once a frame.
    void Poll();
    bool IsOpen() const { return _isOpen; }

    // Decibels: 0 is as loud as recorded. False when there is no such group.
    bool SetVolume(const std::string& group, float decibels);
    std::optional<float> Volume(const std::string& group) const;
    // How loud all is that is heard, from 0 to 1.
    float Loudness() const { return _loudness; }
    void SetLoudness(float loudness);

private:
    friend class SoundSource;

    std::function<double()> _clock;
    std::map<std::string, float> _groups;
    // A source's place is the number of its channels. Sources that are gone leave theirs to the next.
    std::vector<SoundSource*> _sources;
    std::future<bool> _opening;
    bool _isOpen = false;
    float _loudness = 1;
};

}
