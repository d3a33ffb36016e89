/*
 * Plays a clip by running one linear tween whose value is the clip's moment. Play finds the clip,
 * ties its tracks to objects and setters and starts the tween; each step comes to MoveTo, which
 * sets the values through ShowAt and then raises the events passed since _time. The bindings point
 * into the tracks of _clip, so both have to change together.
 */
#include "engine/motion/Animation.h"

#include "engine/values/Log.h"

namespace Engine {

namespace {

// Before the first moment, so that events at 0 are still to come.
constexpr float NotBegun = -1;

// What keeps a track from being played, or nothing.
std::string FaultOf(const Clip::Track& track, const GameObject* target, const Clip::Setter* set) {
    if (!target) return "there is no such object";
    if (!set) return "there is no such property";
    // The first two kinds of setters take a float or a Vec2. NumberAt reads the numbers of their
    // keys unasked, so one key without a number rules out the track.
    const bool isNumber = set->index() < 2;
    if (isNumber && !std::ranges::all_of(track.Keys, [](const auto& key) { return key.Number.has_value(); })) return "it takes numbers";
    return {};
}

Vec2 NumberAt(const Clip::Key& from, const Clip::Key& to, float time) {
    // Outside the keys both are the same one; this keeps the division from being by 0.
    if (to.At <= from.At) return *from.Number;
    const float part = to.Ease((time - from.At) / (to.At - from.At));
    return *from.Number * (1 - part) + *to.Number * part;
}

}

void Animation::Play(const std::string& name) {
    auto clip = Find(name);
    // Compares the clips, not the names, so another name of the same clip doesn't start it anew
    // either.
    if (clip && clip == _clip && IsPlaying()) return;
    Stop();
    if (!clip) return Log::Once(LogKind::Error, "There is no clip \"" + name + "\"");
    _clip = std::move(clip);
    _bindings.clear();
    for (const Clip::Track& track : _clip->Tracks) Bind(track, name);
    _time = NotBegun;
    _playing = Tween::To(this, 0, _clip->Length, _clip->Length / Speed, [this](float time) { MoveTo(time); }).Ease(Easing::Linear);
    if (_clip->Repeat == Clip::Repeats::Loop) _playing.Loop();
    if (_clip->Repeat == Clip::Repeats::BackAndForth) _playing.BackAndForth();
    // _time stays at NotBegun here, so the events at 0 are left to the first step.
    ShowAt(ComeFrom(0));
    FinishIfOff();
}

float Animation::Length(std::string_view name) const {
    const auto clip = Find(name);
    return clip ? clip->Length : 0;
}

std::shared_ptr<const Clip> Animation::Find(std::string_view name) const {
    const auto own = _clips.find(name);
    return own != _clips.end() ? own->second : Clip::Find(name);
}

void Animation::Bind(const Clip::Track& track, const std::string& clip) {
    const Clip::Setter* set = Clip::FindProperty(track.Property);
    GameObject* target = track.Target.empty() ? Object() : Object()->Find(track.Target);
    const std::string fault = FaultOf(track, target, set);
    if (fault.empty()) return _bindings.push_back({target, set, &track});
    Log::Once(LogKind::Error, "The clip \"" + clip + "\" can't change \"" + track.Property + "\" of \"" +
                                  (track.Target.empty() ? Object()->Name : track.Target) + "\": " + fault);
}

void Animation::ShowAt(float time) {
    // Counted by index, as a setter can run code that comes back here or fills _bindings anew.
    for (std::size_t i = 0; i < _bindings.size(); i++) {
        Binding& binding = _bindings[i];
        if (!binding.Target) continue;
        GameObject& target = *binding.Target;
        const auto& keys = binding.Track->Keys;
        const auto after = std::ranges::upper_bound(keys, time, {}, &Clip::Key::At);
        const Clip::Key& from = after == keys.begin() ? *after : after[-1];
        const Clip::Key& to = after == keys.end() ? from : *after;
        if (const auto* number = std::get_if<0>(binding.Set))
            (*number)(target, NumberAt(from, to, time).X);
        else if (const auto* place = std::get_if<1>(binding.Set))
            (*place)(target, NumberAt(from, to, time));
        else if (std::exchange(binding.Reached, &from) == &from)
            continue;
        else if (const auto* state = std::get_if<2>(binding.Set))
            (*state)(target, from.Text == "true");
        else if (const auto* text = std::get_if<3>(binding.Set))
            (*text)(target, from.Text);
    }
}

float Animation::ComeFrom(float time) const {
    // With a length of 2 and From at 0.25, 0 becomes 0.5 and 1.8 becomes 0.3.
    return _clip->Repeat == Clip::Repeats::Loop && From > 0 ? std::fmod(time + From * _clip->Length, _clip->Length) : time;
}

void Animation::MoveTo(float time) {
    time = ComeFrom(time);
    // At 10 steps a second, 0.37 becomes 0.3, and nothing more happens until 0.4. A clip that ends
    // is left alone, as rounding down might keep it from its last values.
    if (Steps > 0 && _clip->Repeat != Clip::Repeats::No) {
        time = std::floor(time * Steps) / Steps;
        if (time == _time) return;
    }
    // A handler may play another clip.
    const auto clip = _clip;
    const float before = std::exchange(_time, time);
    // A clip that switches its own object off still comes to the events of that moment.
    const bool wasOff = IsOff();
    ShowAt(time);
    if (wasOff || clip->Repeat == Clip::Repeats::BackAndForth) return;
    const auto raise = [&](float after, float until) {
        for (const Clip::Moment& event : clip->Events) {
            // The start is left out and the end included, so that neighbouring steps don't raise
            // an event twice.
            if (event.At <= after || event.At > until) continue;
            try {
                OnEvent(event.Name);
            } catch (...) { Log::Exception("The clip event \"" + event.Name + "\" failed", std::current_exception()); }
        }
    };
    // The loop has begun again: from 1.9 to 0.1 in a clip of 2 seconds, what is after 1.9 comes
    // first, then what is up to 0.1.
    if (time < before) {
        raise(before, clip->Length);
        raise(NotBegun, time);
    } else {
        raise(before, time);
    }
}

void Animation::FinishIfOff() {
    // Complete leads back to MoveTo with the clip's end, which raises nothing as the object is
    // already off. An endless tween would be killed by it, hence the check.
    if (IsOff() && _clip && _clip->Repeat == Clip::Repeats::No) _playing.Complete();
}

}
