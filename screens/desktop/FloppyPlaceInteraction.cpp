#include "screens/desktop/FloppyPlaceInteraction.h"

#include "Core/Session/UserService.h"
#include "Core/Story/EncryptedStoryManager.h"
#include "Core/Story/Floppies.h"
#include "Core/User/User.h"
#include "engine/world/Collider.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

using Core::Story::Floppy;
using Core::UserSystem::User;

void FloppyPlaceInteraction::OnCreate() {
    GetComponent<Collider>()->OnClick.Add(this, &FloppyPlaceInteraction::PickUp);
    if (!User::Instance) return;
    User::Instance->EncryptedStory->OnFloppyAdded.Add(this, &FloppyPlaceInteraction::Refresh);
    Refresh();
}

void FloppyPlaceInteraction::Refresh() {
    const auto& story = *User::Instance->EncryptedStory;
    const Floppy* previous = Floppy::Find(_floppyId)->Previous();
    Object()->SetActive(!story.Contains(_floppyId) && (!previous || story.Contains(std::string(previous->Id))));
}

void FloppyPlaceInteraction::PickUp() {
    AudioService::PlaySound("Select");
    if (RewardsController::Instance && RewardTarget::Instance)
        RewardsController::Instance->SpawnFloppyReward(RewardTarget::Instance->Object(), Object()->Transform.RootPosition(), _floppyId);
    Core::UserService::Managers().EncryptedStoryManager->AddFloppy(_floppyId);
    ExceptionPanel::SpawnGoodNews(QuelvoLocalization::Translate("FLOPPIES/found"));
}

}
