/*
 * Shows a line for each difficulty, with the current streak and the rewards that streak gives, all
 * read once when the view starts.
 */
#include "screens/flowgame/MiniGamesRewardsView.h"

#include "Core/FlowGame/FlowGameManager.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

using Core::FlowGame::Difficulty;
using Core::FlowGame::FlowGameManager;

void RewardLine::Show(Difficulty difficulty) {
    const FlowGameManager rules(*Core::UserSystem::User::Instance);
    const int streak = rules.GetCurrentStreak(difficulty);
    _note->SetText(QuelvoLocalization::Translate(streak ? "FLOW_STREAK/after_wins" : "FLOW_STREAK/no_wins", {Readable(streak)}));
    DifficultyInfoValue::ShowAll(_chests, rules.GetStreakConfig(difficulty));
}

void MiniGamesRewardsView::OnStart() {
    StartAnim();
    closeBtn->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    // The index itself becomes the Difficulty, so the order of _lines has to follow the values of
    // the enum.
    for (std::size_t i = 0; i < _lines.size(); ++i) _lines[i]->Show(static_cast<Difficulty>(i));
}

}
