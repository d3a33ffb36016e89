#include "screens/hud/Rewards.h"

#include "engine/motion/Tween.h"

namespace Wirecat {

namespace {

// It leaps before the next one comes.
constexpr float PopSeconds = 0.15f;
constexpr float SettleSeconds = 0.1f;
constexpr float RestSeconds = 0.25f;
constexpr float Swollen = 1.1f;
constexpr float LeapSeconds = 0.6f;
constexpr float LeapHeight = 120;
constexpr float FadeSeconds = 0.25f;

}

void Rewards::Init(const std::string& sprite, const std::string& amount, Color color) {
    icon->SetSprite(sprite);
    value->SetText(amount);
    shadow->SetTint(color);
}

void Rewards::PlayAnimation(GameObject* target, std::function<void()> onComplete) {
    group->SetAlpha(0);
    group->Object()->Transform.SetScale({});
    const auto scale = [this](float to, float seconds) { return Tween::Scale(group->Object(), to, seconds).Ease(Easing::InOutSine); };
    const auto fade = [this](float to, float seconds) {
        return Tween::To(group.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, to, seconds).Ease(Easing::InOutSine);
    };
    Sequence(this)
        .Append(scale(Swollen, PopSeconds))
        .Join(fade(1, PopSeconds))
        .Append(scale(1, SettleSeconds))
        .Wait(RestSeconds)
        .Append(Tween::Jump(group->Object(), target->Transform.RootRect().Center(), LeapHeight, 1, LeapSeconds, Tween::Space::Root)
                    .Ease(Easing::InOutSine))
        .Append(scale(0, FadeSeconds))
        .Join(fade(0, FadeSeconds))
        .OnComplete([this, onComplete = std::move(onComplete)] {
            Object()->Destroy();
            if (onComplete) onComplete();
        });
}

}
