/*
 * Draws one balance of a wallet and animates its changes. A change reaches ValueChanged, which
 * draws the new amount at once or, in the newest counter of the currency, starts CountUp; there a
 * gain first waits for its flying reward to land. _actual is the amount to reach and
 * _displayActual the one on the screen, so a count that takes over goes on from what the player
 * sees. OnCreate and OnDestroy keep the shared list, by which the counters agree on who receives.
 */
#include "screens/hud/CurrencyUI.h"

#include "Core/User/User.h"
#include "engine/time/Task.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/hud/InternalConfiguration.h"
#include "screens/hud/RewardsController.h"
#include "screens/store/IAPStoreController.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

// Twenty steps of 0.025 seconds: a count takes about half a second, however large the change.
constexpr int CountSteps = 20;
constexpr double StepSeconds = 0.025;
// How the counter that hides itself comes and goes, and how long its last number is left to be read.
constexpr float VisibilityFadeSeconds = 0.2f;
constexpr float HideDelay = 1.5f;
// Where a loss begins, from the middle of the number, and how far it drops.
constexpr Vec2 LossStart{30, 0};
constexpr float LossDrop = 42;

}

void CurrencyUI::OnCreate() {
    currencyUIs.push_back(this);
    // The pointer leads to the wallet but shares ownership of the user, who therefore stays alive
    // while the counter follows it.
    if (const auto& user = User::Instance) Follow({user, &*user->Wallet});
}

void CurrencyUI::OnStart() {
    // Draws _displayActual and not _actual, so that a change of language doesn't make a running
    // count jump to its end.
    QuelvoLocalization::OnLocalizationChanged().Add(this, [this] { Render(_displayActual); });
    if (addButton) addButton->OnClick.Add(this, [this] { IAPStoreController::Open()->ScrollToPage(_storePage); });
}

void CurrencyUI::OnDestroy() {
    std::erase(currencyUIs, this);
    CBehaviour::OnDestroy();
}

void CurrencyUI::OnEnable() {
    if (!_wallet) return;
    // Both numbers are set together, so a counter that is switched on or given another wallet
    // shows the balance without counting.
    _actual = _displayActual = (*_wallet)[currencyType].Value();
    Render(_actual);
    if (!_autoHideWhenIdle) return;
    GetComponent<CanvasGroup>()->BlocksPointer = false;
    GetComponent<CanvasGroup>()->SetAlpha(0);
}

// Needs a wallet that is already followed. The old subscription goes first, because Follow
// overwrites both the wallet and the number under which it was made.
void CurrencyUI::ChangeWallet(std::shared_ptr<Wallet> wallet) {
    (*_wallet)[currencyType].OnValueChanged.Remove(_following);
    Follow(std::move(wallet));
    OnEnable();
}

void CurrencyUI::Follow(std::shared_ptr<Wallet> wallet) {
    _wallet = std::move(wallet);
    _following = (*_wallet)[currencyType].OnValueChanged.Add(this, &CurrencyUI::ValueChanged);
}

CurrencyUI* CurrencyUI::TryGetCurrency() const {
    // Searches from the back, where the newest stand: of SOFT, HARD and SOFT, made in this order,
    // the third receives SOFT.
    const auto newest = std::ranges::find(currencyUIs.rbegin(), currencyUIs.rend(), currencyType, &CurrencyUI::currencyType);
    return newest == currencyUIs.rend() ? nullptr : *newest;
}

void CurrencyUI::Render(float value) { Text->SetText(Format("{0:N0}", value)); }

void CurrencyUI::ValueChanged(float oldValue, float newValue) {
    // One that is switched off reads the amount anew when it is switched on.
    if (!IsActive()) return;
    _actual = newValue;
    if (TryGetCurrency() == this) {
        // The handle of the last count is passed on and not stopped here, so that it can go on
        // counting while the new reward is still in the air.
        _counting = StartRoutine(CountUp(newValue - oldValue, _counting));
        return;
    }
    _displayActual = newValue;
    Render(newValue);
}

Routine CurrencyUI::CountUp(float change, RoutineHandle previous) {
    if (_autoHideWhenIdle) FadeRoot(1);
    if (change < 0) MinusAnimation(change);
    if (change > 0 && RewardsController::Instance) {
        const TaskSource<> landing;
        RewardsController::Instance->SpawnCurrencyReward(this, change, [landing] { landing.SetResult(); });
        co_await landing.Task();
    }
    // The last count is still running and would end at the same amount.
    previous.Stop();
    // Worked out after the wait, since the last count may have moved the number meanwhile. From
    // 100 to 150 a step is 2.5, and the screen shows 102, 105, 107 and so on.
    const float step = (_actual - _displayActual) / CountSteps;
    float shown = _displayActual;
    const double start = Clock::Now();
    for (int i = 0; i < CountSteps; i++) {
        shown = step > 0 ? std::min(shown + step, _actual) : std::max(shown + step, _actual);
        _displayActual = std::floor(shown);
        Render(_displayActual);
        // Waits until the step's own moment, so that long frames don't add up.
        co_await Seconds(std::max(0.0, start + (i + 1) * StepSeconds - Clock::Now()));
    }
    // Rounding down may have left off a fraction, so the exact balance is set at the end.
    _displayActual = _actual;
    Render(_actual);
    if (_autoHideWhenIdle) FadeRoot(0, HideDelay);
}

void CurrencyUI::MinusAnimation(float difference) {
    if (!MinusTextAnimation) return;
    const InternalConfiguration& times = *InternalConfiguration::Instance;
    GameObject* label = MinusTextAnimation->Object();
    // The move belongs to the label's object and the fades to its group, so both must be stopped
    // before a new loss reuses the label.
    Tween::KillAll(label);
    Tween::KillAll(MinusTextAnimation.Get());
    label->GetComponentInChildren<Label>()->SetText(Format("{0:N0}", difference));
    label->Transform.SetRootPosition(Text->Object()->Transform.RootRect().Center() + LossStart);
    MinusTextAnimation->SetAlpha(0);
    Tween::Move(label, label->Transform.Position() + Vec2{0, LossDrop}, times.CurrencyUI_Minus_fadeInDuration);
    const auto fade = [this](float to, float seconds) {
        return Tween::To(MinusTextAnimation.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, to, seconds).Ease(Easing::InOutQuad);
    };
    Sequence(MinusTextAnimation.Get())
        .Append(fade(1, times.CurrencyUI_Minus_fadeInDuration))
        .Wait(times.CurrencyUI_Minus_pauseDuration)
        .Append(fade(0, times.CurrencyUI_Minus_fadeOutDuration));
}

void CurrencyUI::FadeRoot(float alpha, float delay) {
    // Also ends a fade that is still in its delay: a change within the 1.5 seconds after a count
    // keeps the counter in sight.
    _fading.Kill();
    auto* root = GetComponent<CanvasGroup>();
    // Takes effect at once, not after the delay: a counter about to hide lets presses through
    // while it can still be read.
    root->BlocksPointer = alpha > 0;
    _fading = Tween::To(root, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, VisibilityFadeSeconds).Delay(delay);
}

}
