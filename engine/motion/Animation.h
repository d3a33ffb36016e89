#pragma once

#include "engine/motion/Clip.h"
#include "engine/motion/Tween.h"

namespace Engine {

// Plays clips on its object, one at a time, in the game's time. Playing sets a clip's first values at once, so that nothing
// flickers, and a clip that already plays simply goes on. When its object is switched off, a clip jumps to its end, without
// events, so that nobody waits for it in vain; an endless one goes on until it is stopped.
class Animation : public Component {
public:
    // The one that plays when none is named.
    std::string DefaultClip;
    // Clips that are played from now on have this speed.
    float Speed = 1;
    // How often a second a clip that never ends moves on, where each frame would be drawn for nothing. 0 is as often as it can.
    float Steps = 0;
    // Where a clip that loops begins, as a share of its length: several that play the same one needn't move together.
    float From = 0;
    // The clip that plays has come to an event of that name.
    Event<const std::string&> OnEvent;

    // Gives this object a clip of its own under a name. All others are played by the names under which they were loaded.
    void AddClip(std::string name, std::shared_ptr<const Clip> clip) { _clips.insert_or_assign(std::move(name), std::move(clip)); }
    void Play() { Play(DefaultClip); }
    void Play(const std::string& name);
    // Everything stays as it is then.
    void Stop() { _playing.Kill(); }
    // From the call of Play until the last values are set, before the events of that moment.
    bool IsPlaying() const { return _playing.IsPlaying(); }
    // How long a clip lasts at normal speed; 0 when there is none of that name.
    float Length(std::string_view name) const;

    static void Members(auto& type) {
        type.Field("clip", &Animation::DefaultClip)
            .Field("speed", &Animation::Speed)
            .Field("steps", &Animation::Steps)
            .Field("from", &Animation::From);
    }

protected:
    void OnDisable() override { FinishIfOff(); }

private:
    struct Binding {
        Ref<GameObject> Target;
        const Clip::Setter* Set;
        const Clip::Track* Track;
        // The key whose text was set last.
        const Clip::Key* Reached = nullptr;
    };

    std::shared_ptr<const Clip> Find(std::string_view name) const;
    void Bind(const Clip::Track& track, const std::string& clip);
    void ShowAt(float time);
    // The clip's moment at that time of playing.
    float ComeFrom(float time) const;
    void MoveTo(float time);
    bool IsOff() const { return !IsEnabled() || !Object()->IsActive(); }
    void FinishIfOff();

    std::map<std::string, std::shared_ptr<const Clip>, std::less<>> _clips;
    std::shared_ptr<const Clip> _clip;
    std::vector<Binding> _bindings;
    float _time = 0;
    Tween _playing;
};

}
