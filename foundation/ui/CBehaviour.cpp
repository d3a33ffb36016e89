/*
 * Gives windows and widgets their coming and going: the clip player is made on demand, Show and
 * Hide play the clips that Clips() names, and EndAnim calls back once the hide clip is over.
 * AddToPanelsPool and RmDropFromPool join this to the stack in PrefabsController, which hides and
 * shows the windows below. Timers are handed to TimeService with this object as their owner.
 */
#include "foundation/ui/CBehaviour.h"

#include "engine/motion/Animation.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/ui/PrefabsController.h"
#include "foundation/widgets/ObjectsRegistry.h"

namespace Wirecat {

void CBehaviour::PrepareAnimation() {
    anim = GetComponent<Animation>();
    if (!anim) {
        anim = Object()->AddComponent<Animation>();
        // The qualified call skips overrides, so the shared clips are registered under this
        // object's own names, and PlayAnim finds them by those.
        const AnimationClips own = Clips(), shared = CBehaviour::Clips();
        anim->AddClip(own.Show, Clip::Find(shared.Show));
        anim->AddClip(own.Hide, Clip::Find(shared.Hide));
    }
    if (!GetComponent<CanvasGroup>()) Object()->AddComponent<CanvasGroup>();
}

void CBehaviour::StartAnim() {
    PrepareAnimation();
    Show();
}

void CBehaviour::Show() { PlayAnim(Clips().Show); }
void CBehaviour::Hide() { PlayAnim(Clips().Hide); }

void CBehaviour::EndAnim(std::function<void()> onEnd) {
    if (!anim) anim = GetComponent<Animation>();
    const auto* group = GetComponent<CanvasGroup>();
    // A window that can't play must not stay for ever, and one that isn't seen leaves unseen.
    if (!anim || !IsActive() || (group && group->Alpha() == 0)) {
        if (onEnd) onEnd();
        return;
    }
    // An override may start no clip; the wait below then ends as soon as nothing is playing.
    Hide();
    // The main screen's keys may come back while the window still leaves.
    for (Component* component : Object()->Components()) {
        if (auto* asking = dynamic_cast<ObjectsRegistrySystem::RegistryObject*>(component)) asking->TakeBack();
    }
    // The wait also ends when the clip player is gone. It belongs to this object, so onEnd isn't
    // called if the object is destroyed first.
    WaitUntil([animation = anim] { return !animation || !animation->IsPlaying(); },
              [onEnd = std::move(onEnd)] {
                  if (onEnd) onEnd();
              });
}

TimeService::TimerPtr CBehaviour::Delay(float time, std::function<void()> onTimerComplete) {
    return TimeService::Delay(time, std::move(onTimerComplete), this);
}
TimeService::TimerPtr CBehaviour::WaitUntil(std::function<bool()> condition, std::function<void()> onUntil) {
    return TimeService::WaitUntil(std::move(condition), std::move(onUntil), this);
}
TimeService::TimerPtr CBehaviour::Interval(float time, std::function<void()> onInterval, bool onStart) {
    return TimeService::Interval(time, std::move(onInterval), this, onStart);
}
TimeService::TimerPtr CBehaviour::SkipFrames(std::function<void()> afterFrames, int framesCount) {
    return TimeService::SkipFrames(std::move(afterFrames), this, framesCount);
}

void CBehaviour::DestroyMySelf() { Object()->Destroy(); }
void CBehaviour::DisableMySelf() { Object()->SetActive(false); }

void CBehaviour::PlayAnim(const std::string& name) {
    if (auto* animation = GetComponent<Animation>()) animation->Play(name);
}

void CBehaviour::AddToPanelsPool() {
    StartAnim();
    if (PrefabsController* windows = PrefabsController::Instance.Get()) windows->AddToPool(this);
}

void CBehaviour::RmDropFromPool() {
    // Leaves the stack before the clip begins, so the window below comes back while this one goes.
    if (PrefabsController* windows = PrefabsController::Instance.Get()) windows->RmFromPool(this);
    EndAnim([this] { DestroyMySelf(); });
}

void CBehaviour::OnDestroy() {
    onDestroy();
    // For windows destroyed without RmDropFromPool: the stack holds plain pointers. For one that
    // has left already, nothing is found and nothing changes.
    if (PrefabsController* windows = PrefabsController::Instance.Get()) windows->RmFromPool(this);
}

}
