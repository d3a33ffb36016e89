/*
 * Shows, page by page, how wins in a row change the limits and rewards of one difficulty. Open
 * creates the panel and hands it to Init, which starts on the page of the player's own streak. The
 * arrows go through Page, and Refresh then rebuilds all that is seen from _difficulty and
 * _selectedStreak, so both must be set before it runs.
 */
#include "screens/flowgame/StreakInfoPanel.h"

#include "Core/FlowGame/FlowGameManager.h"
#include "engine/ui/Theme.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

using Core::FlowGame::Difficulty;
using Core::FlowGame::FlowGameManager;

namespace {

int CurrentStreak(Difficulty difficulty) {
    // The streak is capped, since there are no pages above MaxStreak and a longer run of wins must
    // still land on the last one.
    return std::min(FlowGameManager(*Core::UserSystem::User::Instance).GetCurrentStreak(difficulty), FlowGameManager::MaxStreak);
}

// More is good news, less is bad.
void ShowChange(Label& label, const char* form, int change) {
    // The sign is written by hand, so the number goes in without its own: -5 becomes "−5", and no
    // change becomes "±0".
    label.SetText((change > 0 ? "+" : change < 0 ? "−" : "±") + Format(form, std::abs(change)));
    label.SetTint(Theme::FindColor(change > 0 ? "mint" : change < 0 ? "rose-light" : "text"));
}

}

void StreakInfoPanel::Open(Difficulty difficulty) {
    PrefabsService::OpenUI<StreakInfoPanel>("StreakInfoPanel", PrefabType::Local)->Init(difficulty);
}

void StreakInfoPanel::Init(Difficulty difficulty) {
    StartAnim();
    _difficulty = difficulty;
    _selectedStreak = CurrentStreak(difficulty);
    _header->SetText(QuelvoLocalization::Translate("FLOW_STREAK/header_" + Text::Lower(NameOf(difficulty))));
    _closeBtn->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    _leftBtn->OnClick.Add(this, [this] { Page(-1); });
    _rightBtn->OnClick.Add(this, [this] { Page(1); });
    Refresh();
}

void StreakInfoPanel::Page(int step) {
    // The clamp keeps the page within 0 and MaxStreak even if a tap arrives when its arrow should
    // already be hidden.
    _selectedStreak = std::clamp(_selectedStreak + step, 0, FlowGameManager::MaxStreak);
    Refresh();
}

void StreakInfoPanel::Refresh() {
    const auto& config = Core::FlowGame::ConfigOf(_difficulty);
    // Changes are measured against the page without wins, so page 0 itself shows "±0" for both
    // time and moves.
    const auto &usual = config.PlayParameters(0), &now = config.PlayParameters(_selectedStreak);
    const std::string tier = Text::Lower(NameOf(_difficulty));
    _flame->SetSprite(_selectedStreak ? "flow-flame-" + tier : "flow-flame-off");
    _number->SetText(Readable(_selectedStreak));
    _number->SetTint(Theme::FindColor(_selectedStreak ? "legend" : "text"));
    const char* const after = _selectedStreak == 0   ? "FLOW_STREAK/level_rewards_none"
                              : _selectedStreak == 1 ? "FLOW_STREAK/level_rewards_one"
                                                     : "FLOW_STREAK/level_rewards";
    _description->SetText(QuelvoLocalization::Translate(after, {Readable(_selectedStreak)}));
    ShowChange(*_time, "{0}\u00A0s", now.TimeLimit - usual.TimeLimit);
    ShowChange(*_moves, "{0}", now.MovesCount - usual.MovesCount);
    _timeLimit->SetText(QuelvoLocalization::Translate("FLOW_STREAK/seconds", {Readable(now.TimeLimit)}));
    _movesLimit->SetText(QuelvoLocalization::Translate("FLOW_STREAK/moves", {Readable(now.MovesCount)}));
    // This tells the player's real streak, read anew, and not the page being looked at.
    _here->SetText(QuelvoLocalization::Translate("FLOW_STREAK/you_are_here",
                                                 {Readable(CurrentStreak(_difficulty)), Readable(FlowGameManager::MaxStreak)}));
    DifficultyInfoValue::ShowAll(_chests, now, &usual);
    // On page 3 the steps 0, 1 and 2 are on and the others off.
    for (std::size_t i = 0; i < _steps.size(); ++i) _steps[i]->Object()->SetActive(static_cast<int>(i) < _selectedStreak);
    // Each arrow disappears at its end of the range, so there is no page to run past.
    _leftBtn->Object()->SetActive(_selectedStreak > 0);
    _rightBtn->Object()->SetActive(_selectedStreak < FlowGameManager::MaxStreak);
}

}
