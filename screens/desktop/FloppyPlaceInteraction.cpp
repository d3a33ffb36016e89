/*
 * Lets the player pick up a floppy with a click and shows the object only while there is something
 * to pick up. Refresh decides this from the player's data, at creation and again when a floppy is
 * added or a quest accepted. A click gives the floppy at once or, where _lifted is set, by way of
 * Lift, which uncovers it for a moment.
 */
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
    // The floppy is already the player's while the rug is up, so without this a Refresh during
    // Lift would hide the object too early.
    const bool isBeingLifted = _lifted && _lifted->IsSelfActive();
    Object()->SetActive(isThere && (isBeingLifted || !User::Instance->EncryptedStory->Contains(_floppyId)));
}

void FloppyPlaceInteraction::Press() {
    if (_lifted) {
        // Further clicks while the corner is up are ignored, so that Lift runs once at a time.
        if (!_lifted->IsSelfActive()) StartRoutine(Lift());
        return;
    }
    Celebrate();
    Core::UserService::Managers().EncryptedStoryManager->AddFloppy(_floppyId);
}

Routine FloppyPlaceInteraction::Lift() {
    _lifted->SetActive(true);
    // It is the player's at once, even if they leave now.
    Core::UserService::Managers().EncryptedStoryManager->AddFloppy(_floppyId);
    co_await Seconds(LiftedSeconds);
    AudioService::PlaySound("Select");
    Celebrate();
    // Has to come before Refresh, which would otherwise take the floppy as still being lifted and
    // leave the object visible.
    _lifted->SetActive(false);
    Refresh();
}

void FloppyPlaceInteraction::Celebrate() const {
    if (RewardsController::Instance && RewardTarget::Instance)
        RewardsController::Instance->SpawnFloppyReward(RewardTarget::Instance->Object(), Object()->Transform.RootPosition(), _floppyId);
    ExceptionPanel::SpawnGoodNews(QuelvoLocalization::Translate("FLOPPIES/found"));
}

}
