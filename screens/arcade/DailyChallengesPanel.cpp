/*
 * Shows the tasks of one arcade game at a time and pays out their rewards. The tabs, the collect
 * buttons and a timer of one second all end in Refresh, which reads the state anew from the
 * manager and fills the lines, so no progress is stored here. A line only reports its click; the
 * panel finds the task again by its position and asks the manager to pay.
 */
#include "screens/arcade/DailyChallengesPanel.h"

#include "Core/Session/UserService.h"
#include "engine/values/Format.h"
#include "engine/values/Number.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using Core::DailyTasks::ArcadeTasksManager;

namespace {

constexpr float CollectedAlpha = 0.75f;

ArcadeTasksManager& Manager() { return *Core::UserService::Managers().ArcadeTasksManager; }

}

void DailyChallengesTask::OnCreate() {
    _collectBtn->OnClick.Add(this, [this] { OnCollect(); });
}

void DailyChallengesTask::Set(const Task& task) {
    const double value = Manager().CurrentValue(task), target = task.TargetValue();
    const bool isCompleted = Manager().IsCompleted(task), isCollected = Manager().IsCollected(task);
    const auto [key, args] = task.GetTranslationKey();
    _descriptionText->SetText(QuelvoLocalization::Translate(key, args));
    // Progress beyond the target is cut off: 7 of 5 reads 5/5.
    _progressText->SetText(Format("{0:N0}/{1:N0}", std::min(value, target), target));
    _progressFill->SetFill(target > 0 ? static_cast<float>(value / target) : 0);
    _progressFill->SetSprite(isCompleted ? "ui-fill-mint" : "ui-fill-ginger");
    const auto [group, name] = task.Reward->GetSpriteInfo();
    _rewardTile->SetSprite(AssetsService::GetRewardBGByGroup(group, name));
    _rewardIcon->SetSprite(AssetsService::GetSpriteByGroup(group, name));
    _rewardText->SetText(task.Reward->GetQuantity());
    // Unfinished shows what is to go, finished shows the button, and collected shows the mark.
    _collectBtn->Object()->SetActive(isCompleted && !isCollected);
    _collected->SetActive(isCollected);
    _toGo->Object()->SetActive(!isCompleted);
    // With 3 of 10 done, 7 are to go; a target of 1 or less gets a fixed text. A finished task can
    // come out at 0 or below, which isn't seen as the label is hidden.
    _toGo->SetText(target > 1 ? QuelvoLocalization::Translate("ARCADE/to_go", {Readable(target - value)})
                              : QuelvoLocalization::Translate("ARCADE/no_hurry"));
    _content->SetAlpha(isCollected ? CollectedAlpha : 1);
}

void DailyChallengesPanel::OnStart() {
    AddToPanelsPool();
    closeBtn->OnClick.Add(this, &DailyChallengesPanel::RmDropFromPool);
    for (std::size_t game = 0; game < selectGameBtns.size(); game++) {
        selectGameBtns[game]->OnValueChange.Add(this, [this, game](bool isOn) {
            if (isOn) Select(game);
        });
    }
    for (std::size_t line = 0; line < _lines.size(); line++) _lines[line]->OnCollect.Add(this, [this, line] { Collect(line); });
    // Midnight may come while one looks at them.
    Interval(
        1,
        [this] {
            // The manager goes first, so that Refresh already finds the new day's tasks.
            Manager().Refresh();
            Refresh();
        },
        true);
}

void DailyChallengesPanel::Select(std::size_t game) {
    _currentGame = game;
    Refresh();
}

void DailyChallengesPanel::Collect(std::size_t line) {
    // The line number is only right because Refresh fills the lines in the same order, before it
    // takes the achievement out.
    const auto task = Manager().TasksOf(ArcadeTasksManager::AllGames.at(_currentGame)).at(line);
    if (Manager().CollectReward(*task)) AudioService::PlaySound("legreward");
    Refresh();
}

void DailyChallengesPanel::Refresh() {
    // The badges have to stand in the order of AllGames.
    for (std::size_t game = 0; game < _badges.size(); game++)
        _badges[game]->SetActive(Manager().ReadyCount(ArcadeTasksManager::AllGames.at(game)) > 0);
    auto tasks = Manager().TasksOf(ArcadeTasksManager::AllGames.at(_currentGame));
    for (std::size_t line = 0; line < _lines.size(); line++) {
        _lines[line]->Object()->SetActive(line < tasks.size());
        if (line < tasks.size()) _lines[line]->Set(*tasks[line]);
    }
    // The task for good players doesn't count among the day's tasks.
    std::erase_if(tasks, [](const auto& task) { return task->IsAchievement; });
    // With three daily tasks, two of them collected, this gives 2 and 3, whether or not the
    // achievement is collected.
    const auto collected = std::ranges::count_if(tasks, [](const auto& task) { return Manager().IsCollected(*task); });
    completeCount->SetText(QuelvoLocalization::Translate("DAILY_TASK/completed_quests", {Readable(collected), Readable(tasks.size())}));
    _timeLeft->SetText(QuelvoLocalization::Translate("ARCADE/new_in", {TimeSpanConverters::TotalTime(Manager().GetTimeLeft())}));
}

}
