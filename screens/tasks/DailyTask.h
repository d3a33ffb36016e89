#pragma once

#include "Core/Tasks/CommonTasksManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// A task on its slip of paper: what is to be done, how far it is, what it brings, and the way there. When it is done the way gives
// place to the key that collects it, and that to a tick.
class DailyTask : public Component {
public:
    using Manager = Core::DailyTasks::CommonTasksManager;

    Event<> OnCollect;
    Event<> OnGoTo;

    // The first of those that are done has the ginger key.
    void Set(const Manager& manager, const Manager::Task& task, bool isFirst);

    static void Members(auto& type) {
        type.Field("_icon", &DailyTask::_icon)
            .Field("_descriptionText", &DailyTask::_descriptionText)
            .Field("_progressText", &DailyTask::_progressText)
            .Field("_progressFill", &DailyTask::_progressFill)
            .Field("_rewardText", &DailyTask::_rewardText)
            .Field("_collectBtn", &DailyTask::_collectBtn)
            .Field("_collectText", &DailyTask::_collectText)
            .Field("_goToBtn", &DailyTask::_goToBtn)
            .Field("_collectedGrp", &DailyTask::_collectedGrp);
    }

protected:
    void OnCreate() override;

private:
    Ref<Label> _icon, _descriptionText, _progressText, _rewardText, _collectText;
    Ref<Image> _progressFill;
    Ref<Button> _collectBtn, _goToBtn;
    Ref<GameObject> _collectedGrp;
};

}
