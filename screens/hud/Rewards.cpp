#include "screens/hud/Rewards.h"

#include "engine/motion/Tween.h"
#include "foundation/ui/AudioService.h"
#include "screens/hud/InternalConfiguration.h"

namespace Wirecat {

namespace {

// The parts of the time in which it shows itself. It should leap before the next one comes.
constexpr float PopPart = 0.3f;
constexpr float SettlePart = 0.2f;
constexpr float RestPart = 0.5f;
constexpr float Swollen = 1.1f;
// The size at which it lands, small because counters often stand at the screen's edge.
constexpr float Landing = 0.4f;
constexpr float FadeSeconds = 0.12f;
// What it lands on swells and springs back, by a part of its size or, when it is large, by so many units.
constexpr float Struck = 0.25f, MostStruck = 26;
constexpr float StrikeSeconds = 0.06f, SpringSeconds = 0.22f;

// How high a leap may be that stays below the screen's upper edge, from so far below it to so far below it.
float HighestLeap(float from, float to) {
    const float roots = std::sqrt(std::max(from, 0.0f)) + std::sqrt(std::max(to, 0.0f));
    return roots * roots / 4;
}

void Strike(GameObject* target) {
    // The target may still be moving from the last reward, or just appearing, so it starts from its normal size.
    Tween::KillAll(target);
    const float by = std::min(Struck, MostStruck / std::max(target->Transform.Size().X, 1.0f));
    Sequence(target)
        .Append(Tween::Scale(target, 1 + by, StrikeSeconds))
        .Append(Tween::Scale(target, 1, SpringSeconds).Ease(Easing::OutBack));
}

}

void Rewards::Init(const std::string& sprite, const std::string& amount, Color color) {
    icon->SetSprite(sprite);
    value->SetText(amount);
    shadow->SetTint(color);
}

void Rewards::PlayAnimation(GameObject* target, std::function<void()> onComplete) {
    const InternalConfiguration& times = *InternalConfiguration::Instance;
    const float appear = times.CurrencyUI_Add_appearDuration;
    group->SetAlpha(0);
    group->Object()->Transform.SetScale({});
    const auto scale = [this](float to, float seconds) { return Tween::Scale(group->Object(), to, seconds).Ease(Easing::InOutSine); };
    const auto fade = [this](float to, float seconds) {
        return Tween::To(group.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, to, seconds).Ease(Easing::InOutSine);
    };
    const Vec2 place = target->Transform.RootRect().Center();
    const float half = icon->Object()->Transform.Size().Y / 2;
    const float leap = HighestLeap(group->Object()->Transform.RootPosition().Y - half, place.Y - half);
    Sequence(this)
        .Append(scale(Swollen, appear * PopPart))
        .Join(fade(1, appear * PopPart))
        .Append(scale(1, appear * SettlePart))
        .Wait(appear * RestPart)
        .Append(Tween::Jump(group->Object(), place, std::min(times.CurrencyUI_Add_jumpPower, leap), times.CurrencyUI_Add_numJumps,
                            times.CurrencyUI_Add_moveDuration, Tween::Space::Root)
                    .Ease(Easing::InQuad))
        .Join(scale(Landing, times.CurrencyUI_Add_moveDuration))
        .Call([target = Ref(target), onComplete = std::move(onComplete)] {
            AudioService::PlaySound("Gain");
            if (target) Strike(target.Get());
            if (onComplete) onComplete();
        })
        .Append(scale(0, FadeSeconds))
        .Join(fade(0, FadeSeconds))
        .OnComplete([this] { Object()->Destroy(); });
}

}
