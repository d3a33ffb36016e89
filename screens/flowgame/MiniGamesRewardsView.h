#pragma once

#include "foundation/ui/CBehaviour.h"
#include "screens/flowgame/DifficultyInfoValue.h"

namespace Wirecat {

// A difficulty and what its next level may bring.
class RewardLine : public Component {
public:
    void Show(Core::FlowGame::Difficulty difficulty);

    static void Members(auto& type) { type.Field("_note", &RewardLine::_note).Field("_chests", &RewardLine::_chests); }

private:
    Ref<Label> _note;
    std::vector<Ref<DifficultyInfoValue>> _chests;
};

// What the next level of each difficulty may bring, side by side.
class MiniGamesRewardsView : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("closeBtn", &MiniGamesRewardsView::closeBtn).Field("_lines", &MiniGamesRewardsView::_lines);
    }

protected:
    void OnStart() override;

private:
    Ref<Button> closeBtn;
    // The cheapest first.
    std::vector<Ref<RewardLine>> _lines;
};

}
