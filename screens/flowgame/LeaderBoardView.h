#pragma once

#include "Core/FlowGame/LeaderboardsService.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Wirecat {

// How the player stands on the leaderboard of a difficulty.
class LeaderBoardView : public Component {
public:
    void Refresh(Core::FlowGame::Difficulty difficulty);

    static void Members(auto& type) {
        type.Field("_medal", &LeaderBoardView::_medal)
            .Field("_place", &LeaderBoardView::_place)
            .Field("_board", &LeaderBoardView::_board)
            .Field("_best", &LeaderBoardView::_best);
    }

private:
    Routine Ask(Core::FlowGame::Difficulty difficulty);

    Ref<Image> _medal;
    Ref<Label> _place, _board, _best;
    // The last one that was asked for: earlier answers may come later.
    std::optional<Core::FlowGame::Difficulty> _difficulty;
};

}
