/*
 * Declares the window that leads into a level: its widgets, bound by name in Members, and the
 * choice they depend on, _selected. A tap on a card goes to Select, which changes that choice;
 * TryStartGame reads it to know what to charge for and which level to open. The lists for the
 * difficulties run parallel and are indexed with the value of the enum.
 */
#pragma once

#include "Core/FlowGame/FlowGameData.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/flowgame/DifficultyInfoValue.h"
#include "screens/flowgame/LeaderBoardView.h"

namespace Wirecat {

// Where the player chooses how hard the next level of the flow game is to be, and sees what it may bring.
class FlowGamePanel : public CBehaviour {
public:
    // The names are strings that the compiler doesn't check against the fields.
    static void Members(auto& type) {
        type.Field("_cards", &FlowGamePanel::_cards)
            .Field("_rings", &FlowGamePanel::_rings)
            .Field("_flames", &FlowGamePanel::_flames)
            .Field("_streaks", &FlowGamePanel::_streaks)
            .Field("_chests", &FlowGamePanel::_chests)
            .Field("_settingsBtn", &FlowGamePanel::_settingsBtn)
            .Field("_tutorialBtn", &FlowGamePanel::_tutorialBtn)
            .Field("_streakInfoBtn", &FlowGamePanel::_streakInfoBtn)
            .Field("viewAllRewards", &FlowGamePanel::viewAllRewards)
            .Field("_leaderBoardView", &FlowGamePanel::_leaderBoardView)
            .Field("_leadersBtn", &FlowGamePanel::_leadersBtn)
            .Field("_rowFlame", &FlowGamePanel::_rowFlame)
            .Field("_energyCost", &FlowGamePanel::_energyCost)
            .Field("_facts", &FlowGamePanel::_facts)
            .Field("_progress", &FlowGamePanel::_progress)
            .Field("_progressValue", &FlowGamePanel::_progressValue)
            .Field("_playBtn", &FlowGamePanel::_playBtn)
            .Field("_special", &FlowGamePanel::_special)
            .Field("_noTimeBtn", &FlowGamePanel::_noTimeBtn)
            .Field("_noMovesBtn", &FlowGamePanel::_noMovesBtn)
            .Field("_noLimitsBtn", &FlowGamePanel::_noLimitsBtn)
            .Field("_closeBtn", &FlowGamePanel::_closeBtn);
    }

protected:
    void OnStart() override;

private:
    // Also stores the choice, so that the window opens with it next time.
    void Select(Core::FlowGame::Difficulty difficulty);
    // May open the lesson or the notice about missing energy instead of a level. The flags don't
    // change the price.
    void TryStartGame(bool noTime = false, bool noMoves = false);

    // One for each difficulty.
    std::vector<Ref<Button>> _cards;
    // Just the ring at the index of _selected is lit.
    std::vector<Ref<GameObject>> _rings;
    std::vector<Ref<Image>> _flames;
    std::vector<Ref<Label>> _streaks;
    // One for each type of loot box.
    std::vector<Ref<DifficultyInfoValue>> _chests;
    Ref<Label> _energyCost, _facts, _progressValue;
    // _progress is filled from 0 to 1, the share of MaxStreak that the streak has reached.
    Ref<Image> _progress, _rowFlame;
    Ref<Button> _playBtn, _closeBtn, _settingsBtn, _tutorialBtn, _streakInfoBtn, viewAllRewards, _leadersBtn;
    // For developers: levels without a limit.
    Ref<GameObject> _special;
    Ref<Button> _noTimeBtn, _noMovesBtn, _noLimitsBtn;
    Ref<LeaderBoardView> _leaderBoardView;

    // Easy holds only until OnStart selects the stored difficulty.
    Core::FlowGame::Difficulty _selected = Core::FlowGame::Difficulty::Easy;
};

}
