/*
 * Declares a panel that leafs through the numbers of wins in a row for one difficulty. Its state
 * is just the difficulty and the chosen page; the labels, pictures and arrows are derived from
 * them on each refresh. Callers come in through Open, as Init is private.
 */
#pragma once

#include "engine/ui/Image.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/flowgame/DifficultyInfoValue.h"

namespace Wirecat {

// What wins in a row change in a difficulty: a page for each number of wins.
class StreakInfoPanel : public CBehaviour {
public:
    static void Open(Core::FlowGame::Difficulty difficulty);

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) {
        type.Field("_closeBtn", &StreakInfoPanel::_closeBtn)
            .Field("_leftBtn", &StreakInfoPanel::_leftBtn)
            .Field("_rightBtn", &StreakInfoPanel::_rightBtn)
            .Field("_flame", &StreakInfoPanel::_flame)
            .Field("_header", &StreakInfoPanel::_header)
            .Field("_description", &StreakInfoPanel::_description)
            .Field("_number", &StreakInfoPanel::_number)
            .Field("_time", &StreakInfoPanel::_time)
            .Field("_timeLimit", &StreakInfoPanel::_timeLimit)
            .Field("_moves", &StreakInfoPanel::_moves)
            .Field("_movesLimit", &StreakInfoPanel::_movesLimit)
            .Field("_here", &StreakInfoPanel::_here)
            .Field("_chests", &StreakInfoPanel::_chests)
            .Field("_steps", &StreakInfoPanel::_steps);
    }

private:
    // Adds the button handlers, so it is meant to run once for each panel.
    void Init(Core::FlowGame::Difficulty difficulty);
    void Page(int step);
    void Refresh();

    Core::FlowGame::Difficulty _difficulty{};
    // The page shown, from 0 to MaxStreak. It begins as the player's capped streak and parts from
    // it as soon as they leaf on.
    int _selectedStreak = 0;
    Ref<Button> _closeBtn, _leftBtn, _rightBtn;
    Ref<Image> _flame;
    Ref<Label> _header, _description, _number, _time, _timeLimit, _moves, _movesLimit, _here;
    std::vector<Ref<DifficultyInfoValue>> _chests;
    // One for each win: as many of the first ones are on as the page has wins.
    std::vector<Ref<Image>> _steps;
};

}
