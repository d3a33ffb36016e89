#pragma once

#include "Core/Rewards/Reward.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A level is won: first how well, then what it brought.
class WinPanel : public CBehaviour {
public:
    // Once for each win.
    Event<> OnCollect;
    Event<> OnPlayAgain;
    Event<> OnDone;

    struct Result {
        // Nothing where there was no limit.
        std::optional<int> SecondsLeft, MovesLeft;
        // The streak with this win; nothing where none is counted.
        std::optional<int> Streak;
        std::string Flame;
    };
    // Where another level costs nothing, there is none.
    void Init(const Result& result, Core::RewardsSystem::Reward::List rewards, int energyCost);

    static void Members(auto& type) {
        type.Field("_firstBody", &WinPanel::_firstBody)
            .Field("_rewardBody", &WinPanel::_rewardBody)
            .Field("_stars", &WinPanel::_stars)
            .Field("_time", &WinPanel::_time)
            .Field("_moves", &WinPanel::_moves)
            .Field("_streak", &WinPanel::_streak)
            .Field("_flame", &WinPanel::_flame)
            .Field("_timeFact", &WinPanel::_timeFact)
            .Field("_movesFact", &WinPanel::_movesFact)
            .Field("_streakFact", &WinPanel::_streakFact)
            .Field("_showRewardBtn", &WinPanel::_showRewardBtn)
            .Field("content", &WinPanel::content)
            .Field("actionBtn", &WinPanel::actionBtn)
            .Field("playagainBtn", &WinPanel::playagainBtn)
            .Field("_nextBtnValue", &WinPanel::_nextBtnValue);
    }

protected:
    void OnCreate() override;

private:
    void Collect();

    Ref<GameObject> _firstBody, _rewardBody, _timeFact, _movesFact, _streakFact, content;
    std::vector<Ref<GameObject>> _stars;
    Ref<Label> _time, _moves, _streak, _nextBtnValue;
    Ref<Image> _flame;
    Ref<Button> _showRewardBtn, actionBtn, playagainBtn;
    Core::RewardsSystem::Reward::List _rewards;
};

}
