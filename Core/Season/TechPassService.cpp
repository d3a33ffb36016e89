/*
 * Keeps a season manager in place while the service runs. A routine loads the list of seasons,
 * builds a TechPassManager from it, looks at short intervals whether the season has changed, and
 * then loads again. The downloaded or cached list comes first; the one shipped with the game is
 * used when that fails, can't be read or is empty.
 */
#include "Core/Season/TechPassService.h"

#include "backend/modules/StorageModule.h"
#include "engine/storage/Files.h"
#include "foundation/time/ServerTime.h"

namespace Wirecat::TechPass {

namespace {

constexpr const char* PublishedFile = "TechPass/tech_pass.json";
constexpr double DownloadPatience = 10;
constexpr double LookSeconds = 1;

}

void TechPassService::Execute() { StartRoutine(FollowTheCalendar()); }

Routine TechPassService::FollowTheCalendar() {
    for (;;) {
        co_await Load();
        // The wait comes before the question, so two loads are at least LookSeconds apart, even
        // when no manager could be made.
        do co_await Seconds(LookSeconds);
        while (!_manager || !_manager->IsOver());
    }
}

Task<> TechPassService::Load() {
    // The service may be gone when the awaits below return, so `self` is asked before any member
    // is used.
    const Ref<TechPassService> self = this;
    const auto request =
        QUELVOAPI::QUELVO_API::Storage().Download<std::string>(QUELVOAPI::Modules::StorageDownloadSingleMode::DownloadOrCache);
    const auto answer = co_await request.Child(PublishedFile).SetTimeout(DownloadPatience).ExecuteAsync();
    // To read all seasons takes long enough for a frame of its own.
    co_await NextFrame();
    if (!self) co_return;
    bool isReady = false;
    try {
        if (!answer.IsSuccess) throw Exception(answer.Error.ToString());
        std::vector<Pass> passes = Pass::ReadList(answer.Data.Content);
        isReady = !passes.empty();
        if (isReady)
            InitManager(std::move(passes), true);
        else
            Log::Warning("TechPass: empty passes list from remote json, trying local Resources fallback...");
    } catch (const Exception& error) {
        // InitManager runs inside the try as well, so isReady may already be true when an error
        // arrives. Without this line the shipped list would not be tried.
        isReady = false;
        Log::Error("TechPass: remote load failed: " + error.Message() + ". Trying local Resources fallback...");
    }
    if (!isReady) {
        std::vector<Pass> shipped = ReadShipped();
        // With no list at all, the manager stays as it was and OnSeasonChanged is not raised.
        if (shipped.empty()) co_return;
        Log::Info("[TechPass] Loaded passes from Resources.");
        // The shipped list may be older than the player's record, so a season that it lacks must
        // not count as ended.
        InitManager(std::move(shipped), false);
    }
    OnSeasonChanged();
}

std::vector<Pass> TechPassService::ReadShipped() {
    if (!std::filesystem::exists(ShippedFile)) {
        Crash("TechPass: local Resources TechPass/tech_pass.json not found.");
        return {};
    }
    try {
        std::vector<Pass> passes = Pass::ReadList(Files::Read(ShippedFile));
        if (passes.empty()) Crash("TechPass: local TechPass/tech_pass.json is empty.");
        return passes;
    } catch (const Exception& error) {
        Crash("TechPass: failed to parse local TechPass/tech_pass.json: " + error.Message());
        return {};
    }
}

void TechPassService::InitManager(std::vector<Pass> passes, bool isNewest) {
    const Core::Managers::Session session{Core::UserSystem::User::Instance, &ServerTime::Now,
                                          std::make_shared<QUELVOAPI::Data::DebugErrorNotify>()};
    // The old manager goes first. Assignment alone would build the new one while the old one still
    // lives, and both would then work on the same record during the payment in the constructor.
    _manager.reset();
    _manager = std::make_unique<TechPassManager>(session, std::move(passes), isNewest);
}

}
