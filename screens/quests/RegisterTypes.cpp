/*
 * Makes the components of the quest screens known to Layout by their types. The quest windows
 * build their rows with Layout::Create and then ask for a component such as RewardBtn by type, so
 * a new component that layouts use needs its line here too.
 */
#include "screens/quests/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/quests/AfterQuest.h"
#include "screens/quests/ComicsBase.h"
#include "screens/quests/DialogPanel.h"
#include "screens/quests/QuestBtnsHandler.h"
#include "screens/quests/QuestCollectPanel.h"
#include "screens/quests/QuestPanel.h"

namespace Wirecat {

void RegisterQuestsTypes() {
    Layout::Register<QuestsService>();
    Layout::Register<QuestBtnsHandler>();
    Layout::Register<MainQuestBtn>();
    Layout::Register<PersonsOrderBtn>();
    Layout::Register<QuestPanel>();
    Layout::Register<QuestCollectPanel>();
    Layout::Register<QuestRequirementView>();
    Layout::Register<RewardBtn>();
    Layout::Register<DialogPanel>();
    Layout::Register<DialogPlace>();
    Layout::Register<ComicsBase>();
    Layout::Register<ComicsStep>();
    Layout::Register<StepDescription>();
    Layout::Register<AfterQuest>();
}

}
