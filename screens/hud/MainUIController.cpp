#include "screens/hud/MainUIController.h"

#include "Core/Profile/Information.h"
#include "Core/Reputation/LevelData.h"
#include "Core/User/User.h"
#include "engine/motion/Animation.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/hud/MainUIButtons.h"
#include "screens/hud/RewardsController.h"
#include "screens/profile/NickName.h"
#include "screens/profile/ProfilePanelHandler.h"
#include "screens/reputation/ReputationPanel.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

// How often it looks whether the player is free, and how long they must stay so before they hear of the new level.
constexpr double LookSeconds = 0.3;
constexpr double QuietSeconds = 0.4;
constexpr float NickNameSize = 30;

// Whether a window is open or a reward still flies.
bool IsPlayerBusy() {
    const PrefabsController* windows = PrefabsController::Instance.Get();
    const auto rewards = RewardsController::Instance;
    return !windows || !windows->Object()->Children().empty() || (rewards && rewards->IsFlying());
}

}

void MainUIController::OnStart() {
    PrepareAnimation();
    ShowName();
    _profilePictureView->AddClickAction([this] { ProfilePanelHandler::Open([this] { ShowName(); }); });
    GetComponent<MainUIButtons>()->Subscribe();
    User::Instance->LevelData->OnLevelUp.Add(this, &MainUIController::HandleLevelUp);
    _uiHiders.OnObjectsCountChanged.Add(this, [this](int count) { ToggleMainUI(count == 0); });
}

void MainUIController::ShowName() { ShowNickName(*_nickName, User::Instance->Information->NickName, NickNameSize); }

void MainUIController::SetActiveMainUI(bool active, const Listener* object) {
    if (!Registry()) return;
    if (active)
        Registry()->Add(object);
    else
        Registry()->Remove(object);
}

void MainUIController::ToggleMainUI(bool active) {
    if (active)
        ShowMainUI();
    else
        HideMainUi();
}

void MainUIController::ShowMainUI() {
    if (std::exchange(_isHidden, false)) Show();
}

void MainUIController::HideMainUi() {
    if (!std::exchange(_isHidden, true)) Hide();
}

void MainUIController::HandleLevelUp(int oldLevel, int newLevel, int) { StartRoutine(TellOfLevel(oldLevel, newLevel)); }

void MainUIController::HandleLevelDown(int oldLevel, int newLevel, int) {
    PrefabsService::OpenUI<ReputationPanel>("ReputationPanel", PrefabType::Local)->Init(false, oldLevel, newLevel);
}

Routine MainUIController::TellOfLevel(int oldLevel, int newLevel) {
    for (bool isQuiet = false; !isQuiet;) {
        co_await Seconds(LookSeconds);
        if (IsPlayerBusy()) continue;
        co_await Seconds(QuietSeconds);
        isQuiet = !IsPlayerBusy();
    }
    const auto panel = co_await PrefabsService::OpenUIInEmptyCanvasAsync<ReputationPanel>("ReputationPanel", PrefabType::Local);
    if (panel) panel->Init(true, oldLevel, newLevel);
}

}
