/*
 * Sets its object active by whether one quest is collected, at creation and again whenever a quest
 * is collected. Without a user it changes nothing.
 */
#include "screens/quests/AfterQuest.h"

#include "Core/Quests/QuestsData.h"
#include "Core/User/User.h"
#include "engine/objects/GameObject.h"

namespace Wirecat {

using Core::UserSystem::User;

void AfterQuest::OnCreate() {
    if (!User::Instance) return;
    User::Instance->QuestsData->OnQuestCollected.Add(this, &AfterQuest::Refresh);
    Refresh();
}

void AfterQuest::Refresh() { Object()->SetActive(User::Instance->QuestsData->IsCollected(_chapterId, _questId)); }

}
