/*
 * Does the bookkeeping of a player's session and passes the results to analytics. Execute hooks up
 * the player lookup and reports that loading began; OnUserLoaded then takes the user, subscribes
 * to level and balances, counts the session, rewards a new day, sends the user properties and
 * starts the play time loop. Changes to the record go through the user's Change. The private
 * methods rely on _user, so they may run only after OnUserLoaded has set it.
 */
#include "Core/Statistics/StatisticsService.h"

#include "Core/Profile/Information.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/ServiceData.h"
#include "Core/Wallet/Wallet.h"
#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "backend/modules/QUELVOIDModule.h"
#include "engine/values/Number.h"
#include "foundation/telemetry/AttributionService.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/ProductAnalyticsService.h"
#include "foundation/telemetry/ThreadedLogger.h"
#include "foundation/time/GameDateTime.h"
#include "foundation/time/ServerTime.h"

namespace Wirecat::Core {

using QUELVOAPI::Device;
using UserSystem::User;

namespace {

// The machine has a name too, but that may be its owner's.
constexpr const char* DeviceType = "Desktop";

// In whole coins.
IProductAnalytics::Balances BalancesOf(const UserSystem::Wallet& wallet) {
    // Drops the fraction: a balance of 12.9 is reported as 12.
    const auto whole = [](const UserSystem::SValue<float>& balance) { return Number::Truncate<std::int64_t>(balance.Value()); };
    IProductAnalytics::Balances balances{{"SOFT", whole(wallet.SOFT)}, {"HARD", whole(wallet.HARD)}};
    for (const auto& [currency, balance] : wallet.OTHER) balances[currency] = whole(balance);
    return balances;
}

// Reads User::Instance at every call, so level and balances are current, and it gives nothing
// while there is no user. It doesn't depend on OnUserLoaded having run.
std::optional<ProductAnalyticsService::Player> GetPlayer() {
    const std::shared_ptr<User>& user = User::Instance;
    if (!user) return std::nullopt;
    return ProductAnalyticsService::Player{.ID = user->ID, .Level = user->LevelData->Level(), .Balances = BalancesOf(*user->Wallet)};
}

}

void StatisticsService::Execute() {
    // Set before the first event is logged, so that the lookup is already in place by then.
    ProductAnalyticsService::GetPlayer = GetPlayer;
    LogLoadingStarted();
}

void StatisticsService::LogLoadingStarted() {
    // The exchange raises the flag and yields its old value, so further calls stay silent until
    // LogLoadingFinished lowers it.
    if (!std::exchange(_loadingStartLogged, true)) EventLogsAdapter::LogEvent(StatisticTags::LoadingStarted);
}

void StatisticsService::LogLoadingFinished(bool success) {
    // Lowered whether loading succeeded or not, so that the next attempt reports its start again.
    _loadingStartLogged = false;
    EventLogsAdapter::LogEvent(StatisticTags::LoadingFinished, {{"successfully", success}});
}

void StatisticsService::OnUserLoaded(std::shared_ptr<User> user) {
    // A second pass would subscribe twice, count another session and start a second play time
    // loop.
    if (_user) return;
    _user = std::move(user);
    // The listeners are added before GreetNewDay, so that the level it gives can be reported like
    // any other.
    _user->LevelData->OnLevelUp.Add(this, &StatisticsService::OnLevelUp);
    _user->Wallet->SOFT.OnValueChanged.Add(this, &StatisticsService::OnBalanceChanged);
    _user->Wallet->HARD.OnValueChanged.Add(this, &StatisticsService::OnBalanceChanged);
    for (auto& [currency, balance] : _user->Wallet->OTHER) balance.OnValueChanged.Add(this, &StatisticsService::OnBalanceChanged);

    // Kept from before CountSession, which recalculates it; a difference afterwards is what marks
    // a new day.
    const int day = _user->Statistics->Retention.RetentionDay();
    CountSession();
    if (_user->Statistics->Retention.RetentionDay() != day) GreetNewDay();
    SetUserProperties();
    StartRoutine(CountPlayTime());
}

void StatisticsService::CountSession() {
    // The calendar's day rather than the bare clock, so that a clock put back doesn't bring an
    // earlier day again.
    const DateTime now = _user->Statistics->Calendar.Today();
    // Must be read before the change below, which fills in FirstSessionDate; the tracking at the
    // end still needs the old answer.
    const bool isFirst = _user->Statistics->FirstSessionDate == DateTime::MinValue;
    _user->Change([&](User& user) {
        const auto account = QUELVOAPI::QUELVO_API::QUELVOID().AuthorizedAccount();
        // Without an authorized account the email is emptied, while a connection ID set earlier is
        // left as it is.
        user.Information->Email = account ? account->Email.value_or("") : "";
        if (account) user.ServiceData->SetConnectionId(UserSystem::ServiceData::Quelvo, account->ID);
        // Written only while empty, so it keeps the version of the first counted session, whereas
        // Version follows each one.
        if (user.ServiceData->FirstVersion.empty()) user.ServiceData->FirstVersion = Device::Version;
        user.ServiceData->Version = Device::Version;
        user.ServiceData->Platform = Device::PlatformName();
        user.ServiceData->Device = DeviceType;

        auto& statistics = user.Statistics;
        if (isFirst) statistics->FirstSessionDate = now;
        // Needs the date of the previous session, so it has to come before LastSessionDate is
        // overwritten.
        statistics->Retention.CalculateRetentionDay(statistics->LastSessionDate, now);
        statistics->LastSessionDate = now;
        ++statistics->Sessions;
        // Each group drops its names if its period differs from the stored one: names kept on day
        // 41 of the year are gone on day 42, but survive a second session on day 41.
        statistics->DailyProperties.CheckExpiration(now);
        statistics->WeeklyProperties.CheckExpiration(now);
        statistics->MonthlyProperties.CheckExpiration(now);
    });
    if (isFirst) ThreadedLogger::ActionViaTryCatch(AttributionService::TrackFirstSession);
}

void StatisticsService::GreetNewDay() {
    // At the highest level nothing is given, and so there is nothing left to tell the player.
    IsLevelOfDayUntold = !_user->LevelData->IsMaxLevel();
    if (IsLevelOfDayUntold) _user->Change([](User& user) { user.LevelData->SetLevel(user.LevelData->Level() + 1); });
    const auto& retention = _user->Statistics->Retention;
    EventLogsAdapter::LogEvent(StatisticTags::RetentionNewDay,
                               {{"days_retention", retention.RetentionDay()}, {"max_streak", retention.MaxDaysRetention()}});
    AttributionService::TrackRetentionNewDay(retention.RetentionDay(), retention.MaxDaysRetention());
}

// Runs after CountSession, which fills in email, device, platform and versions, and after
// GreetNewDay, so that the level sent includes the one for the new day.
void StatisticsService::SetUserProperties() {
    const auto& service = _user->ServiceData;
    const auto& information = _user->Information;
    const std::pair<PropertyTag, FormatValue> properties[] = {
        {UserPropertyTags::UserCreated, _user->Statistics->CreatedDate},
        {UserPropertyTags::UserId, _user->ID},
        {UserPropertyTags::Country, service->Country},
        {UserPropertyTags::Device, service->Device},
        {UserPropertyTags::Platform, service->Platform},
        {UserPropertyTags::Version, service->Version},
        {UserPropertyTags::FirstAppVersion, service->FirstVersion},
        {UserPropertyTags::Cheater, service->IsCheater},
        {UserPropertyTags::Login, information->Login},
        {UserPropertyTags::Email, information->Email},
        {UserPropertyTags::Gender, NameOf(information->Gender)},
        {UserPropertyTags::Age, information->GetAge(ServerTime::Now())},
        {UserPropertyTags::PlayerLevel, _user->LevelData->Level()},
    };
    for (const auto& [tag, value] : properties) EventLogsAdapter::SetUserProperty(tag, value);
}

// Works on the statistics handed in and not on _user, so it doesn't need OnUserLoaded to have run.
void StatisticsService::LogSessionStart(const UserSystem::StatisticsSystem::Statistics& statistics) {
    EventLogsAdapter::LogEvent(StatisticTags::SessionStart,
                               {{"last_session_time", GameDateTime::ToFormalizedString(statistics.LastSessionDate)},
                                {"first_session_time", GameDateTime::ToFormalizedString(statistics.FirstSessionDate)},
                                {"time_played", statistics.PlayTime},
                                {"user_session", statistics.Sessions}});
}

Routine StatisticsService::CountPlayTime() {
    for (;;) {
        // Waits first and adds afterwards, so only full intervals count: with 10 seconds, 25
        // seconds of play add 20.
        co_await Seconds(_saveEveryXSecond);
        _user->Change([this](User& user) { user.Statistics->PlayTime += _saveEveryXSecond; });
    }
}

void StatisticsService::OnLevelUp(int, int level, int) {
    EventLogsAdapter::LogEvent(UserEventTags::LevelUp, {{"level", level}});
    // Renews the value that SetUserProperties sent at the start of the session.
    EventLogsAdapter::SetUserProperty(UserPropertyTags::PlayerLevel, level);
}

// Sends all balances, whichever of them changed.
void StatisticsService::OnBalanceChanged() { ProductAnalyticsService::LogCurrentBalance(BalancesOf(*_user->Wallet)); }

}
