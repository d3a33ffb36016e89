/*
 * Builds and runs the graph of steps that starts the game, and turns its end into one Outcome.
 * Execute drops the previous user and catalogues, pauses, and then lets BuildGraph add the steps
 * through Step, which pairs each action with a routine that limits its time. Sign-in leads to the
 * version check; that and the catalogues lead to the user's record, which the game's services wait
 * for. Actions report through SetSuccess or SetFailed, often from a later callback, so response
 * handlers look at IsCompleted first: the time limit may have ended the step already.
 */
#include "startup/loading/StartSteps.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/FlowGame/LeaderboardsService.h"
#include "Core/Mail/MailBoxService.h"
#include "Core/Notifications/NotificationsService.h"
#include "Core/Offers/GroupOffersManager.h"
#include "Core/Offers/SingleOffersManager.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Purchasing/PurchaseElementsDb.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Season/TechPassService.h"
#include "Core/Session/UserService.h"
#include "Core/Software/SoftwareDb.h"
#include "Core/Tasks/DailyTasksService.h"
#include "Core/User/EconomyService.h"
#include "Core/User/User.h"
#include "Core/User/UserMigrationsRunner.h"
#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "backend/data/HashableExtensions.h"
#include "backend/localization/LocalizationService.h"
#include "backend/modules/QUELVOIDModule.h"
#include "backend/modules/VersionValidatorModule.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/services/SceneService.h"
#include "foundation/services/Settings.h"
#include "foundation/services/TransitionService.h"
#include "foundation/telemetry/ProductAnalyticsService.h"
#include "screens/account/AccountExceptions.h"
#include "screens/dailyrewards/DailyRewardService.h"
#include "screens/developer/AdminPanel.h"
#include "screens/hud/InternalConfiguration.h"
#include "screens/people/NpcTasksService.h"
#include "screens/purchasing/IAPService.h"
#include "screens/quests/QuestsService.h"

namespace Wirecat {

using Core::Databases::ComputerItemsDb;
using Core::Databases::SoftwareDb;
using Core::Databases::Interior::InteriorItemsDb;
using Core::Databases::UpgradeResources::ResourcesDatabase;
using Core::Purchasing::PurchaseElementsDb;
using Core::UserSystem::User;
using Core::UserSystem::Migrations::UserMigrationsRunner;
using QUELVOAPI::QUELVO_API;
using QUELVOAPI::Localization::LocalizationService;

namespace {

constexpr float PauseBeforeSteps = 1;
// In seconds, and counted anew whenever the user's record gets on, as Watch shows.
constexpr float StepTimeLimit = 30;

// The language that the player has chosen, else that of the system. What comes of it is remembered for the next start.
void ApplyLanguage() {
    // The handler needs its own id to remove itself, but Add returns that id only afterwards, so
    // it is shared through a pointer. Only the first change after this call is stored here.
    const auto handler = std::make_shared<int>();
    *handler = QuelvoLocalization::OnLocalizationChanged().Add([handler](const std::string& code) {
        QuelvoLocalization::OnLocalizationChanged().Remove(*handler);
        // Loaded at the moment of the change, so that only the language differs from what is
        // stored by then.
        Settings settings = Settings::Load();
        settings.LanguageCode = code;
        Settings::Save(settings);
    });
    const std::string chosen = Settings::Load().LanguageCode;
    LocalizationService::Instance->ChangeLocalization(chosen.empty() ? LocalizationService::GetSystemLanguageCode() : chosen);
}

// For a step that has ended when its work returns.
template <class Work> auto Done(Work work) {
    // If the work throws, SetSuccess is skipped and Begin fails the step with that exception.
    return [work](QUELVOAPI::Data::AsyncOperationLoader::AsyncOperation& step) {
        work();
        step.SetSuccess();
    };
}

// Captures the file name as a bare pointer, so pass a string literal. The catalogue is read when
// the step runs, not while the graph is built.
template <class Catalogue> auto Reading(const char* file) {
    return Done([file] { Catalogue::Instance = Catalogue::Load(QUELVOAPI::Device::Resources / file); });
}

// What was bought for good is told anew by the store at each start.
void OpenStore(QUELVOAPI::Data::AsyncOperationLoader::AsyncOperation& step) {
    IAPService* service = IAPService::Instance.Get();
    DetailedStoreListener& store = service->StoreController();
    store.OnInitialized.Add(service, [&store, &step] {
        // Restoring doesn't hang on the step: it is done even when the time limit has already
        // failed it, and only the report is left out.
        store.Restore({});
        if (!step.IsCompleted()) step.SetSuccess();
    });
    store.OnInitializeFailed.Add(service, [&step](const std::string&, const std::string& message) {
        if (!step.IsCompleted()) step.SetFailed(std::make_exception_ptr(Exception(message)));
    });
    // Comes last, so that an answer given during the call already finds both handlers.
    service->Execute();
}

// Whether the player can do something about a failed sign-in. Without a network there is nothing but to try again, nor when the
// game doesn't reach its own backend: any server refuses what it doesn't know, and nobody should lose an account for that.
bool CanBeSolvedByPlayer(const std::exception_ptr& problem) {
    // A refusal counts from 400 up to 499: 403 is one, 503 is not. The problem must not be null,
    // which holds because Result asks only after the sign-in has failed.
    constexpr int firstRefusal = 400, firstFailure = 500;
    try {
        std::rethrow_exception(problem);
    } catch (const QuelvoIDException& refusal) {
        const std::string& key = refusal.TranslationKey;
        // These keys win over the status code, so even a 403 with one of them is not put to the
        // player.
        if (key.empty() || key == "unknown_address" || key == "signature_invalid") return false;
        return key == "not_logged_in_any_account" || (refusal.StatusCode >= firstRefusal && refusal.StatusCode < firstFailure);
    } catch (...) { return false; }
}

}

void StartSteps::Execute() { StartRoutine(Load()); }

Routine StartSteps::Load() {
    // Whoever played before is gone, and the catalogues are read anew.
    User::SetInstance(nullptr);
    ComputerItemsDb::Instance = nullptr;
    SoftwareDb::Instance = nullptr;
    InteriorItemsDb::Instance = nullptr;
    ResourcesDatabase::Instance = nullptr;
    PurchaseElementsDb::Instance = nullptr;
    co_await Seconds(PauseBeforeSteps);
    // Before this, a new object has neither _graph nor _signIn, so Result and AccountProblem may
    // be asked only once the steps have run.
    BuildGraph();
    _graph->Execute();
}

// The steps waited for are passed as operations, so they must be made earlier in BuildGraph. Those
// with an empty list start staggered: the first after 0 frames, the second after 1, the third
// after 2. The others get no delay.
StartSteps::Graph::Operation StartSteps::Step(const std::string& name, const std::vector<Graph::Operation>& waitsFor, Action action) {
    // Those that wait for nothing would all begin in one frame, and hold it up.
    const int frames = waitsFor.empty() ? _atOnce++ : 0;
    const auto step = Graph::Make(
        [this, action = std::move(action), frames](Graph::AsyncOperation& running) {
            // Watch is started along with Begin, so the frames that Begin lets pass count towards
            // the time limit too.
            StartRoutine(Watch(&running));
            StartRoutine(Begin(&running, action, frames));
        },
        name);
    for (const Graph::Operation& other : waitsFor) step->AddWaitFor(other);
    _graph->Add(step);
    return step;
}

// The action is taken by value, so the routine has its own copy while it waits for its frames.
Routine StartSteps::Begin(Graph::AsyncOperation* step, Action action, int frames) {
    for (; frames > 0; frames--) co_await NextFrame();
    try {
        action(*step);
    } catch (...) {
        // An action may have reported already and thrown afterwards; its first report stands.
        if (!step->IsCompleted()) step->SetFailed(std::current_exception());
    }
}

Routine StartSteps::Watch(Graph::AsyncOperation* step) {
    const double begin = Clock::Now();
    // Counts from the later of the step's begin and the last progress. A step begun at 10 with
    // progress at 25 has 15 seconds left at 40 and fails at 55. _lastProgress belongs to the whole
    // object, so a record that is still arriving also gives more time to other steps that are
    // running.
    const auto left = [this, begin] { return std::max(begin, _lastProgress) + StepTimeLimit - Clock::Now(); };
    while (!step->IsCompleted() && left() > 0) co_await Seconds(left());
    if (!step->IsCompleted()) step->SetFailed(std::make_exception_ptr(Exception("The step took too long")));
}

void StartSteps::BuildGraph() {
    _graph = std::make_unique<Graph>();
    // Starts the staggering from 0 again for the new graph.
    _atOnce = 0;
    // Kept as a member because Result and AccountProblem look at how it ended.
    _signIn = Step("QuelvoID", {}, [this](auto& step) { SignIn(step); });
    Step("LocalizationService", {_signIn}, Done(&ApplyLanguage));
    const auto parts = Step("ComputerItems", {}, Reading<ComputerItemsDb>("ComputerItems.json"));
    const auto software = Step("SoftwareItems", {}, Reading<SoftwareDb>("SoftwareDb.json"));
    const auto interior = Step("InteriorItems", {}, Reading<InteriorItemsDb>("InteriorItems.json"));
    const auto resources = Step("ResourceItems", {}, Reading<ResourcesDatabase>("UpgradeResources.json"));
    const auto store = Step("StoreItems", {}, Reading<PurchaseElementsDb>("Purchasing/PurchaseElements.json"));
    Step("InternalConfiguration", {}, Reading<InternalConfiguration>("internal_configuration.json"));
    const auto version = Step("VersionCheck", {_signIn}, [this](auto& step) { CheckVersion(step); });
    // The store in this list is the catalogue of purchases, not IAPService. InternalConfiguration
    // isn't waited for, so loading the user can't count on it.
    const auto user = Step("User", {version, parts, software, interior, resources, store}, [this](auto& step) { LoadUser(step); });
    // It takes its time, and nobody needs what it loads.
    Step("EconomyService", {user}, Done([] { Core::EconomyService::Instance->Load()->Execute(); }));
    // The store may have something to deliver that counts for an offer.
    const auto offers = Step("Offers", {user}, [this](auto& step) { StartRoutine(LoadOffers(&step)); });
    Step("IAPService", {offers}, [](auto& step) { OpenStore(step); })->CanBeFailed = true;
    // Like the other steps made with Done, this one succeeds as soon as the call returns; anything
    // the service goes on with later isn't waited for.
    Step("OrdersService", {user}, Done([] { Core::OrdersService::Instance->InitializeExecuting(); }));
    Step("Leaderbords", {user}, Done([] { Core::FlowGame::LeaderboardsService::Instance->InitializeExecuting(); }))->CanBeFailed = true;
    Step("QuestsService", {user}, Done([] { QuestsService::Instance->InitializeExecuting(); }));
    Step("TechPass", {user}, Done([] { TechPass::TechPassService::Instance->InitializeExecuting(); }));
    Step("NpcTasksService", {user}, Done([] { NpcTasksService::Instance->InitializeExecuting(); }));
    Step("DailyTasksService", {user}, Done([] { Core::DailyTasksService::Instance->InitializeExecuting(); }));
    Step("DailyRewards", {user}, Done([] { DailyRewardService::Instance->InitializeExecuting(); }));
    Step("Notifications", {user}, Done([] { Core::NotificationsService::Instance->InitializeExecuting(); }))->CanBeFailed = true;
    Step("MailBox", {user}, Done([] { MailBox::MailBoxService::Instance->InitializeExecuting(); }))->CanBeFailed = true;
    Step("TransitionService", {}, Done([] { TransitionService::Instance->Execute(); }))->CanBeFailed = true;
#ifndef NDEBUG
    Step("AdminPanel", {user}, Done([] { AdminPanel::Restart(); }));
#endif

    // The graph is owned by this object, which is why its handlers can hold a bare this.
    _graph->OnProgress([this](float progress) { OnProgress(progress); });
    // In the next frame: the handlers may load a scene, which destroys this object while its steps still run.
    _graph->OnComplete([this](Graph&) { SkipFrames([this] { OnComplete(Result()); }); });
}

void StartSteps::SignIn(Graph::AsyncOperation& step) {
    QUELVO_API::Initialize({}, [self = Ref<StartSteps>(this), &step](bool success, const QUELVOAPI::Models::RequestError* error) {
        // The order matters: self is asked first, because the step belongs to a graph that goes
        // away with this object.
        if (!self || step.IsCompleted()) return;
        if (success) {
            step.SetSuccess();
            return;
        }
        const auto account = QUELVO_API::QUELVOID().AuthorizedAccount();
        // Result examines this exception to decide between NeedsAccount and Failed. The email is
        // empty when no account is known or it has none.
        step.SetFailed(MakeAccountException(*error, account ? account->Email.value_or("") : ""));
    });
}

void StartSteps::CheckVersion(Graph::AsyncOperation& step) {
    const auto request = QUELVO_API::Version().Validate();
    const Ref<StartSteps> self = this;
    request.OnResponse([self, &step](const std::string& answer) {
        if (!self || step.IsCompleted()) return;
        // Only exactly this text lets the version in; any other answer, even an empty one, closes
        // it.
        if (answer == "true") {
            step.SetSuccess();
            return;
        }
        // Remembered apart from the failure, since a failed graph alone doesn't tell Result the
        // reason.
        self->_newVersion = Outcome::VersionIsClosed;
        step.SetFailed(std::make_exception_ptr(Exception("Version `" + QUELVOAPI::Device::Version + "` is closed")));
    });
    request.OnError([self, &step](const QUELVOAPI::Models::RequestError& error) {
        // An error marked as retried isn't final: the step stays open for the next answer or the
        // time limit.
        if (!self || step.IsCompleted() || error.IsRetried) return;
        if (!error.IsBackendAway()) return step.SetFailed(std::make_exception_ptr(Exception(error.ToString())));
        // Without the backend, a known player plays on with what is on the device.
        QUELVO_API::SetOffline(true);
        step.SetSuccess();
    });
    request.Execute();
}

void StartSteps::LoadUser(Graph::AsyncOperation& step) {
    const auto record = std::make_shared<User>();
    // Without an account value() throws, and Begin turns that into a failed step.
    record->ID = QUELVO_API::QUELVOID().AuthorizedAccount().value().ID;
    record->PackageID = User::CurrentPackage;
    const auto request = QUELVOAPI::Data::HashableExtensions::Load(record, true);
    const Ref<StartSteps> self = this;
    // It comes with each frame, whether anything has arrived or not.
    request.OnProgress([self, last = 0.0f](const QUELVOAPI::Addons::RequestProgress& now) mutable {
        // Only a changed value counts as progress: of 0.2, 0.2 and 0.5, the first and the last
        // move the time limit and the second doesn't.
        if (self && std::exchange(last, now.progress) != now.progress) self->_lastProgress = Clock::Now();
    });
    request.OnResponse([self, &step](const std::shared_ptr<User>& user) {
        if (!self || step.IsCompleted()) return;
        const auto account = QUELVO_API::QUELVOID().AuthorizedAccount();
        // Somebody else has signed in while it was on its way.
        if (!account || account->ID != user->ID) return SceneService::LoadAnew().Forget();
        if (!user->IsFromLaterVersion()) {
            // The step stays open here; BeginSession reports its end once the record is ready for
            // the services.
            self->StartRoutine(BeginSession(user, &step));
            return;
        }
        self->_newVersion = Outcome::SaveIsLater;
        step.SetFailed(std::make_exception_ptr(Exception("A later version of the game has saved this record")));
    });
    request.OnError([self, &step](const QUELVOAPI::Models::RequestError& error) {
        // Unlike in CheckVersion, a backend that is away gets no exception here: any final error
        // fails the step.
        if (self && !step.IsCompleted() && !error.IsRetried) step.SetFailed(std::make_exception_ptr(Exception(error.ToString())));
    });
    request.Execute();
}

// Holds the user by value, so the record lives on while the migrations are awaited.
Routine StartSteps::BeginSession(std::shared_ptr<User> user, Graph::AsyncOperation* step) {
    try {
        co_await UserMigrationsRunner::RunAsync(user);
        // Comes after the migrations, so that the services get the migrated record, and before
        // SetSuccess, because the steps that wait for the user rely on it.
        Core::UserService::Instance->Initialize(user);
        ProductAnalyticsService::Instance->SetUserID(user->ID);
        step->SetSuccess();
    } catch (...) {
        if (!step->IsCompleted()) step->SetFailed(std::current_exception());
    }
}

Routine StartSteps::LoadOffers(Graph::AsyncOperation* step) {
    // It comes after the offers, but the backend is asked for both at once: a line that is silent costs its time only once.
    IAPService::Instance->AskForCatalogue();
    // Needs the UserService that BeginSession has initialized, hence the wait for the user's step.
    auto& managers = Core::UserService::Managers();
    const std::array loading{managers.SingleOffersManager->LoadOffers(), managers.GroupOffersManager->LoadOffers()};
    // Offers aren't needed to play: after an Exception the error is logged and the step still
    // succeeds. If the first load throws, the second is no longer awaited.
    try {
        for (const Task<>& offers : loading) co_await offers;
    } catch (const Exception& error) { Log::Error("There are no offers: " + error.Message()); }
    if (!step->IsCompleted()) step->SetSuccess();
}

// The order decides: a closed version or a later save is named before the sign-in is looked at. A
// sign-in refused with 403 and an ordinary key gives NeedsAccount; with 503 and the same key it
// gives Failed.
StartSteps::Outcome StartSteps::Result() const {
    if (_graph->IsSuccess()) return Outcome::Ready;
    if (_newVersion) return *_newVersion;
    return _signIn->IsFailed() && CanBeSolvedByPlayer(_signIn->Exception()) ? Outcome::NeedsAccount : Outcome::Failed;
}

}
