#pragma once

#include "foundation/time/TimeService.h"

namespace Engine {
class Animation;
}

namespace Wirecat {

// The clips with which a window comes and goes.
struct AnimationClips {
    std::string Show;
    std::string Hide;
};

// The base of services, windows and most widgets: shows and hides itself with a clip, starts timers that end with it, and
// joins the scene's stack of windows. An object without clips of its own gets the two that all windows share.
class CBehaviour : public Component {
public:
    Event<> onDestroy;

    virtual AnimationClips Clips() const { return {"UniversalPanelShow", "UniversalPanelHide"}; }
    virtual void StartAnim();
    // Plays the hide clip and calls back when it has ended, or at once when there is nothing to see.
    virtual void EndAnim(std::function<void()> onEnd);
    virtual void Show();
    virtual void Hide();
    virtual bool UseBlur() const { return true; }

    TimeService::TimerPtr Delay(float time, std::function<void()> onTimerComplete);
    TimeService::TimerPtr WaitUntil(std::function<bool()> condition, std::function<void()> onUntil);
    TimeService::TimerPtr Interval(float time, std::function<void()> onInterval, bool onStart = false);
    TimeService::TimerPtr SkipFrames(std::function<void()> afterFrames, int framesCount = 1);

    void DestroyMySelf();
    void DisableMySelf();
    void PlayAnim(const std::string& name);

    // Shows it on top of the scene's windows; those below hide until it is gone.
    void AddToPanelsPool();
    // Takes it off the stack, hides and destroys it.
    void RmDropFromPool();

    static void Members(auto&) {}

protected:
    void OnDestroy() override;
    // Makes the clip player where the layout has none.
    void PrepareAnimation();

    Ref<Animation> anim;
};

}
