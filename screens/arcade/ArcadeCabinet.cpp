/*
 * Leads a game through its course as a small state machine: title, countdown, playing, paused,
 * over. Buttons, keys and the loss of focus lead into the same few methods, and Enter sets the
 * state together with the controls that belong to it. The game hears OnCountdown and OnPlay and
 * answers with GameOver, after which a purchase on _again leads back to Begin. The first game is
 * paid through Arcade::Pay, later ones by that button.
 */
#include "screens/arcade/ArcadeCabinet.h"

#include "Core/Costs/CostKinds.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/app/App.h"
#include "engine/app/Keyboard.h"
#include "engine/time/Waits.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/PrefabsController.h"
#include "screens/arcade/Arcade.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

using Core::UserSystem::CurrencyTransaction;
using Core::UserSystem::CurrencyType;
using Core::UserSystem::User;

namespace {

constexpr float FadeSeconds = 0.3f;
// One wants to see what went wrong before the sum lies over it.
constexpr float LastLookSeconds = 0.5f;
constexpr float RestartSeconds = 0.8f;
constexpr float NumberSeconds = 0.2f;
constexpr float NumberRests = 0.4f;
constexpr float NumberSwells = 1.2f;

// What comes can be pressed once all of it is there, and what goes no longer: whoever still plays with the mouse buys nothing by
// mistake.
void Show(const Ref<CanvasGroup>& group, bool isShown, float delay = 0) {
    if (isShown) group->Object()->SetActive(true);
    group->Interactable = false;
    // Ends a fade still under way, which would otherwise pull at the same alpha and set its own
    // outcome at the end.
    Tween::KillAll(group.Get());
    Tween::To(group.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, isShown ? 1 : 0, FadeSeconds)
        .Delay(delay)
        .OnComplete([group, isShown] {
            group->Interactable = isShown;
            group->Object()->SetActive(isShown);
        });
}

}

void ArcadeCabinet::OnStart() {
    _play->OnClick.Add(this, &ArcadeCabinet::Begin);
    _pause->OnClick.Add(this, &ArcadeCabinet::Pause);
    _resume->OnClick.Add(this, &ArcadeCabinet::Resume);
    _leave->OnClick.Add(this, &ArcadeCabinet::Leave);
    _close->OnClick.Add(this, &ArcadeCabinet::Leave);
    _again->OnPurchaseSuccess.Add(this, &ArcadeCabinet::Begin);
    _again->OnPurchaseFailed.Add(this, [this] { _again->SetInteractable(false); });
    if (Arcade::Instance) {
        // Another game costs the price in SOFT, even when the first was paid with tokens.
        const CurrencyTransaction price(CurrencyType::SOFT, static_cast<float>(Arcade::Instance->CurrentGame().price));
        _again->SetCost(std::make_shared<Core::CostSystem::CurrencyCost>(price), "arcade", {"restart_arcade", "arcade"});
    }
    // Repeats of a held key are left out; otherwise holding P would switch between pause and play
    // over and over.
    Keyboard::Claim(this, [this](const Key& key) { return !key.IsRepeated && Take(key.Name); });
    App::Instance->OnFocus.Add(this, [this](bool isHere) { _isAway = !isHere; });
    Enter(State::Title);
}

void ArcadeCabinet::OnUpdate() {
    // Coming back doesn't resume the game; the player has to do that. The countdown isn't paused,
    // but if the player is still away when it ends, the next update pauses the game.
    if (_state == State::Playing && (_isAway || PrefabsController::IsCovered(*Object()))) Pause();
}

void ArcadeCabinet::Enter(State state) {
    _state = state;
    _pause->Object()->SetActive(state == State::Playing);
    _pausePanel->SetActive(state == State::Paused);
    _close->Object()->SetActive(state == State::Title || state == State::Over);
}

// While playing, Escape only pauses the game. At its end the space bar buys no new one, since it is also the key that drops blocks.
bool ArcadeCabinet::Take(const std::string& key) {
    if (PrefabsController::IsCovered(*Object())) return false;
    const bool isYes = key == "Return" || key == "Space";
    // Escape is taken during the countdown too, though it does nothing there.
    if (_state == State::Title && isYes)
        Begin();
    else if (_state == State::Playing && (key == "Escape" || key == "P"))
        Pause();
    else if (_state == State::Paused && (isYes || key == "Escape" || key == "P"))
        Resume();
    else
        return _state == State::Countdown && key == "Escape";
    return true;
}

void ArcadeCabinet::Begin() {
    // Read before Enter overwrites the state. Another game has already been paid for by the button
    // whose success leads here, so calling Pay as well would charge it twice.
    const bool isAgain = _state == State::Over;
    if (!isAgain && Arcade::Instance) Arcade::Instance->Pay();
    Enter(State::Countdown);
    Show(_title, false);
    Show(_over, false);
    OnCountdown();
    StartRoutine(Play(isAgain));
}

Routine ArcadeCabinet::CountDown() {
    // A number takes one second: 0.2 to swell, 0.2 to settle, 0.4 at rest and 0.2 to vanish. Three
    // numbers make three seconds.
    for (const Ref<GameObject>& number : _numbers) {
        number->SetActive(true);
        number->Transform.SetScale({});
        AudioService::PlaySound("Arcade_Count");
        co_await Tween::Scale(number.Get(), NumberSwells, NumberSeconds).Ease(Easing::OutCubic);
        co_await Tween::Scale(number.Get(), 1, NumberSeconds).Ease(Easing::InOutQuad);
        co_await Seconds(NumberRests);
        co_await Tween::Scale(number.Get(), 0, NumberSeconds).Ease(Easing::InCubic);
        number->SetActive(false);
    }
}

Routine ArcadeCabinet::Play(bool isAgain) {
    if (isAgain && !_countsAgain)
        co_await Seconds(RestartSeconds);
    else
        co_await CountDown();
    Enter(State::Playing);
    AudioService::PlaySound("Arcade_Start");
    OnPlay();
}

void ArcadeCabinet::Pause() {
    Enter(State::Paused);
    AudioService::PlaySound("Arcade_Pause");
}

void ArcadeCabinet::Resume() {
    Enter(State::Playing);
    AudioService::PlaySound("Arcade_Resume");
}

void ArcadeCabinet::Leave() {
    Keyboard::Unclaim(this);
    Object()->GetComponentInParents<CBehaviour>()->RmDropFromPool();
}

// The list of figures needs at least as many numbers as _figures has labels, since at() throws
// when one is missing. The coins are held back for 0.5 + 2 * 0.3 = 1.1 seconds; the panel is fully
// visible after 0.8, which leaves 0.3 for reading.
void ArcadeCabinet::GameOver(const std::vector<int>& figures, int reward, bool isWon) {
    Enter(State::Over);
    // Shown first, because the panel holds the counter to which the coins fly.
    Show(_over, true, LastLookSeconds);
    // The coins wait until the player has read how many they are.
    if (RewardsController::Instance) RewardsController::Instance->ComesFrom(_reward->Object(), LastLookSeconds + 2 * FadeSeconds);
    User::Instance->Change([&](auto& user) { user.Wallet->Add({CurrencyType::SOFT, static_cast<float>(reward)}, true, "games", ""); });
    for (const Ref<GameObject>& part : _lost) part->SetActive(!isWon);
    for (const Ref<GameObject>& part : _won) part->SetActive(isWon);
    for (std::size_t i = 0; i < _figures.size(); i++) _figures[i]->SetText(Format("{0:N0}", figures.at(i)));
    _reward->SetText("+" + Readable(reward));
    // A failed purchase may have switched it off after an earlier game.
    _again->SetInteractable(true);
    AudioService::PlaySound(isWon ? "Flow_Game_Win" : "Flow_Game_Lose");
}

}
