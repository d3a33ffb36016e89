/*
 * Loads the tutorial stages and builds the manager that runs them, giving its triggers the user,
 * the stories and the quest intros. The manager's change of state switches the ad-free object on
 * and off, and IsTutorialRunning asks the same manager.
 */
#include "screens/tutorial/TutorialService.h"

#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "backend/core/Device.h"
#include "screens/ads/AdsService.h"
#include "screens/quests/QuestsService.h"

namespace Wirecat {

using Core::UserSystem::User;

bool TutorialService::IsTutorialRunning() {
    return Instance && !Instance->IsCrashed() && Instance->_manager && Instance->_manager->IsAnyStageRunning();
}

void TutorialService::Execute() {
    const auto user = User::Instance;
    const auto stages =
        Core::Databases::CatalogueFile::Load<Core::Tutorial::TutorialStagesDb>(QUELVOAPI::Device::Resources / "Tutorial.json");
    const QuestsService& quests = *QuestsService::Instance;
    _manager = std::make_unique<TutorialManager>(
        *stages,
        Core::Tutorial::TriggerContext{.User = user, .Stories = &quests.QuestsManager().Stories(), .Intros = &quests.QuestIntros()});
    _adFree = GameObject::Create("AdFree", Object());
    _adFree->SetActive(false);
    _adFree->AddComponent<AdFreeSystem>();
    // Added before ListenForTriggers, so that a stage that starts right then is not missed.
    _manager->OnRunningChanged.Add(this, [this](bool isRunning) { _adFree->SetActive(isRunning); });
    if (IsOn) _manager->ListenForTriggers();
    // -1 means that nothing is recorded yet. Once the main stage is completed, Sessions at 5
    // stores 4.
    if (user->Statistics->TutorialSessionCompleted == -1 && _manager->IsStageCompleted(_mainTutorial))
        user->Change([](auto& changed) { changed.Statistics->TutorialSessionCompleted = changed.Statistics->Sessions - 1; });
}

}
