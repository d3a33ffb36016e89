#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "engine/values/TimeSpan.h"
#include "foundation/Names.h"

namespace Wirecat {

// How the last moments of a countdown pass.
struct TimerEnding {
    // When so little is left, time passes faster or slower by the factor below.
    TimeSpan StretchThreshold;
    float StretchMultiplier = 1;
    // It ends when a second or less is left.
    bool WhenLessThanSecond = false;
};

// The countdown on the game's screens. It counts by itself in steps, writes what is left into its label, and runs smoothly to
// another number when the time is changed. What passes while it is switched off, or while the computer sleeps, counts as well.
//
//     _timer->StartTimer(TimeSpanConverters::TotalTime, TimeSpan::FromSeconds(1), slot.TimeLeft());
class TimerUIController : public Component {
public:
    using Viewer = std::function<std::string(TimeSpan)>;

    Event<> OnTimerEnd;
    // Raised at each step.
    Event<> OnIntervalElapsed;
    TimeSpan Interval = TimeSpan::FromSeconds(1);
    // Whether it ignores the game's scale of time.
    bool UseRealTime = false;

    // It ends at once when no time is left. What is to be called at the end stays for later starts too.
    void StartTimer(Viewer timerViewer, TimeSpan interval, std::optional<TimeSpan> timeLeft, std::function<void()> onTimerEnd = {},
                    bool useRealTime = false, const TimerEnding& ending = {});
    // Ends it without a word, and empties the label.
    void StopTimer();
    void PauseTimer() { _isCounting = false; }
    void Resume(TimeSpan timeLeft);

    TimeSpan TimeLeft() const { return _timeLeft; }
    void SetTimeLeft(TimeSpan timeLeft);
    void SetText(const std::string& text);

    static void Members(auto& type) {
        type.Field("_timerTxt", &TimerUIController::_timerTxt)
            .Field("_useRealTime", &TimerUIController::UseRealTime)
            .Field("_changeAnimationDuration", &TimerUIController::_changeAnimationDuration);
    }

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Begin();
    bool IsTimeLeft() const;
    bool EndIfOver();
    void Display(TimeSpan time);

    // The label beside it when none is named.
    Ref<Label> _timerTxt;
    float _changeAnimationDuration = 0.25f;
    Viewer _timerViewer;
    TimerEnding _ending;

    bool _isCounting = false;
    TimeSpan _timeLeft;
    // Differs from what is left while the number runs to another.
    TimeSpan _displayedTime;
    Tween _change;
    // Seconds since the last step, and the real time at which they were counted.
    double _elapsed = 0;
    double _countedAt = 0;
};

}
