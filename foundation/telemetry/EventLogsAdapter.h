#pragma once

#include "engine/values/Format.h"
#include "foundation/telemetry/AnalyticsTags.h"
#include "foundation/telemetry/IProductAnalytics.h"

namespace Wirecat {

// The one way by which all events and user properties leave the game's code: into the session log, and on to each of the
// outside services that wants to know of them.
//
//     EventLogsAdapter::LogEvent(QuestTags::QuestStart, {{"id", quest.Id}, {"level", 5}});
class EventLogsAdapter {
public:
    static void LogEvent(EventTag tag, const EventParameters& pairs = {});
    static void SetUserProperty(PropertyTag tag, const FormatValue& value);

    // The changes of the player's money. They don't stand in the session log.
    static void LogVirtualCurrencySpent(const std::string& currency, float amount, const std::string& source,
                                        const PaymentInfo& paymentInfo);
    static void LogCurrencyAccrual(const std::string& currency, float amount, bool earned, const std::string& source,
                                   const std::string& args);

    // A step from 1 on, or one of those below.
    static void LogTutorial(int tutorialStep, const std::string& stepName = {});
    static constexpr int TutorialSkip = 0, TutorialStart = -1, TutorialFinish = -2;

    static void LogProgressionEventStart(const std::string& eventName,
                                         const std::optional<IProductAnalytics::ProgressionStart>& eventParams = {});
    static void LogProgressionEventEnd(const std::string& eventName);

    // Each service hears of it, even if another one fails.
    static void LogAdImpression(const std::string& source, const std::string& adNetwork, double revenue, const std::string& revenueCurrency,
                                const std::string& placement, const std::string& unit);
};

}
