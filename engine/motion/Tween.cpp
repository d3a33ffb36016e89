/*
 * Runs changes over time, each kept as a State that Tween handles lead to. Start puts a state on
 * the list of running ones, the setters after it fill in the rest, and UpdateAll moves each one to
 * the time since its beginning. A sequence is a state with parts: once added, a part is moved by
 * its sequence and leaves the list. Whichever way a tween ends, GoOn wakes the jobs that wait for
 * it.
 */
#include "engine/motion/Tween.h"

#include "engine/time/Clock.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

namespace Engine {

namespace {

// Times are counted in microseconds, so that their sums are exact and a change ends in the frame in which it should.
using Microseconds = std::int64_t;
Microseconds Count(double seconds) { return std::llround(seconds * 1e6); }

Vec2 PlaceOf(const GameObject& object, Tween::Space space) {
    return space == Tween::Space::Root ? object.Transform.RootPosition() : object.Transform.Position();
}

void Put(GameObject& object, Tween::Space space, Vec2 place) {
    if (space == Tween::Space::Root)
        object.Transform.SetRootPosition(place);
    else
        object.Transform.SetPosition(place);
}

// A point of the smooth curve through all the given ones.
Vec2 Along(const std::vector<Vec2>& points, float part) {
    const auto last = static_cast<int>(points.size()) - 1;
    const float way = part * static_cast<float>(last);
    // With four points, a part of 0.5 is 1.5 stretches along: halfway from the second point to the
    // third. The clamp lets an easing that overshoots go on along the first or last stretch.
    const int i = std::clamp(static_cast<int>(way), 0, last - 1);
    const float t = way - static_cast<float>(i);
    const Vec2 from = points[i], to = points[i + 1];
    // At its ends the curve goes on as it came.
    const Vec2 before = i > 0 ? points[i - 1] : from * 2 - to, after = i + 1 < last ? points[i + 2] : to * 2 - from;
    const Vec2 slopeOut = (to - before) / 2, slopeIn = (after - from) / 2;
    const float left = 1 - t;
    return (from * (1 + 2 * t) + slopeOut * t) * (left * left) + (to * (1 + 2 * left) - slopeIn * left) * (t * t);
}

}

// It is over when it came to its end, and killed when it was stopped before; in both cases MoveTo
// does nothing more.
struct Tween::State {
    struct Part {
        // Counted from the beginning of the sequence's run; the part's own Began plays no role.
        Microseconds Begin;
        std::shared_ptr<State> Tween;
    };

    Life Owner;
    Microseconds Began = 0;
    bool IsReal = false;
    Microseconds Delay = 0;
    // How long one run takes.
    Microseconds Length = 0;
    int Times = 1;
    bool GoesBack = false;
    Easing Ease;
    std::function<void(float)> Change;
    // They stand in the order of their beginnings.
    std::vector<Part> Parts;
    Microseconds LastAppended = 0;
    // How many runs the parts have finished.
    int Runs = 0;

    std::function<void()> OnUpdate, OnComplete, OnKill;
    std::vector<std::weak_ptr<Job>> Waiting;
    bool IsPart = false;
    bool IsOver = false;
    bool IsKilled = false;

    // The end of its owner stops a tween without a call of OnKill.
    bool IsStopped() const { return IsKilled || !Owner.IsAlive(); }
    bool IsPlaying() const { return !IsOver && !IsStopped(); }
    // An endless part of a sequence counts once and is cut off by the sequence's end.
    Microseconds WholeLength() const { return Delay + Length * std::max(1, Times); }

    // Brings it to a moment after its beginning.
    void MoveTo(Microseconds passed) {
        const Microseconds time = passed - Delay;
        if (!IsPlaying() || time < 0) return;
        // With a delay of 0.5, a length of 1 and 3 times, 2.7 seconds passed make a time of 2.2:
        // run 2, with 0.2 gone of it. The final moment belongs to the last run and doesn't begin
        // another.
        const bool ends = Times != Endless && time >= Length * Times;
        const int run = ends ? Times - 1 : Length > 0 ? static_cast<int>(time / Length) : 0;
        const Microseconds inRun = ends ? Length : time - run * Length;
        // Set before any call, so that a callback finds it no longer playing: the last event of a
        // clip can play that clip again.
        IsOver = ends;
        if (Change) {
            const float part = Length > 0 ? static_cast<float>(inRun) / static_cast<float>(Length) : 1;
            Change(Ease(GoesBack && run % 2 == 1 ? 1 - part : part));
        }
        // A slow frame may skip whole runs. Their parts are still brought to their ends, with
        // their callbacks, and then set back for the next run.
        for (; Runs < run && !IsStopped(); Runs++) {
            MoveParts(Length);
            Rewind();
        }
        MoveParts(inRun);
        if (OnUpdate && !IsStopped()) OnUpdate();
        if (!ends) return;
        if (OnComplete && !IsStopped()) OnComplete();
        GoOn();
    }

    void MoveParts(Microseconds time) {
        for (std::size_t i = 0; i < Parts.size() && !IsStopped(); i++) {
            if (time >= Parts[i].Begin) Parts[i].Tween->MoveTo(time - Parts[i].Begin);
        }
    }

    void Rewind() {
        for (const Part& part : Parts) {
            // IsKilled stays as it is, so a killed part is missing from later runs too.
            part.Tween->IsOver = false;
            part.Tween->Runs = 0;
            part.Tween->Rewind();
        }
    }

    // Sets the last values, without a call.
    void JumpToEnd() {
        if (!IsPlaying()) return;
        // Comes first, as the change may lead back to Complete, such as when a clip switches its
        // own object off.
        IsOver = true;
        // An even number of ways there and back ends where it began.
        if (Change) Change(Ease(GoesBack && Times % 2 == 0 ? 0.0f : 1.0f));
        for (const Part& part : Parts) part.Tween->JumpToEnd();
    }

    void Kill() {
        if (!IsPlaying()) return;
        IsKilled = true;
        if (OnKill) OnKill();
        GoOn();
    }

    void KillAllOf(Life owner) {
        if (Owner == owner) Kill();
        // Parts can have other owners than their sequence, and they leave Running after their
        // first frame.
        for (std::size_t i = 0; i < Parts.size(); i++) Parts[i].Tween->KillAllOf(owner);
    }

    // Lets those go on who wait for its end, or for that of a part.
    void GoOn() {
        for (const Part& part : Parts) part.Tween->GoOn();
        // Emptied first: a job that goes on may wait here again, and GoOn may be called twice for
        // one end.
        for (const auto& waiting : std::exchange(Waiting, {})) {
            const auto job = waiting.lock();
            if (!job) continue;
            if (job->HasOwner && !job->Owner.IsAlive())
                job->Stop();
            else
                job->Resume();
        }
    }

    // Puts a part into a sequence.
    void Put(Microseconds begin, const std::shared_ptr<State>& part) {
        if (!part) return;
        part->IsPart = true;
        // Parts with the same beginning keep the order in which they were added. The part's length
        // is read now, so its delay and loops have to be set before it is added.
        Parts.insert(std::ranges::upper_bound(Parts, begin, {}, &Part::Begin), {begin, part});
        Length = std::max(Length, begin + part->WholeLength());
    }

    // All that there are, with the parts until the end of their first frame.
    static inline std::vector<std::shared_ptr<State>> Running;
};

Life Tween::LifeOf(const Listener* owner) {
    if (!owner) throw ArgumentException("A change over time needs an owner");
    return owner->GetLife();
}

Tween Tween::Start(Life owner, float seconds, std::function<void(float)> change) {
    const auto state = std::make_shared<State>();
    state->Owner = owner;
    state->Began = Count(Clock::Now());
    state->Length = Count(seconds);
    state->Change = std::move(change);
    State::Running.push_back(state);
    Tween tween;
    tween._state = state;
    return tween;
}

Tween Tween::To(const Listener* owner, float from, float to, float seconds, std::function<void(float)> set) {
    return Start(LifeOf(owner), seconds, Change([from] { return from; }, to, std::move(set)));
}

Tween Tween::Move(GameObject* object, Vec2 to, float seconds, Space space) {
    // The calls hold a bare pointer. This works because the object is also the owner, and Change
    // isn't called once the owner is gone.
    return Start(LifeOf(object), seconds,
                 Change([=] { return PlaceOf(*object, space); }, to, [=](Vec2 place) { Put(*object, space, place); }));
}

Tween Tween::Jump(GameObject* object, Vec2 to, float power, int count, float seconds, Space space) {
    return Start(LifeOf(object), seconds, [=, from = std::optional<Vec2>()](float part) mutable {
        // Taken at the first step, so that a jump with a delay, or later in a sequence, begins
        // where the object is by then.
        if (!from) from = PlaceOf(*object, space);
        // With 2 jumps, a part of 0.25 is the middle of the first: 4 * 0.5 * 0.5 = 1, so the full
        // power is taken off y. At 1 inJump is 0, and the object lands on its goal.
        const float jumps = part * static_cast<float>(count), inJump = jumps - std::floor(jumps);
        Put(*object, space, *from * (1 - part) + to * part - Vec2{0, power * 4 * inJump * (1 - inJump)});
    });
}

Tween Tween::Follow(GameObject* object, std::vector<Vec2> points, float seconds, Space space) {
    return Start(LifeOf(object), seconds, [=, points = std::move(points), begun = false](float part) mutable {
        // Along needs two points, so with the object's own place one given point is enough.
        if (!std::exchange(begun, true)) points.insert(points.begin(), PlaceOf(*object, space));
        Put(*object, space, Along(points, part));
    });
}

Tween Tween::Scale(GameObject* object, Vec2 to, float seconds) {
    return Start(LifeOf(object), seconds,
                 Change([=] { return object->Transform.Scale(); }, to, [=](Vec2 scale) { object->Transform.SetScale(scale); }));
}

Tween Tween::Rotate(GameObject* object, float to, float seconds) {
    // Leaves out whole turns: from 725 degrees to 0 it turns back by 5.
    return Start(LifeOf(object), seconds,
                 Change([=] { return std::fmod(object->Transform.Rotation(), 360.0f); }, to,
                        [=](float angle) { object->Transform.SetRotation(angle); }));
}

Tween Tween::Resize(GameObject* object, Vec2 to, float seconds) {
    return Start(LifeOf(object), seconds,
                 Change([=] { return object->Transform.Size(); }, to, [=](Vec2 size) { object->Transform.SetSize(size); }));
}

Tween Tween::Ease(Easing easing) const {
    if (const auto state = Lock()) state->Ease = std::move(easing);
    return *this;
}

Tween Tween::Delay(float seconds) const {
    if (const auto state = Lock()) state->Delay = Count(seconds);
    return *this;
}

Tween Tween::Loop(int times) const {
    if (const auto state = Lock()) state->Times = times;
    return *this;
}

Tween Tween::BackAndForth(int times) const {
    if (const auto state = Lock()) state->GoesBack = true;
    return Loop(times);
}

Tween Tween::InRealTime() const {
    if (const auto state = Lock()) {
        state->IsReal = true;
        // Taken again from the other clock, since UpdateAll compares it with that one.
        state->Began = Count(Clock::RealNow());
    }
    return *this;
}

Tween Tween::OnUpdate(std::function<void()> call) const {
    if (const auto state = Lock()) state->OnUpdate = std::move(call);
    return *this;
}

Tween Tween::OnComplete(std::function<void()> call) const {
    if (const auto state = Lock()) state->OnComplete = std::move(call);
    return *this;
}

Tween Tween::OnKill(std::function<void()> call) const {
    if (const auto state = Lock()) state->OnKill = std::move(call);
    return *this;
}

bool Tween::IsPlaying() const {
    const auto state = Lock();
    return state && state->IsPlaying();
}

void Tween::Kill() const {
    if (const auto state = Lock()) state->Kill();
}

void Tween::Complete() const {
    const auto state = Lock();
    if (!state || !state->IsPlaying()) return;
    // An endless tween has no last values to jump to, so it ends with OnKill instead of
    // OnComplete.
    if (state->Times == Endless) return state->Kill();
    state->JumpToEnd();
    // Only its own: the callbacks of parts, those of Sequence::Call included, are left out.
    if (state->OnComplete) state->OnComplete();
    state->GoOn();
}

void Tween::KillAll(const Listener* owner) {
    const Life life = LifeOf(owner);
    // Tweens that are started by callbacks meanwhile go on.
    for (std::size_t i = 0, count = State::Running.size(); i < count; i++) State::Running[i]->KillAllOf(life);
}

void Tween::Await(Job& job) const {
    Lock()->Waiting.push_back(job.weak_from_this());
    job.Park(Job::Wait::None);
}

void Tween::UpdateAll() {
    auto& running = State::Running;
    const Microseconds now = Count(Clock::Now()), realNow = Count(Clock::RealNow());
    // What is started meanwhile makes its first step too, so that it shows from the first frame on; but what that starts
    // has to wait, or this might never end.
    std::size_t i = 0;
    // If 5 are running and start 2 more, the second round moves those 2; what they start stays
    // beyond the count until the next call.
    for (int round = 0; round < 2; round++) {
        for (const std::size_t count = running.size(); i < count; i++) {
            // The list may grow and move its elements during a callback, but the state itself
            // stays where it is.
            State* state = running[i].get();
            if (state->IsPart) continue;
            try {
                state->MoveTo((state->IsReal ? realNow : now) - state->Began);
            } catch (...) {
                Log::Exception("A tween failed", std::current_exception());
                state->IsKilled = true;
            }
        }
    }
    // What is over is let go of when the list is in order again: that may start others.
    std::vector<std::shared_ptr<State>> over;
    for (auto& state : running) {
        if (state->IsPart || !state->IsPlaying()) over.push_back(std::move(state));
    }
    std::erase(running, nullptr);
    for (const auto& state : over) {
        // Wakes the jobs of those that failed or lost their owner; the others have called GoOn
        // themselves.
        if (!state->IsPart) state->GoOn();
    }
}

Sequence& Sequence::Append(const Tween& tween) {
    // After 1 second appended, 0.4 joined and 0.5 appended, the parts begin at 0, 0 and 1, and the
    // length is 1.5.
    if (const auto state = Lock()) state->Put(state->LastAppended = state->Length, tween.Lock());
    return *this;
}

Sequence& Sequence::Join(const Tween& tween) {
    if (const auto state = Lock()) state->Put(state->LastAppended, tween.Lock());
    return *this;
}

Sequence& Sequence::Insert(float seconds, const Tween& tween) {
    if (const auto state = Lock()) state->Put(Count(seconds), tween.Lock());
    return *this;
}

Sequence& Sequence::Wait(float seconds) {
    // The wait counts as appended: a Join after it begins together with the wait, an Append when
    // the wait is over.
    if (const auto state = Lock()) state->Length = (state->LastAppended = state->Length) + Count(seconds);
    return *this;
}

Sequence& Sequence::Call(std::function<void()> call) {
    // A tween without length or change, which completes in the first step that reaches it.
    if (const auto state = Lock()) Append(Start(state->Owner, 0, {}).OnComplete(std::move(call)));
    return *this;
}

}
