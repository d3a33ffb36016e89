/*
 * The tests call the static entry points of the telemetry services and judge them by the text
 * files left in the test folder. Run creates the logger and three services and lets one update
 * pass; the calls under test follow, and EntriesOf then ends the world and reads one log back.
 * Since that first reading takes the services away, later calls would reach nobody, but a second
 * log can still be read from disk. The remote config test goes the other way: it writes a file
 * before Run and asks the getters afterwards.
 */
#include "backend/core/Device.h"
#include "engine/storage/Files.h"
#include "engine/storage/TestFolder.h"
#include "engine/values/Text.h"
#include "foundation/telemetry/AnalyticsRemoteConfigService.h"
#include "foundation/telemetry/AttributionService.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/LocalServices.h"
#include "foundation/telemetry/ProductAnalyticsService.h"
#include "foundation/telemetry/ThreadedLogger.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Gives each test a folder of its own and one fixed player, so that expected entries can be
// written out word for word.
struct AnalyticsTest : TestFolder {
    AnalyticsTest() {
        // Set before Run, because the log folders and remote-config.json are expected below this
        // path.
        QUELVOAPI::Device::PersistentDataPath = Folder;
        // The player's level is 7 on purpose while the tests log other levels: an entry with 7 was
        // filled from here, one with 6 from the event's parameters.
        ProductAnalyticsService::GetPlayer = [] {
            return ProductAnalyticsService::Player{.ID = "P-1", .Level = 7, .Balances = {{"SOFT", 20}, {"HARD", 3}}};
        };
    }
    // Runs before the destructor of TestFolder, so the components are gone before the base is torn
    // down. After EntriesOf the world is already empty and this clears it once more.
    ~AnalyticsTest() override { World::Clear(); }

    void Run() {
        GameObject::Create("Logger")->AddComponent<ThreadedLogger>();
        GameObject::Create("Product")->AddComponent<ProductAnalyticsService>();
        GameObject::Create("Analytics")->AddComponent<AnalyticsRemoteConfigService>();
        GameObject::Create("Attribution")->AddComponent<AttributionService>();
        // Comes after all four objects exist, so that whatever a component does in its first
        // update finds the others in place.
        World::Update();
    }

    // The entries of a log, without their times and those of the start.
    std::vector<std::string> EntriesOf(const std::string& folder) {
        // The logger must have ended before its file is read, or late entries could still be on
        // their way. This also makes the call final for the services: log first, read afterwards.
        World::Clear();
        std::vector<std::string> entries;
        // A blank line parts two entries, so a logged text with a blank line inside would count as
        // two. With no file in the folder, at(0) throws and the test fails there.
        for (const std::string& entry : Text::Split(Files::Read(Files::List(Folder / folder).at(0)), "\n\n")) {
            // Cuts the time off: in "[14/11/2023 22:13:20:1230][EVENT] x" the "][" is found at 25,
            // and the text from 26 on is "[EVENT] x". A piece without "][" stays whole, as npos +
            // 1 wraps round to 0.
            const std::string text = entry.substr(std::min(entry.find("][") + 1, entry.size()));
            // The bracket and the space tie each word to the place right behind a tag, so an event
            // that merely mentions a start is kept. An entry that begins with one of these words
            // can't be checked through this method.
            const bool isOfStart =
                text.find("] Initialize") != text.npos || text.find("] Start ") != text.npos || text.find("] TrackPurchases") != text.npos;
            if (!text.empty() && !isOfStart) entries.push_back(text);
        }
        return entries;
    }
    // The product analytics, the analytics and the attribution write into this one log, so
    // ElementsAre also checks the order in which they were told.
    std::vector<std::string> Sent() { return EntriesOf("ANALYTICS"); }
};

}

TEST_F(AnalyticsTest, AnEventReachesTheLogAndBothServicesEachInItsForm) {
    Run();
    // One parameter of each kind, to show where the forms differ: the product analytics keep the
    // bool as true and leave out the nested "part", while the other service writes "True" as text
    // and keeps the nested object.
    EventLogsAdapter::LogEvent(QuestTags::QuestStart,
                               {{"id", "Q1"}, {"level", 5}, {"price", 1.5f}, {"new", true}, {"part", EventParameters{{"slot", 2}}}});
    // This event has a form of its own in the product analytics: the player's level 7 and balances
    // are sent there, and the 6 given here reaches just the other service.
    EventLogsAdapter::LogEvent(UserEventTags::LevelUp, {{"level", 6}});
    EXPECT_THAT(
        Sent(),
        ElementsAre(R"([PRODUCT ANALYTICS] CustomEvent quest_start {"parameters":{"id":"Q1","level":5,"price":1.5,"new":true}})",
                    R"([ANALYTICS] LogEvent quest_start {"parameters":{"id":"Q1","level":5,"price":1.5,"new":"True","part":{"slot":2}}})",
                    R"([PRODUCT ANALYTICS] LevelUp {"level":7,"balances":{"SOFT":20,"HARD":3}})",
                    R"([ANALYTICS] LogEvent level_up {"parameters":{"level":6}})"));
    // The readable log has one parameter to a line, and here the nested one stands as JSON text.
    EXPECT_THAT(EntriesOf("LOGS"), ElementsAre("[EVENT] quest_start\nid -> Q1\nlevel -> 5\nprice -> 1.5\nnew -> True\npart -> {\"slot\":2}",
                                               "[EVENT] level_up\nlevel -> 6"));
}

TEST_F(AnalyticsTest, MoneyIsCountedInWholeCoins) {
    Run();
    // The product analytics get 12, the fraction cut off and not rounded up to 13. The other
    // service gets the whole float, which shows as 12.899999618530273 once it is widened to a
    // double.
    EventLogsAdapter::LogCurrencyAccrual("ArcadeToken", 12.9f, true, "snake", "");
    // Spending shares the event currency_change with earning and differs by its sign: a price of
    // 150 becomes a sum of -150. What was bought and how many are joined into "CPU_x3".
    EventLogsAdapter::LogVirtualCurrencySpent("SOFT", 150, "shop", {.PurchaseId = "CPU", .PurchaseType = "part", .Amount = 3});
    EXPECT_THAT(
        Sent(),
        ElementsAre(
            R"([PRODUCT ANALYTICS] CurrencyAccrual {"currency":"ArcadeToken","amount":12,"source":"snake","type":"Earned"})",
            R"([ANALYTICS] LogEvent currency_change {"parameters":{"currency":"ArcadeToken","sum":12.899999618530273,"source":"snake","args":""}})",
            R"([PRODUCT ANALYTICS] VirtualCurrencyPayment {"id":"CPU","type":"part","amount":3,"price":150,"currency":"SOFT"})",
            R"([ANALYTICS] LogEvent currency_change {"parameters":{"currency":"SOFT","sum":-150.0,"source":"shop","args":"CPU_x3"}})"));
}

TEST_F(AnalyticsTest, TheTutorialsStepsHaveTheirNames) {
    Run();
    // The three named steps are -2, -1 and 0, as the log below shows; 3 stands for an ordinary
    // step, which has no name of its own.
    for (const int step : {EventLogsAdapter::TutorialFinish, EventLogsAdapter::TutorialStart, EventLogsAdapter::TutorialSkip, 3})
        EventLogsAdapter::LogTutorial(step);
    // The space at the end of each entry belongs to the expected text.
    EXPECT_THAT(EntriesOf("LOGS"), ElementsAre("[TUTORIAL] -2 tutorial_finish ", "[TUTORIAL] -1 tutorial_start ",
                                               "[TUTORIAL] 0 tutorial_skip ", "[TUTORIAL] 3 tutorial_step "));
    // Read after LOGS, which is possible because the files outlast the world.
    const auto sent = Sent();
    // Index 1, as another entry for the same step comes before it. The finish carries no
    // parameters, whereas an ordinary step sends its number both as name and as index.
    EXPECT_EQ(sent.at(1), R"([ANALYTICS] LogEvent tutorial_finish {"parameters":{}})");
    EXPECT_EQ(sent.back(), R"([ANALYTICS] LogEvent tutorial_step {"parameters":{"step_name":3,"step_index":3}})");
}

TEST_F(AnalyticsTest, NobodysNameStandsInAFile) {
    Run();
    EventLogsAdapter::SetUserProperty(UserPropertyTags::Email, "anna@example.com");
    EventLogsAdapter::SetUserProperty(UserPropertyTags::Login, "Anna Maria");
    // A property that names nobody passes unmasked, though its number arrives at the services as
    // the text "8".
    EventLogsAdapter::SetUserProperty(UserPropertyTags::PlayerLevel, 8);
    EXPECT_THAT(Sent(),
                ElementsAre(R"([PRODUCT ANALYTICS] SetUserProperty {"email":***})", R"([ANALYTICS] SetUserProperty {"email":***})",
                            R"([PRODUCT ANALYTICS] SetUserProperty {"login":***})", R"([ANALYTICS] SetUserProperty {"login":***})",
                            R"([PRODUCT ANALYTICS] SetUserProperty {"level":"8"})", R"([ANALYTICS] SetUserProperty {"level":"8"})"));
    // The mask takes the space after the colon with it, hence " :***" beside " : 8".
    EXPECT_THAT(EntriesOf("LOGS"), ElementsAre("[PROPERTY] email :***", "[PROPERTY] login :***", "[PROPERTY] level : 8"));
}

TEST_F(AnalyticsTest, AnAdvertisementIsReportedAlthoughOneServiceFails) {
    Run();
    // Throws from the one method that an advertisement reaches, so the test can tell whether the
    // error stays inside the attribution's share of the work.
    struct Broken : IAttribution {
        void Start(const Config&) override {}
        void TrackEvent(const Event&) override {}
        void TrackAdRevenue(const std::string&, const std::string&, const Money&) override { throw Exception("no line"); }
    };
    // Possible only after Run, since Instance is the component created there. The service owns the
    // replacement from here on.
    AttributionService::Instance->Outside = std::make_unique<Broken>();
    EventLogsAdapter::LogAdImpression("", "net", 0.25, "EUR", "shop", "u1");
    EXPECT_THAT(
        Sent(),
        ElementsAre(
            R"([PRODUCT ANALYTICS] AdImpression {"network":"net","revenue":0.25,"placement":"shop","unit":"u1"})",
            R"([ANALYTICS] LogEvent ad_revenue {"parameters":{"source":"","aNetwork":"net","revenue":0.25,"revenueCurrency":"EUR","placement":"shop","unit":"u1"}})"));
    // The impression is written before the failure, so it is on record whatever happens next. The
    // error's entry is compared by its beginning, because a stack trace follows the message.
    EXPECT_EQ(EntriesOf("LOGS").at(0), "[AD IMPRESSION] net 0.25 EUR");
    EXPECT_TRUE(EntriesOf("LOGS").at(1).starts_with("[Error] \tno line\n"));
}

TEST_F(AnalyticsTest, AttributionHearsOfPurchasesAndTellsWhereThePlayerCameFrom) {
    // Answers from within Start, before that call has returned. The service has to be ready for
    // its callback by then.
    struct Campaign : IAttribution {
        void Start(const Config& config) override { config.OnAttributionChanged({{"AdGroup", "cats"}}); }
        void TrackEvent(const Event&) override {}
        void TrackAdRevenue(const std::string&, const std::string&, const Money&) override {}
    };
    Run();
    AttributionService::TrackPurchase("gems", "T-1", 4.99, "EUR");
    // Both numbers arrive as text, "3" and "7", unlike the revenue of the purchase above.
    AttributionService::TrackRetentionNewDay(3, 7);
    AttributionService::Instance->Outside = std::make_unique<Campaign>();
    // Run is over by the time Outside is replaced, so Execute is called by hand to start the new
    // one. Its answer becomes a user property for both analytics services, with the key "AdGroup"
    // turned into "ad_group".
    AttributionService::Instance->Execute();
    EXPECT_THAT(
        Sent(),
        ElementsAre(
            R"([ATTRIBUTION] TrackEvent qz7k2m {"revenue":4.99,"currency":"EUR","product":"gems","transaction":"T-1","parameters":{"product_id":"gems"}})",
            R"([ATTRIBUTION] TrackEvent j5cb6y {"parameters":{"retention_day":"3","max_streak":"7"}})",
            R"([PRODUCT ANALYTICS] SetUserProperty {"ad_group":"cats"})", R"([ANALYTICS] SetUserProperty {"ad_group":"cats"})"));
}

TEST_F(AnalyticsTest, ValuesFromAfarTakeThePlaceOfTheDefaults) {
    using namespace RemoteConfig::RemoteConfigKeys;
    // Without a running service the answer is 0 and not the default of 900; defaults count only
    // once the service is there.
    EXPECT_EQ(AnalyticsRemoteConfigService::GetRCInt(InterstitialAdsDelay), 0);
    // The order matters, as a file written for one case stays for the next: the case without a
    // file must come first. In the third, "soon" is no number and leaves 900 in place, while the
    // text "false" does count as a bool. In the last the closing brace is missing, and the whole
    // file is passed over, even its readable 90.
    struct {
        const char* File;
        int Delay;
        bool IsCumulative;
    } const cases[] = {
        {nullptr, 900, true},
        {R"({"interstitial_ads_delay":90,"daily_top_up_cumulative":false})", 90, false},
        {R"({"interstitial_ads_delay":"soon","daily_top_up_cumulative":"false"})", 900, false},
        {R"({"interstitial_ads_delay":90)", 900, true},
    };
    for (const auto& [file, delay, isCumulative] : cases) {
        if (file) Files::Write(Folder / "remote-config.json", file);
        struct : Listener {
        } owner;
        int told = 0;
        // Asked before the service exists, this callback waits until the values are ready; the one
        // after Run is called at once. Together they make 2.
        AnalyticsRemoteConfigService::OnRemoteConfigReady(&owner, [&] { told++; });
        Run();
        AnalyticsRemoteConfigService::OnRemoteConfigReady(&owner, [&] { told++; });
        EXPECT_EQ(told, 2);
        EXPECT_EQ(AnalyticsRemoteConfigService::GetRCInt(InterstitialAdsDelay), delay);
        EXPECT_EQ(AnalyticsRemoteConfigService::GetRCBool(DailyTopUpCumulative), isCumulative);
        EXPECT_EQ(AnalyticsRemoteConfigService::GetRCString("unknown"), "");
        // Ends this round's services, so that the next Run reads the file anew and no callback
        // outlives its owner and counter.
        World::Clear();
    }
}

TEST_F(AnalyticsTest, WhatComesTooEarlyIsDropped) {
    EventLogsAdapter::LogEvent(QuestTags::QuestStart);
    // The services are started all the same, as Sent needs a log file to read. It then holds
    // nothing but the entries of the start.
    Run();
    EXPECT_THAT(Sent(), IsEmpty());
}
