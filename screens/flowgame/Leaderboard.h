#pragma once

#include "Core/FlowGame/LeaderboardsService.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/VirtualGrid.h"
#include "foundation/widgets/TimerUIController.h"

namespace Wirecat {

// A player's place on a leaderboard, and what it wins.
class LeaderboardLine : public Component {
public:
    using Record = Core::FlowGame::LeaderboardsService::Record;

    void Set(const Record& record, const Core::RewardsSystem::Reward::List& prizes, const std::string& flame);

    static void Members(auto& type) {
        type.Field("positionIcon", &LeaderboardLine::positionIcon)
            .Field("streakImage", &LeaderboardLine::streakImage)
            .Field("rankText", &LeaderboardLine::rankText)
            .Field("nameText", &LeaderboardLine::nameText)
            .Field("scoreText", &LeaderboardLine::scoreText)
            .Field("meHighlight", &LeaderboardLine::meHighlight)
            .Field("_prizes", &LeaderboardLine::_prizes)
            .Field("_amounts", &LeaderboardLine::_amounts);
    }

private:
    Ref<Image> positionIcon, streakImage;
    Ref<Label> rankText, nameText, scoreText;
    Ref<GameObject> meHighlight;
    // They stand from right to left.
    std::vector<Ref<Image>> _prizes;
    std::vector<Ref<Label>> _amounts;
};

// The prizes of boards that are over, until they are collected.
class GetRewardPanel : public CBehaviour {
public:
    void Open(const Core::FlowGame::LeaderboardsService::Results& results);

    static void Members(auto& type) {
        type.Field("medal", &GetRewardPanel::medal)
            .Field("title", &GetRewardPanel::title)
            .Field("description", &GetRewardPanel::description)
            .Field("rewardContainer", &GetRewardPanel::rewardContainer)
            .Field("collectBtn", &GetRewardPanel::collectBtn)
            .Field("closeBtn", &GetRewardPanel::closeBtn);
    }

protected:
    void OnCreate() override;

private:
    Routine Collect();

    Ref<Image> medal;
    Ref<Label> title, description;
    Ref<GameObject> rewardContainer;
    Ref<Button> collectBtn, closeBtn;
};

// Who has won most levels of the flow game in a row, a page for each difficulty.
class Leaderboard : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("difficulties", &Leaderboard::difficulties)
            .Field("closeBtn", &Leaderboard::closeBtn)
            .Field("timer", &Leaderboard::timer)
            .Field("_when", &Leaderboard::_when)
            .Field("_lines", &Leaderboard::_lines)
            .Field("_note", &Leaderboard::_note)
            .Field("myLeaderboardLine", &Leaderboard::myLeaderboardLine)
            .Field("getRewardPanel", &Leaderboard::getRewardPanel);
    }

protected:
    void OnStart() override;
    void OnLateUpdate() override;

private:
    using Records = Core::FlowGame::LeaderboardsService::Records;

    Routine Load(Core::FlowGame::Difficulty difficulty);
    void Fill(const Records& records);
    Routine ShowPrizes();

    std::vector<Ref<Toggle>> difficulties;
    Ref<Button> closeBtn;
    Ref<TimerUIController> timer;
    Ref<GameObject> _when;
    Ref<VirtualGrid> _lines;
    // Why there are no lines.
    Ref<Label> _note;
    // Seen while the player's own line in the list isn't.
    Ref<LeaderboardLine> myLeaderboardLine;
    Ref<GetRewardPanel> getRewardPanel;

    // The page that was asked for last; earlier answers may come later.
    Core::FlowGame::Difficulty _difficulty{};
    Records _records;
    // The player's own line, if it is among them.
    std::optional<int> _myLine;
};

// A dot that says that prizes wait.
class LeaderBoardMainBtn : public Component {
public:
    static void Members(auto& type) { type.Field("notification", &LeaderBoardMainBtn::notification); }

protected:
    void OnStart() override;

private:
    Ref<GameObject> notification;
};

}
