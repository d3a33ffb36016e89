#include "screens/desktop/FloppyPlaceInteraction.h"

#include "Core/Quests/QuestsData.h"
#include "Core/Session/UserService.h"
#include "Core/Story/EncryptedStoryManager.h"
#include "Core/User/User.h"
#include "engine/world/Collider.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

using Core::UserSystem::QuestsData;
using Core::UserSystem::User;

namespace {

// So long one sees what was under the rug.
constexpr double LiftedSeconds = 0.9;

}

void FloppyPlaceInteraction::OnCreate() {
    GetComponent<Collider>()->OnClick.Add(this, &FloppyPlaceInteraction::Press);
    if (!User::Instance) return;
    User::Instance->EncryptedStory->OnFloppyAdded.Add(this, &FloppyPlaceInteraction::Refresh);
    User::Instance->QuestsData->OnQuestAccepted.Add(this, &FloppyPlaceInteraction::Refresh);
    Refresh();
}

void FloppyPlaceInteraction::Refresh() {
    const auto& quests = User::Instance->QuestsData->ActiveQuests();
    const bool isThere = _questId.empty() || std::ranges::count(quests, _questId, &QuestsData::ActiveQuestData::QuestId) > 0;
    Object()->SetActive(isThere && !User::Instance->EncryptedStory->Contains(_floppyId));
}

void FloppyPlaceInteraction::Press() {
    if (!_lifted) return PickUp();
    if (!_lifted->IsSelfActive()) StartRoutine(LiftAndPickUp());
}

Routine FloppyPlaceInteraction::LiftAndPickUp() {
    AudioService::PlaySound("Select");
    _lifted->SetActive(true);
    co_await Seconds(LiftedSeconds);
    _lifted->SetActive(false);
    PickUp();
}

void FloppyPlaceInteraction::PickUp() {
    AudioService::PlaySound("Select");
    if (RewardsController::Instance && RewardTarget::Instance)
        RewardsController::Instance->SpawnFloppyReward(RewardTarget::Instance->Object(), Object()->Transform.RootPosition(), _floppyId);
    Core::UserService::Managers().EncryptedStoryManager->AddFloppy(_floppyId);
    ExceptionPanel::SpawnGoodNews(QuelvoLocalization::Translate("FLOPPIES/found"));
}

}
