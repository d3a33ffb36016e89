#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/people/NpcTasksService.h"

namespace Wirecat {

// A stop on the way through somebody's tasks, with what the task before it pays. The first one is where the player began.
class NpcTaskStep : public Component {
public:
    using Task = Core::Tasks::NPC::NpcTasksManager::Task;

    // Null for the first one.
    void Set(const Task& task, int step);

    static void Members(auto& type) {
        type.Field("mainIcon", &NpcTaskStep::mainIcon)
            .Field("pole", &NpcTaskStep::pole)
            .Field("stepNumber", &NpcTaskStep::stepNumber)
            .Field("checkMark", &NpcTaskStep::checkMark)
            .Field("startMark", &NpcTaskStep::startMark)
            .Field("rewardsContainer", &NpcTaskStep::rewardsContainer)
            .Field("collectBtn", &NpcTaskStep::collectBtn)
            .Field("collectRewards", &NpcTaskStep::collectRewards);
    }

protected:
    void OnCreate() override;

private:
    void Refresh();
    void Collect();

    Ref<Image> mainIcon;
    Ref<Graphic> pole;
    Ref<Label> stepNumber;
    Ref<GameObject> checkMark, startMark;
    // The rewards lie in the one until they can be collected, and then on the key.
    Ref<GameObject> rewardsContainer, collectRewards;
    Ref<Button> collectBtn;
    Task _task;
};

// What somebody of the city asks for: a tram line, on which each task leads to the next stop.
class NpcTasksPanel : public CBehaviour {
public:
    using Characters = Core::Quests::Characters;

    // The first time, they have something to say before.
    static void Open(Characters character);

    void Set(Characters character);

    static void Members(auto& type) {
        type.Field("closeBtn", &NpcTasksPanel::closeBtn)
            .Field("field", &NpcTasksPanel::field)
            .Field("icon", &NpcTasksPanel::icon)
            .Field("smallIcon1", &NpcTasksPanel::smallIcon1)
            .Field("smallIcon2", &NpcTasksPanel::smallIcon2)
            .Field("panelName", &NpcTasksPanel::panelName)
            .Field("header", &NpcTasksPanel::header)
            .Field("description", &NpcTasksPanel::description)
            .Field("currentStep", &NpcTasksPanel::currentStep)
            .Field("progressValue", &NpcTasksPanel::progressValue)
            .Field("totalProgressFill", &NpcTasksPanel::totalProgressFill)
            .Field("mainProgressBg", &NpcTasksPanel::mainProgressBg)
            .Field("mainProgressFill", &NpcTasksPanel::mainProgressFill)
            .Field("stepsParent", &NpcTasksPanel::stepsParent)
            .Field("tram", &NpcTasksPanel::tram)
            .Field("line", &NpcTasksPanel::line)
            .Field("_orderBtn", &NpcTasksPanel::_orderBtn);
    }

protected:
    void OnStart() override;

private:
    using Tasks = std::vector<NpcTaskStep::Task>;

    static void ShowPanel(Characters character);
    void ShowPerson();
    void SpawnSteps(const Tasks& tasks);
    // The row of tasks from 0 to 1: all that are done, and the part of the next one.
    static float ChainFill(const Tasks& tasks);
    void ShowProgress();

    static inline Ref<NpcTasksPanel> _instance;

    Characters _character = Characters::None;
    Ref<Button> closeBtn, _orderBtn;
    Ref<Image> field, icon, smallIcon1, smallIcon2, totalProgressFill, mainProgressBg, mainProgressFill;
    Ref<Label> panelName, header, description, currentStep, progressValue, line;
    Ref<GameObject> stepsParent, tram;
};

}
