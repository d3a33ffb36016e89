#include "startup/loading/GameLoader.h"

#include "Core/Profile/Information.h"
#include "Core/Profile/ShownName.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Statistics/StatisticsService.h"
#include "Core/User/User.h"
#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "backend/modules/QUELVOIDModule.h"
#include "engine/app/App.h"
#include "engine/motion/Animation.h"
#include "engine/motion/Tween.h"
#include "engine/text/RichText.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/services/SceneService.h"
#include "foundation/telemetry/AttributionService.h"
#include "screens/account/QuelvoID2.h"
#include "screens/ads/AdsService.h"
#include "screens/settings/SettingsController.h"
#include "screens/tutorial/TutorialService.h"

namespace Wirecat {

using Core::StatisticsService;
using Core::UserSystem::User;
using QUELVOAPI::QUELVO_API;

namespace {

constexpr int FrameRate = 120;
constexpr int Stages = 4;

// Where the house stands while the player waits in front of it, and from afar.
constexpr Vec2 HouseFromAfar{1099.6f, 649.8f};
constexpr float StepBackSeconds = 0.9f;
constexpr float LampSeconds = 0.35f;
// How long the launch panel takes to come, and to make way for a window.
constexpr float PanelSeconds = 0.2f;
// How long the bar takes from one end to the other, however fast the steps are: each lamp is to be seen going on.
constexpr float FillSeconds = 1.4f;
// The steps begin a second later than the screen, and so long the bar doesn't stand still: it comes as far as this.
constexpr float BeforeSteps = 0.7f;
// Where the cat begins, so that all of it is on the bar.
constexpr float WalkerStart = 128;

// The game can be played without it.
void BeginTutorial() {
    try {
        TutorialService::Instance->InitializeExecuting();
    } catch (...) { TutorialService::Instance->Crash(std::current_exception()); }
}

}

void GameLoader::OnStart() {
    App::Instance->SetTargetFrameRate(FrameRate);
    _version->SetText(QUELVOAPI::Device::Version);
    ShowProgress(0);
    FillTo(BeforeSteps);
    _steps = Object()->AddComponent<StartSteps>();
    _steps->OnProgress.Add(this, &GameLoader::SetProgress);
    _steps->OnComplete.Add(this, &GameLoader::Finish);
    _steps->Execute();
    Canvas::Instance->Prepare("ui-");

    play->OnClick.Add(this, &GameLoader::Play);
    _reloadBtn->OnClick.Add(this, [] { SceneService::LoadScene(Scene::Loading).Forget(); });
    settings->OnClick.Add(this, [this] {
        const SettingsController* opened = SettingsController::Open([self = Ref<GameLoader>(this)] {
            if (!self) return;
            self->launchPanel->SetActive(true);
            self->FadeLaunchPanel(1, PanelSeconds);
        });
        if (opened) FadeLaunchPanel(0, PanelSeconds).OnComplete([this] { launchPanel->SetActive(false); });
    });
    quelvoId->OnClick.Add(this, [] { QUELVO_API::QUELVOID().Show(); });
    bugReport->OnClick.Add(this, [this] { BugReportPanel::Open(bugReportPanel); });
    QUELVO_API::OnOfflineChange().Add(this, &GameLoader::RefreshAccount);
    QUELVO_API::QUELVOID().OnIdChange.Add(this, &GameLoader::RefreshAccount);
    QUELVO_API::QUELVOID().Storage().AccountUpdated.Add(this, &GameLoader::RefreshAccount);
    QuelvoLocalization::OnLocalizationChanged().Add(this, &GameLoader::RefreshAccount);
}

void GameLoader::SetProgress(float progress) {
    _progress = std::clamp(progress, 0.0f, 1.0f);
    FillTo(BeforeSteps + (1 - BeforeSteps) * _progress);
}

Tween GameLoader::FillTo(float part) {
    _filling.Kill();
    const float seconds = std::abs(part - _shown) * FillSeconds;
    return _filling = Tween::To(this, _shown, part, seconds, [this](float shown) { ShowProgress(shown); }).Ease(Easing::Linear);
}

void GameLoader::ShowProgress(float progress) {
    _shown = progress;
    const int stage = std::clamp(static_cast<int>(std::ceil(Stages * progress)), 1, Stages);
    if (stage != std::exchange(_stage, stage)) {
        progressText->SetText(QuelvoLocalization::Translate("LOADING/loading_progress_" + std::to_string(stage)));
        for (int pane = 0; pane < stage && pane < std::ssize(_panes); pane++) {
            Tween::To(_panes[static_cast<std::size_t>(pane)].Get(), &Image::Alpha, &Image::SetAlpha, 0, LampSeconds);
        }
        // The cat is seen by its eyes until its own lamp is lit.
        if (stage > 2) Tween::To(_eyes.Get(), &Image::Alpha, &Image::SetAlpha, 0, LampSeconds);
    }
    Loader->SetFill(std::floor(StepBar::Steps * progress) / StepBar::Steps);
    const Transform& bar = Loader->Object()->Transform;
    const float way = std::max(WalkerStart, bar.Size().X * progress);
    _walker->Transform.SetPosition({bar.LocalRect().X + way, _walker->Transform.Position().Y});
}

void GameLoader::Finish(StartSteps::Outcome outcome) {
    StatisticsService::Instance->LogLoadingFinished(outcome == StartSteps::Outcome::Ready);
    switch (outcome) {
    case StartSteps::Outcome::Ready:
        AttributionService::Instance->Execute();
        BeginTutorial();
        FillTo(1).OnComplete([this] { ShowLaunch(); });
        break;
    case StartSteps::Outcome::NeedsAccount:
        ShowOnly(nullptr);
        QuelvoID2::Open(false, _steps->AccountProblem());
        break;
    case StartSteps::Outcome::VersionIsClosed:
        ShowOnly(updateVersionPanel);
        break;
    case StartSteps::Outcome::SaveIsLater:
        ShowOnly(_laterSavePanel);
        break;
    case StartSteps::Outcome::Failed:
        ShowOnly(errorPanel);
        break;
    }
}

void GameLoader::ShowOnly(const Ref<GameObject>& panel) {
    for (const Ref<GameObject>& other : {loadingPanel, launchPanel, errorPanel, updateVersionPanel, _laterSavePanel})
        other->SetActive(other == panel);
}

void GameLoader::ShowLaunch() {
    RefreshAccount();
    ShowOnly(launchPanel);
    launchPanel->GetComponent<CanvasGroup>()->SetAlpha(0);
    // Whoever knows the way needn't wait until the house stands still.
    FadeLaunchPanel(1, PanelSeconds);
    for (Animation* life : _house->GetComponentsInChildren<Animation>()) life->Play();
    // The player steps back and sees the whole house.
    Tween::Move(_house.Get(), HouseFromAfar, StepBackSeconds).Ease(Easing::InOutCubic);
    Tween::Scale(_house.Get(), 1, StepBackSeconds).Ease(Easing::InOutCubic);
    Tween::To(_window.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 0, StepBackSeconds).Ease(Easing::InOutCubic);
}

Tween GameLoader::FadeLaunchPanel(float alpha, float seconds) {
    auto* group = launchPanel->GetComponent<CanvasGroup>();
    Tween::KillAll(group);
    return Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, seconds);
}

void GameLoader::RefreshAccount() {
    const auto account = QUELVO_API::QUELVOID().AuthorizedAccount();
    const bool isGuest = !account || account->IsAnonymous();
    const bool isOffline = QUELVO_API::IsOffline();
    // An account without a name shows the nickname that the player has in the game.
    const bool isNamedInRooms = !isGuest && User::Instance && account->NickName.empty();
    const std::string name = isGuest          ? QuelvoLocalization::Translate("QUELVO_ID/save_your_progress")
                             : isNamedInRooms ? EscapeTags(Core::UserSystem::ShownName(User::Instance->Information->NickName))
                                              : QuelvoID2::NameOf(*account);
    quelvoIdPlaceholder->SetText(name);
    _accountNote->Object()->SetActive(isGuest || isOffline || isNamedInRooms);
    _accountNote->SetText(isOffline        ? QuelvoLocalization::Translate("LOADING/offline")
                          : isNamedInRooms ? QuelvoID2::NameOf(*account)
                                           : QuelvoLocalization::Translate("LOADING/guest"));
    _accountPicture->Show(account ? account->Avatar : "", account ? account->AvatarBg : "");
    const bool isPlayers = User::Instance && (!account || account->Avatar.empty());
    _accountPicture->Object()->SetActive(!isPlayers);
    _playerPicture->Object()->Parent()->SetActive(isPlayers);
    if (isPlayers) _playerPicture->SetFromPP(User::Instance->Information->ProfilePicture);
}

void GameLoader::Play() {
    // A second press must not enter twice.
    launchPanel->GetComponent<CanvasGroup>()->Interactable = false;
    EnterWorkshop().Forget();
}

Task<> GameLoader::EnterWorkshop() {
    co_await SceneService::LoadScene(Scene::MainNew);
    StatisticsService::Instance->OnUserLoaded(User::Instance);
    StatisticsService::Instance->LogSessionStart(*User::Instance->Statistics);
    AdsService::Instance->Execute();
}

}
