/*
 * Counts a span down in steps of Interval and writes it through the viewer into a label.
 * StartTimer and Resume set what is left and hand over to Begin; from then on OnUpdate gathers the
 * seconds that passed, takes whole intervals off and raises the events. What is left and what is
 * displayed are kept apart, since a tween may still be running from one number to another.
 */
#include "foundation/widgets/TimerUIController.h"

#include "engine/values/Exception.h"
#include "engine/values/Log.h"

namespace Wirecat {

namespace {

constexpr float SlowestStretch = 0.0001f;
// Seconds between two frames that can't be explained by a slow one.
constexpr double ShortestAbsence = 0.1;

const Easing& Smooth() {
    static const Easing smooth(Curve{{{0, 0}, {1, 1}}});
    return smooth;
}

}

void TimerUIController::OnCreate() {
    if (!_timerTxt) _timerTxt = GetComponent<Label>();
}

void TimerUIController::StartTimer(Viewer timerViewer, TimeSpan interval, std::optional<TimeSpan> timeLeft,
                                   std::function<void()> onTimerEnd, bool useRealTime, const TimerEnding& ending) {
    // This comes before the checks, so a start that throws leaves the timer stopped and the label
    // empty.
    StopTimer();
    if (!timerViewer) throw ArgumentException("`timerViewer` can not be null");
    if (interval <= TimeSpan::Zero) throw ArgumentException("`interval` must be longer than nothing");
    _timerViewer = std::move(timerViewer);
    Interval = interval;
    UseRealTime = useRealTime;
    _ending = ending;
    _ending.StretchMultiplier = std::max(SlowestStretch, ending.StretchMultiplier);
    if (onTimerEnd) OnTimerEnd.Add(std::move(onTimerEnd));
    _timeLeft = std::max(TimeSpan::Zero, timeLeft.value_or(TimeSpan::Zero));
    Display(_timeLeft);
    Begin();
}

void TimerUIController::Begin() {
    _isCounting = true;
    _elapsed = 0;
    // Without this the first update would take the time before the start for an absence.
    _countedAt = Clock::RealNow();
    EndIfOver();
}

void TimerUIController::StopTimer() {
    _isCounting = false;
    _change.Kill();
    _timeLeft = _displayedTime = TimeSpan::Zero;
    SetText("");
}

void TimerUIController::Resume(TimeSpan timeLeft) {
    // The new time has to be in place first, as Begin ends the timer at once when none is left.
    SetTimeLeft(timeLeft);
    if (!_isCounting) Begin();
}

bool TimerUIController::IsTimeLeft() const { return _timeLeft > TimeSpan::FromSeconds(_ending.WhenLessThanSecond ? 1 : 0); }

bool TimerUIController::EndIfOver() {
    if (IsTimeLeft()) return false;
    // Cleared before the event, so that a handler can start the timer again and have it stay so.
    _isCounting = false;
    OnTimerEnd();
    return true;
}

void TimerUIController::OnUpdate() {
    if (!_isCounting) return;
    // The frame by itself, without what the computer slept before it.
    const double frame = Clock::Scale() > 0 ? Clock::Delta() / Clock::Scale() : Clock::RealDelta();
    // After an hour's sleep and a frame of 0.02 s this is about 3600, which comes off at once; in
    // steady frames it stays near 0.
    const double missed = Clock::RealNow() - std::exchange(_countedAt, Clock::RealNow()) - frame;
    if (missed > ShortestAbsence) SetTimeLeft(_timeLeft - TimeSpan::FromSeconds(missed));
    if (EndIfOver()) return;

    const bool isStretched = _timeLeft <= _ending.StretchThreshold;
    _elapsed += (UseRealTime ? frame : Clock::Delta()) * (isStretched ? _ending.StretchMultiplier : 1);
    // A handler may stop it, or start it anew.
    while (_isCounting && _elapsed >= Interval.TotalSeconds() && IsTimeLeft()) {
        // The rest is kept: 2.5 s at an interval of 1 s make two steps and leave 0.5. The end
        // after the last step is raised by the next update.
        _elapsed -= Interval.TotalSeconds();
        _timeLeft = std::max(TimeSpan::Zero, _timeLeft - Interval);
        // A running tween writes the time left itself when it completes.
        if (!_change.IsPlaying()) Display(_timeLeft);
        OnIntervalElapsed();
    }
}

void TimerUIController::SetTimeLeft(TimeSpan timeLeft) {
    timeLeft = std::max(TimeSpan::Zero, timeLeft);
    if (timeLeft == _timeLeft) return;
    _timeLeft = timeLeft;
    _change.Kill();
    if (!_timerTxt || !_timerTxt->IsActive()) {
        Log::Error(std::string("_timerTxt is ") + (_timerTxt ? "not active in hierarchy" : "null"));
        return;
    }
    if (_changeAnimationDuration <= 0) return Display(timeLeft);
    const auto show = [this](float seconds) { Display(TimeSpan::FromSeconds(seconds).RoundedToMilliseconds()); };
    _change = Tween::To(this, static_cast<float>(_displayedTime.TotalSeconds()), static_cast<float>(timeLeft.TotalSeconds()),
                        _changeAnimationDuration, show)
                  .Ease(Smooth())
                  .OnComplete([this] { Display(_timeLeft); });
    if (UseRealTime) _change.InRealTime();
}

void TimerUIController::Display(TimeSpan time) {
    _displayedTime = time;
    if (_timerViewer) SetText(_timerViewer(time));
}

void TimerUIController::SetText(const std::string& text) {
    if (_timerTxt) _timerTxt->SetText(text);
}

}
