/*
 * Shows a won level in two steps: first the facts and stars, then the rewards. Init fills the
 * first body and keeps the rewards, and Collect swaps the bodies and lays out the cards. What
 * follows is left to the listeners of the events.
 */
#include "screens/flowgame/WinPanel.h"

#include "engine/motion/Tween.h"
#include "engine/values/Format.h"
#include "foundation/ui/AudioService.h"
#include "screens/flowgame/RewardCells.h"

namespace Wirecat {

namespace {

constexpr float StarSeconds = 0.3f;

}

void WinPanel::OnCreate() {
    _showRewardBtn->OnClick.Add(this, &WinPanel::Collect);
    actionBtn->OnClick.Add(this, [this] { OnDone(); });
    playagainBtn->OnClick.Add(this, [this] { OnPlayAgain(); });
}

void WinPanel::Init(const Result& result, Core::RewardsSystem::Reward::List rewards, int energyCost) {
    _rewards = std::move(rewards);
    AudioService::PlaySound("Flow_Game_Win");
    Object()->SetActive(true);
    PlayAnim("ShowWithRectMask");
    _firstBody->SetActive(true);
    _rewardBody->SetActive(false);
    _timeFact->SetActive(result.SecondsLeft.has_value());
    // A missing fact is hidden above, so the 0 only fills a label nobody sees.
    _time->SetText(ReadableAmount(result.SecondsLeft.value_or(0), "s"));
    _movesFact->SetActive(result.MovesLeft.has_value());
    _moves->SetText(Readable(result.MovesLeft.value_or(0)));
    _streakFact->SetActive(result.Streak.has_value());
    _streak->SetText(Readable(result.Streak.value_or(0)));
    _flame->SetSprite(result.Flame);
    _nextBtnValue->SetText(Readable(energyCost));
    // A cost of 0 takes the button away, as the lesson level does.
    playagainBtn->Object()->SetActive(energyCost > 0);
    for (std::size_t i = 0; i < _stars.size(); ++i) {
        // The middle star is the larger one. The third starts at 0.6 s and is done at 0.9 s.
        const float size = i == 1 ? 1.4f : 1;
        _stars[i]->Transform.SetScale({});
        Tween::Scale(_stars[i].Get(), size, StarSeconds).Ease(Easing::OutBack).Delay(StarSeconds * static_cast<float>(i));
    }
}

void WinPanel::Collect() {
    // A second tap ends here, or OnCollect would be raised again and the cards built anew.
    if (!_firstBody->IsSelfActive()) return;
    _firstBody->SetActive(false);
    _rewardBody->SetActive(true);
    OnCollect();
    ShowRewardCells(*content, _rewards);
}

}
