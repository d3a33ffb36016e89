/*
 * Spreads each event over the session log and the outside services, in the form that each of them
 * takes. Most methods write the log entry first, then call product analytics, then the remote
 * config service, which also carries analytics events. The attribution service hears only of ad
 * revenue and the end of the tutorial. The adapter has no state, and whether a service is ready is
 * left to that service, except for ad revenue.
 */
#include "foundation/telemetry/EventLogsAdapter.h"

#include "foundation/telemetry/AnalyticsRemoteConfigService.h"
#include "foundation/telemetry/AttributionService.h"
#include "foundation/telemetry/ProductAnalyticsService.h"
#include "foundation/telemetry/ThreadedLogger.h"

namespace Wirecat {

namespace {

// Each number without a case of its own, so each step from 1 on, shares "tutorial_step".
std::string_view TutorialEvent(int step) {
    switch (step) {
    case EventLogsAdapter::TutorialFinish:
        return "tutorial_finish";
    case EventLogsAdapter::TutorialStart:
        return "tutorial_start";
    case EventLogsAdapter::TutorialSkip:
        return "tutorial_skip";
    default:
        return "tutorial_step";
    }
}

// True for parameters within parameters, single or as a list. LogEvent keeps these from product
// analytics.
bool HoldsOthers(const EventParameter& pair) {
    return std::holds_alternative<EventParameters>(pair.Value) || std::holds_alternative<std::vector<EventParameters>>(pair.Value);
}

// Goes to one service only; product analytics is told of money by calls of its own, which the
// callers make first.
void LogCurrencyChange(const std::string& currency, float sum, const std::string& source, const std::string& args) {
    AnalyticsRemoteConfigService::LogEvent(std::string(CurrencyTags::CurrencyChange.Name),
                                           {{"currency", currency}, {"sum", sum}, {"source", source}, {"args", args}});
}

}

// Builds three forms in one pass. Of a level 5, a truth and a list of parameters, the log shows
// all three, product analytics gets the level and the truth, and the analytics service gets all
// three with the truth as the text "True" or "False".
void EventLogsAdapter::LogEvent(EventTag tag, const EventParameters& pairs) {
    const std::string name(tag.Name);
    std::string text = name;
    EventParameters product, analytics;
    for (const EventParameter& pair : pairs) {
        text += "\n" + pair.Name + " -> " + pair.ToText();
        if (!HoldsOthers(pair)) product.push_back(pair);
        // It knows no truth, only the word for it.
        analytics.push_back(std::holds_alternative<bool>(pair.Value) ? EventParameter(pair.Name, pair.ToText()) : pair);
    }
    ThreadedLogger::AddLogToFile("EVENT", text);
    ProductAnalyticsService::LogEvent(name, product);
    AnalyticsRemoteConfigService::LogEvent(name, analytics);
}

// The value becomes a text once, so the log and both services show the same.
void EventLogsAdapter::SetUserProperty(PropertyTag tag, const FormatValue& value) {
    const std::string name(tag.Name), text = value.ToText();
    ThreadedLogger::AddLogToFile("PROPERTY", name + " : " + text);
    ProductAnalyticsService::SetUserProperty(name, text);
    AnalyticsRemoteConfigService::SetUserProperty(name, text);
}

void EventLogsAdapter::LogVirtualCurrencySpent(const std::string& currency, float amount, const std::string& source,
                                               const PaymentInfo& paymentInfo) {
    ProductAnalyticsService::LogVirtualCurrencyPayment(currency, amount, paymentInfo);
    // Spending is a negative sum: an amount of 30 is sent as -30. Two pieces of a purchase "gpu"
    // give the args "gpu_x2".
    LogCurrencyChange(currency, -amount, source, Format("{0}_x{1}", paymentInfo.PurchaseId, paymentInfo.Amount));
}

// The sum stays positive here. Whether it was earned or bought is told to product analytics only.
void EventLogsAdapter::LogCurrencyAccrual(const std::string& currency, float amount, bool earned, const std::string& source,
                                          const std::string& args) {
    using Type = IProductAnalytics::AccrualType;
    ProductAnalyticsService::LogCurrencyAccrual(currency, amount, source, earned ? Type::Earned : Type::Bought);
    LogCurrencyChange(currency, amount, source, args);
}

void EventLogsAdapter::LogTutorial(int tutorialStep, const std::string& stepName) {
    const std::string name(TutorialEvent(tutorialStep));
    ThreadedLogger::AddLogToFile("TUTORIAL", Format("{0} {1} {2}", tutorialStep, name, stepName));
    ProductAnalyticsService::LogTutorial(tutorialStep);
    EventParameters parameters;
    // Start, skip and finish are known by their event names. The numbered steps share one name, so
    // the number must go along: step 4 is "tutorial_step" with a step_index of 4.
    if (tutorialStep > 0) parameters = {{"step_name", tutorialStep}, {"step_index", tutorialStep}};
    AnalyticsRemoteConfigService::LogEvent(name, parameters);
    // No event is sent by this; it only leaves a log entry if the attribution service isn't
    // running.
    if (tutorialStep == TutorialFinish) AttributionService::TrackTutorialFinish();
}

// The log gets the name alone; the parameters go to product analytics.
void EventLogsAdapter::LogProgressionEventStart(const std::string& eventName,
                                                const std::optional<IProductAnalytics::ProgressionStart>& eventParams) {
    ThreadedLogger::AddLogToFile("PROGRESSION", eventName);
    ProductAnalyticsService::LogProgressionStart(eventName, eventParams);
}

// The log entry has the same form as that of a start, so only the order tells them apart.
void EventLogsAdapter::LogProgressionEventEnd(const std::string& eventName) {
    ThreadedLogger::AddLogToFile("PROGRESSION", eventName);
    ProductAnalyticsService::LogProgressionEnd(eventName);
}

void EventLogsAdapter::LogAdImpression(const std::string& source, const std::string& adNetwork, double revenue,
                                       const std::string& revenueCurrency, const std::string& placement, const std::string& unit) {
    ThreadedLogger::AddLogToFile("AD IMPRESSION", Format("{0} {1} {2}", adNetwork, revenue, revenueCurrency));
    // Each service has a guard of its own, so that an exception from one doesn't keep the revenue
    // from the next.
    ThreadedLogger::ActionViaTryCatch([&] { ProductAnalyticsService::LogImpression(adNetwork, revenue, placement, unit); });
    ThreadedLogger::ActionViaTryCatch([&] { AttributionService::TrackAdRevenue(source, adNetwork, revenue, revenueCurrency); });
    ThreadedLogger::ActionViaTryCatch([&] {
        // Straight to the service, which need not be ready for this.
        const auto analytics = AnalyticsRemoteConfigService::Instance;
        // Outside is empty until Start has made it, unless one was given before, so the instance
        // alone isn't enough.
        if (!analytics || !analytics->Outside) return;
        analytics->Outside->LogEvent("ad_revenue", {{"source", source},
                                                    {"aNetwork", adNetwork},
                                                    {"revenue", revenue},
                                                    {"revenueCurrency", revenueCurrency},
                                                    {"placement", placement},
                                                    {"unit", unit}});
    });
}

}
