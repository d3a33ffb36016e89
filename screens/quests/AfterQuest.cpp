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

void AfterQuest::Refresh() {
    const auto* done = User::Instance->QuestsData->CompletedQuests().Find(_chapterId);
    Object()->SetActive(done && done->Contains(_questId));
}

}
