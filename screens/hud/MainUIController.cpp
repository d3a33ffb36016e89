/*
 * Runs the main screen's layer: it hides and shows it, and tells of new levels. The count of
 * _uiHiders drives ToggleMainUI, and _isHidden keeps the animations from being played twice. A new
 * level starts TellOfLevel, which waits for a quiet moment, opens the panel and then notes the
 * level on the device; at the next start TellOfMissedLevel compares that note with the player's
 * level.
 */
#include "screens/hud/MainUIController.h"

#include "Core/Profile/Information.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Statistics/StatisticsService.h"
#include "Core/User/User.h"
#include "backend/core/Device.h"
#include "backend/json/JSON.h"
#include "engine/motion/Animation.h"
#include "engine/storage/KeyValueStore.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/hud/MainUIButtons.h"
#include "screens/hud/QuietMoment.h"
#include "screens/profile/NickName.h"
#include "screens/profile/ProfilePanelHandler.h"
#include "screens/reputation/ReputationPanel.h"

namespace Wirecat {

using Core::UserSystem::User;
using QUELVOAPI::Device;

namespace {

// Longer than a dialog waits, which comes first.
constexpr double QuietSeconds = 0.8;
constexpr float NickNameSize = 30;

// The key holds the user's ID, so that players who share a device have separate notes.
std::string ToldLevelKey() { return "told_level#" + User::Instance->ID; }

}

void MainUIController::OnStart() {
    PrepareAnimation();
    ShowName();
    _profilePictureView->AddClickAction([this] { ProfilePanelHandler::Open([this] { ShowName(); }); });
    GetComponent<MainUIButtons>()->Subscribe();
    User::Instance->LevelData->OnLevelUp.Add(this, &MainUIController::HandleLevelUp);
    TellOfMissedLevel();
    _uiHiders.OnObjectsCountChanged.Add(this, [this](int count) { ToggleMainUI(count == 0); });
}

// Whoever left before a quiet moment came is told when they are back.
void MainUIController::TellOfMissedLevel() {
    const int level = User::Instance->LevelData->Level();
    const int told = QUELVOAPI::JSON::From<int>(Device::Settings->Get(ToldLevelKey()));
    // With 3 noted and level 5 reached, one panel tells of the way from 3 to 5. A 0 counts as no
    // note: the level is written down and nothing is told.
    if (told != 0 && told < level) HandleLevelUp(told, level, 0);
    if (told == 0) Device::Settings->Set(ToldLevelKey(), ToJson(level));
}

void MainUIController::ShowName() { ShowNickName(*_nickName, User::Instance->Information->NickName, NickNameSize); }

// Here active means the wish and not the layer: true enters the object among those that keep the
// layer hidden.
void MainUIController::SetActiveMainUI(bool active, const Listener* object) {
    if (!Registry()) return;
    if (active)
        Registry()->Add(object);
    else
        Registry()->Remove(object);
}

void MainUIController::ToggleMainUI(bool active) {
    if (!active) return HideMainUi();
    // Often one window makes way for another.
    SkipFrames(
        [this] {
            // Asks again a frame later, because the next window may have entered itself by then.
            if (_uiHiders.Count() == 0) ShowMainUI();
        },
        1);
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
    co_await QuietMoment(QuietSeconds);
    auto* panel = PrefabsService::OpenUI<ReputationPanel>("ReputationPanel", PrefabType::Local);
    panel->Init(true, oldLevel, newLevel);
    // Reading the flag also clears it, so the day is told of once.
    if (std::exchange(Core::StatisticsService::Instance->IsLevelOfDayUntold, false)) panel->TellOfDay();
    // Noted only after the panel has opened: if the game ends during the wait, the level still
    // counts as untold.
    Device::Settings->Set(ToldLevelKey(), ToJson(newLevel));
}

}
