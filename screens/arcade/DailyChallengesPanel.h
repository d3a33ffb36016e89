#pragma once

#include "Core/Tasks/ArcadeTasksManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A task on a line: what is to be done, how far it is, what it pays, and the key that pays it.
class DailyChallengesTask : public Component {
public:
    using Task = Core::DailyTasks::ArcadeTasksManager::Task;

    Event<> OnCollect;

    void Set(const Task& task);

    static void Members(auto& type) {
        type.Field("_descriptionText", &DailyChallengesTask::_descriptionText)
            .Field("_progressText", &DailyChallengesTask::_progressText)
            .Field("_progressFill", &DailyChallengesTask::_progressFill)
            .Field("_rewardTile", &DailyChallengesTask::_rewardTile)
            .Field("_rewardIcon", &DailyChallengesTask::_rewardIcon)
            .Field("_rewardText", &DailyChallengesTask::_rewardText)
            .Field("_collectBtn", &DailyChallengesTask::_collectBtn)
            .Field("_collected", &DailyChallengesTask::_collected)
            .Field("_toGo", &DailyChallengesTask::_toGo)
            .Field("_content", &DailyChallengesTask::_content);
    }

protected:
    void OnCreate() override;

private:
    Ref<Label> _descriptionText, _progressText, _rewardText, _toGo;
    Ref<Image> _progressFill, _rewardTile, _rewardIcon;
    Ref<Button> _collectBtn;
    Ref<GameObject> _collected;
    Ref<CanvasGroup> _content;
};

// What the machines ask for today, a page a game.
class DailyChallengesPanel : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("selectGameBtns", &DailyChallengesPanel::selectGameBtns)
            .Field("_badges", &DailyChallengesPanel::_badges)
            .Field("_lines", &DailyChallengesPanel::_lines)
            .Field("completeCount", &DailyChallengesPanel::completeCount)
            .Field("_timeLeft", &DailyChallengesPanel::_timeLeft)
            .Field("closeBtn", &DailyChallengesPanel::closeBtn);
    }

protected:
    void OnStart() override;

private:
    void Select(std::size_t game);
    void Collect(std::size_t line);
    void Refresh();

    // The game that is shown, in the order of the tabs.
    std::size_t _currentGame = 0;
    std::vector<Ref<Toggle>> selectGameBtns;
    std::vector<Ref<GameObject>> _badges;
    // The task for good players has the first.
    std::vector<Ref<DailyChallengesTask>> _lines;
    Ref<Label> completeCount, _timeLeft;
    Ref<Button> closeBtn;
};

}
