/*
 * Draws one task on its row and passes presses on as events, without knowing what they lead to.
 * Set writes everything that depends on the task, so a row can be given another one at each
 * redraw.
 */
#include "screens/tasks/DailyTask.h"

#include "engine/ui/Theme.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/tasks/TaskPlaces.h"

namespace Wirecat {

void DailyTask::OnCreate() {
    _collectBtn->OnClick.Add(this, [this] { OnCollect(); });
    _goToBtn->OnClick.Add(this, [this] { OnGoTo(); });
}

void DailyTask::Set(const Manager& manager, const Manager::Task& task, bool isFirst) {
    // Capped at the target, so 12 done of 10 reads 10/10 and the bar stops at full.
    const double target = task.TargetValue(), value = std::min(manager.CurrentValue(task), target);
    const bool isReady = manager.IsReady(task), isCollected = manager.IsCollected(task);
    const auto [key, args] = task.GetTranslationKey();
    _icon->SetText(TaskPlaces::Icon(task.Place()));
    _descriptionText->SetText(QuelvoLocalization::Translate(key, args));
    _progressText->SetText(Format("{0:N0}/{1:N0}", value, target));
    // A target of zero leaves the bar empty instead of dividing by zero.
    _progressFill->SetFill(target > 0 ? static_cast<float>(value / target) : 0);
    _progressFill->SetSprite(value >= target ? "ui-fill-mint" : "ui-fill-ginger");
    _rewardText->SetText(Readable(task.Points));
    _collectBtn->Object()->SetActive(isReady);
    const std::string look = isFirst ? "ginger" : "mint";
    _collectBtn->SetLook("ui-key-" + look);
    _collectText->SetTint(Theme::FindColor("legend-" + look));
    // Hidden too when the task's place has no way to it, so an undone task may show no key at all.
    _goToBtn->Object()->SetActive(!isReady && !isCollected && TaskPlaces::HasWay(task.Place()));
    _collectedGrp->SetActive(isCollected);
}

}
