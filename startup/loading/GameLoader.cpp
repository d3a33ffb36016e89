#include "startup/loading/GameLoader.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Session/UserService.h"
#include "Core/Software/SoftwareDb.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Statistics/StatisticsService.h"
#include "Core/User/EconomyService.h"
#include "Core/User/User.h"
#include "Core/User/UserMigrationsRunner.h"
#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "backend/data/HashableExtensions.h"
#include "backend/localization/LocalizationService.h"
#include "backend/modules/QUELVOIDModule.h"
#include "backend/modules/VersionValidatorModule.h"
#include "engine/app/App.h"
#include "engine/motion/Tween.h"
#include "engine/values/Log.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/services/SceneService.h"
#include "foundation/services/Settings.h"
#include "foundation/services/TransitionService.h"
#include "foundation/telemetry/AttributionService.h"
#include "foundation/telemetry/ProductAnalyticsService.h"
#include "screens/account/AccountExceptions.h"
#include "screens/account/QuelvoID2.h"
#include "screens/settings/SettingsController.h"

namespace Wirecat {

using Core::StatisticsService;
using Core::Databases::ComputerItemsDb;
using Core::Databases::SoftwareDb;
using Core::Databases::Interior::InteriorItemsDb;
using Core::Databases::UpgradeResources::ResourcesDatabase;
using Core::UserSystem::User;
using Core::UserSystem::Migrations::UserMigrationsRunner;
using QUELVOAPI::QUELVO_API;
using QUELVOAPI::Localization::LocalizationService;

namespace {

constexpr int FrameRate = 120;
constexpr float PauseBeforeSteps = 1;
constexpr float StepTimeLimit = 30;
constexpr int Stages = 4;

// Where the house stands while the player waits in front of it, and from afar.
constexpr Vec2 HouseFromAfar{1099.6f, 649.8f};
constexpr float StepBackSeconds = 0.9f;
constexpr float LampSeconds = 0.35f;
// In which the launch panel makes way for a window.
constexpr float PanelSeconds = 0.2f;
// How long the bar takes from one end to the other, however fast the steps are: each lamp is to be seen going on.
constexpr float FillSeconds = 2;
// Where the cat begins, so that all of it is on the bar.
constexpr float WalkerStart = 128;

// The language that the player has chosen, else that of the system. What comes of it is remembered for the next start.
void ApplyLanguage() {
    const auto handler = std::make_shared<int>();
    *handler = QuelvoLocalization::OnLocalizationChanged().Add([handler](const std::string& code) {
        QuelvoLocalization::OnLocalizationChanged().Remove(*handler);
        Settings settings = Settings::Load();
        settings.LanguageCode = code;
        Settings::Save(settings);
    });
    const std::string chosen = Settings::Load().LanguageCode;
    LocalizationService::Instance->ChangeLocalization(chosen.empty() ? LocalizationService::GetSystemLanguageCode() : chosen);
}

// For a step that has ended when its work returns.
template <class Work> auto Done(Work work) {
    return [work](QUELVOAPI::Data::AsyncOperationLoader::AsyncOperation& step) {
        work();
        step.SetSuccess();
    };
}

template <class Catalogue> auto Reading(const char* file) {
    return Done([file] { Catalogue::Instance = Catalogue::Load(QUELVOAPI::Device::Resources / file); });
}

// Whether the player can do something about a failed sign-in. Without a network there is nothing but to try again, nor when the
// game doesn't reach its own backend: any server refuses what it doesn't know, and nobody should lose his account for that.
bool CanBeSolvedByPlayer(const std::exception_ptr& problem) {
    constexpr int firstRefusal = 400, firstFailure = 500;
    try {
        std::rethrow_exception(problem);
    } catch (const QuelvoIDException& refusal) {
        const std::string& key = refusal.TranslationKey;
        if (key.empty() || key == "unknown_address" || key == "signature_invalid") return false;
        return key == "not_logged_in_any_account" || (refusal.StatusCode >= firstRefusal && refusal.StatusCode < firstFailure);
    } catch (...) { return false; }
}

}

void GameLoader::OnStart() {
    App::Current().SetTargetFrameRate(FrameRate);
    _version->SetText(QUELVOAPI::Device::Version);
    ShowProgress(0);
    StartRoutine(Load());
    Canvas::Current().Prepare("ui-");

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
    _filling.Kill();
    const float seconds = std::abs(_progress - _shown) * FillSeconds;
    _filling = Tween::To(this, _shown, _progress, seconds, [this](float part) { ShowProgress(part); }).Ease(Easing::Linear);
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

Routine GameLoader::Load() {
    // Whoever played before is gone, and the catalogues are read anew.
    User::SetInstance(nullptr);
    ComputerItemsDb::Instance = nullptr;
    SoftwareDb::Instance = nullptr;
    InteriorItemsDb::Instance = nullptr;
    ResourcesDatabase::Instance = nullptr;
    co_await Seconds(PauseBeforeSteps);
    BuildGraph();
    _graph->Execute();
}

GameLoader::Graph::Operation GameLoader::Step(const std::string& name, const std::vector<Graph::Operation>& waitsFor, Action action) {
    const auto step = Graph::Make(
        [this, action = std::move(action)](Graph::AsyncOperation& running) {
            Delay(StepTimeLimit, [&running] {
                if (!running.IsCompleted()) running.SetFailed(std::make_exception_ptr(Exception("The step took too long")));
            });
            try {
                action(running);
            } catch (...) {
                if (!running.IsCompleted()) running.SetFailed(std::current_exception());
            }
        },
        name);
    for (const Graph::Operation& other : waitsFor) step->AddWaitFor(other);
    _graph->Add(step);
    return step;
}

void GameLoader::BuildGraph() {
    _graph = std::make_unique<Graph>();
    _signIn = Step("QuelvoID", {}, [this](auto& step) { SignIn(step); });
    Step("LocalizationService", {_signIn}, Done(&ApplyLanguage));
    const auto parts = Step("ComputerItems", {}, Reading<ComputerItemsDb>("ComputerItems.json"));
    const auto software = Step("SoftwareItems", {}, Reading<SoftwareDb>("SoftwareDb.json"));
    const auto interior = Step("InteriorItems", {}, Reading<InteriorItemsDb>("InteriorItems.json"));
    const auto resources = Step("ResourceItems", {}, Reading<ResourcesDatabase>("UpgradeResources.json"));
    _versionCheck = Step("VersionCheck", {_signIn}, [this](auto& step) { CheckVersion(step); });
    const auto user = Step("User", {_versionCheck, parts, software, interior, resources}, [this](auto& step) { LoadUser(step); });
    Step("EconomyService", {user}, [self = Ref<GameLoader>(this)](auto& step) {
        const auto succeed = [self, &step] {
            if (self && !step.IsCompleted()) step.SetSuccess();
        };
        Core::EconomyService::Instance->Load()->OnSuccess(succeed).Execute();
    });
    Step("TransitionService", {}, Done([] { TransitionService::Instance->Execute(); }))->CanBeFailed = true;

    _graph->OnProgress([this](float progress) { SetProgress(progress); });
    // Answers come from within the steps, which the next scene may destroy: first let them end.
    _graph->OnComplete([this](Graph&) { SkipFrames([this] { Finish(); }); });
}

void GameLoader::SignIn(Graph::AsyncOperation& step) {
    QUELVO_API::Initialize({}, [self = Ref<GameLoader>(this), &step](bool success, const QUELVOAPI::Models::RequestError* error) {
        if (!self || step.IsCompleted()) return;
        if (success) {
            step.SetSuccess();
            return;
        }
        const auto account = QUELVO_API::QUELVOID().AuthorizedAccount();
        step.SetFailed(MakeAccountException(*error, account ? account->Email.value_or("") : ""));
    });
}

void GameLoader::CheckVersion(Graph::AsyncOperation& step) {
    const auto request = QUELVO_API::Version().Validate();
    const Ref<GameLoader> self = this;
    request.OnResponse([self, &step](const std::string& answer) {
        if (!self || step.IsCompleted()) return;
        if (answer == "true") {
            step.SetSuccess();
            return;
        }
        self->_newVersionNotice = self->updateVersionPanel;
        step.SetFailed(std::make_exception_ptr(Exception("Version `" + QUELVOAPI::Device::Version + "` is closed")));
    });
    request.OnError([self, &step](const QUELVOAPI::Models::RequestError& error) {
        if (!self || step.IsCompleted() || error.IsRetried) return;
        if (!error.IsBackendAway()) return step.SetFailed(std::make_exception_ptr(Exception(error.ToString())));
        // Without the backend, a known player plays on with what is on the device.
        QUELVO_API::SetOffline(true);
        step.SetSuccess();
    });
    request.Execute();
}

void GameLoader::LoadUser(Graph::AsyncOperation& step) {
    const auto record = std::make_shared<User>();
    record->ID = QUELVO_API::QUELVOID().AuthorizedAccount().value().ID;
    record->PackageID = User::CurrentPackage;
    const auto request = QUELVOAPI::Data::HashableExtensions::Load(record, true);
    const Ref<GameLoader> self = this;
    request.OnResponse([self, &step](const std::shared_ptr<User>& user) {
        if (!self || step.IsCompleted()) return;
        if (!user->IsFromLaterVersion()) {
            self->StartRoutine(BeginSession(user, &step));
            return;
        }
        self->_newVersionNotice = self->_laterSavePanel;
        step.SetFailed(std::make_exception_ptr(Exception("A later version of the game has saved this record")));
    });
    request.OnError([self, &step](const QUELVOAPI::Models::RequestError& error) {
        if (self && !step.IsCompleted() && !error.IsRetried) step.SetFailed(std::make_exception_ptr(Exception(error.ToString())));
    });
    request.Execute();
}

Routine GameLoader::BeginSession(std::shared_ptr<User> user, Graph::AsyncOperation* step) {
    try {
        co_await UserMigrationsRunner::RunAsync(user);
        Core::UserService::Instance->Initialize(user);
        ProductAnalyticsService::Instance->SetUserID(user->ID);
        step->SetSuccess();
    } catch (...) {
        if (!step->IsCompleted()) step->SetFailed(std::current_exception());
    }
}

void GameLoader::Finish() {
    StatisticsService::Instance->LogLoadingFinished(_graph->IsSuccess());
    if (_graph->IsSuccess()) {
        AttributionService::Instance->Execute();
        ShowLaunch();
    } else if (_newVersionNotice) {
        ShowOnly(_newVersionNotice);
    } else if (_signIn->IsFailed() && CanBeSolvedByPlayer(_signIn->Exception())) {
        ShowOnly(nullptr);
        QuelvoID2::Open(false, _signIn->Exception());
    } else {
        ShowOnly(errorPanel);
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
    FadeLaunchPanel(1, StepBackSeconds / 2).Delay(StepBackSeconds / 2);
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
    _accountNote->Object()->SetActive(isGuest || isOffline);
    _accountNote->SetText(QuelvoLocalization::Translate(isOffline ? "LOADING/offline" : "LOADING/guest"));
    quelvoIdPlaceholder->SetText(isGuest ? QuelvoLocalization::Translate("QUELVO_ID/save_your_progress") : QuelvoID2::NameOf(*account));
    _accountPicture->Show(account ? account->Avatar : "", account ? account->AvatarBg : "");
}

void GameLoader::Play() {
    // A second press must not enter twice.
    launchPanel->GetComponent<CanvasGroup>()->Interactable = false;
    EnterWorkshop().Forget();
}

Task<> GameLoader::EnterWorkshop() {
    co_await SceneService::LoadScene(Scene::MainNew);
    StatisticsService::Instance->OnUserLoaded(User::Instance());
    StatisticsService::Instance->LogSessionStart(*User::Instance()->Statistics);
}

}
