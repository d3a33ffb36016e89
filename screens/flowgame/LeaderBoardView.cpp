/*
 * Shows the player's own place, score and medal for one difficulty. Refresh names the board at
 * once and starts Ask, which fills in the rest when the answer has come.
 */
#include "screens/flowgame/LeaderBoardView.h"

#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

using Core::FlowGame::Difficulty;
using Core::FlowGame::LeaderboardsService;

namespace {

constexpr int Medals = 3;

}

void LeaderBoardView::Refresh(Difficulty difficulty) {
    _difficulty = difficulty;
    _board->SetText(QuelvoLocalization::Translate("LEADER_BOARD/of_" + Text::Lower(NameOf(difficulty))));
    StartRoutine(Ask(difficulty));
}

Routine LeaderBoardView::Ask(Difficulty difficulty) {
    const auto answer = co_await LeaderboardsService::GetSelfPosition(difficulty).ExecuteAsync();
    // Another difficulty was chosen meanwhile; this late answer would overwrite what belongs to
    // that one.
    if (_difficulty != difficulty) co_return;
    const auto& record = answer.Data.Record;
    _place->SetText(record ? QuelvoLocalization::Translate("LEADER_BOARD/place", {Readable(record->Position)})
                           : QuelvoLocalization::Translate(answer.IsSuccess ? "LEADER_BOARD/no_place" : "LEADER_BOARD/no_answer"));
    _best->SetText(record ? Format("{0:N0}", record->Score) : "–");
    // Place 2 gives flow-medal-2; place 7 or no record gives flow-medal-0.
    _medal->SetSprite("flow-medal-" + std::to_string(record && record->Position <= Medals ? record->Position : 0));
}

}
