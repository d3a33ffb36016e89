#pragma once

#include "engine/motion/Easing.h"
#include "engine/objects/GameObject.h"

namespace Engine {

// A change over time, and the handle by which it is followed and stopped. It runs by itself from the frame in which it is
// made, changes from what it finds when it begins, and ends without a word when its owner is destroyed; an inactive owner
// does not stop it. Without an owner there is an ArgumentException. A routine can wait for its end, however that comes.
//
//     Tween::Scale(toast, 1, 1.2f).Ease(Easing::OutBack).OnComplete([this] { … });
//     Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 0, 0.3f).Ease(Easing::Linear);
//     co_await Tween::Move(card, {0, -40}, 0.2f);
class Tween {
public:
    static constexpr int Endless = -1;
    // Where a place is meant: as the object's own position, or as a point of the root.
    enum class Space { Parent, Root };

    // Changes a number from one value to another.
    static Tween To(const Listener* owner, float from, float to, float seconds, std::function<void(float)> set);
    // Changes a property of its owner.
    template <class Owner, class Class, class T>
    requires std::derived_from<Owner, Class>
    static Tween To(Owner* owner, T (Class::*get)() const, void (Class::*set)(T), std::type_identity_t<T> to, float seconds) {
        return Start(LifeOf(owner), seconds,
                     Change([owner, get] { return (owner->*get)(); }, to, [owner, set](T value) { (owner->*set)(value); }));
    }

    static Tween Move(GameObject* object, Vec2 to, float seconds, Space space = Space::Parent);
    // It makes so many jumps, each as high as `power`.
    static Tween Jump(GameObject* object, Vec2 to, float power, int count, float seconds, Space space = Space::Parent);
    // Along a smooth curve through the points, from where it is.
    static Tween Follow(GameObject* object, std::vector<Vec2> points, float seconds, Space space = Space::Parent);
    static Tween Scale(GameObject* object, Vec2 to, float seconds);
    static Tween Scale(GameObject* object, float to, float seconds) { return Scale(object, Vec2{to, to}, seconds); }
    // To an angle in degrees, which is taken at its word: 720 are two turns. Full turns made before don't count.
    static Tween Rotate(GameObject* object, float to, float seconds);
    static Tween Resize(GameObject* object, Vec2 to, float seconds);

    // These are to be called before it has begun.
    Tween Ease(Easing easing) const;
    Tween Delay(float seconds) const;
    // Runs so many times, each time from the start, or each second time back to it.
    Tween Loop(int times = Endless) const;
    Tween BackAndForth(int times = Endless) const;
    // Follows the wall clock, whatever the game's scale of time.
    Tween InRealTime() const;

    // After each step, when it has come to its end, and when it was killed before that.
    Tween OnUpdate(std::function<void()> call) const;
    Tween OnComplete(std::function<void()> call) const;
    Tween OnKill(std::function<void()> call) const;

    // In its last step, and in what is called at its end, it no longer plays.
    bool IsPlaying() const;
    // Stops it where it is.
    void Kill() const;
    // Jumps to its end. Of a sequence, only the values are brought there: calls that were still to come are left out. An
    // endless one is killed.
    void Complete() const;
    // Kills all that belong to an owner.
    static void KillAll(const Listener* owner);

    bool await_ready() const { return !IsPlaying(); }
    template <class Promise> void await_suspend(std::coroutine_handle<Promise> frame) const { Await(*frame.promise().Job); }
    void await_resume() const {}

    // Moves all that run on to the present: once a frame, after routines.
    static void UpdateAll();

private:
    friend class Sequence;
    struct State;

    // Throws when there is nobody.
    static Life LifeOf(const Listener* owner);
    // It only takes its time when there is no change.
    static Tween Start(Life owner, float seconds, std::function<void(float)> change);
    // Leads from the value at the beginning to another one.
    template <class T, class Get, class Set> static std::function<void(float)> Change(Get get, T to, Set set) {
        return [get, to, set, from = std::optional<T>()](float part) mutable {
            if (!from) from = get();
            set(*from * (1 - part) + to * part);
        };
    }
    std::shared_ptr<State> Lock() const { return _state.lock(); }
    void Await(Job& job) const;

    std::weak_ptr<State> _state;
};

// Tweens one after another and side by side, which run as one. It is put together in the frame in which it is made.
//
//     Sequence(this).Append(Tween::Scale(star, 1.2f, 0.2f)).Append(Tween::Scale(star, 1, 0.1f)).Wait(2).Call([this] { … });
//
// It can be repeated, but not run backwards, and each tween keeps its own easing.
class Sequence : public Tween {
public:
    explicit Sequence(const Listener* owner) : Tween(Start(LifeOf(owner), 0, {})) {}

    // The tween begins after all that it has so far.
    Sequence& Append(const Tween& tween);
    // Together with what was appended last.
    Sequence& Join(const Tween& tween);
    Sequence& Insert(float seconds, const Tween& tween);
    Sequence& Wait(float seconds);
    Sequence& Call(std::function<void()> call);

    Tween Ease(Easing) const = delete;
    Tween BackAndForth(int) const = delete;
};

}
