/*
 * Keeps patterns with their callbacks in one static list, and calls and removes those that a
 * logged event meets. A pattern's text is taken apart once, when somebody subscribes; Log builds
 * the event in the same type, so that the two can be compared parameter by parameter. Only the
 * pattern's operators count in that comparison, those of the event are not looked at.
 */
#include "foundation/services/EventService.h"

#include "engine/values/Log.h"
#include "engine/values/Number.h"
#include "engine/values/Text.h"

namespace Wirecat {

namespace {

using Operator = EventService::EventDataParameterOperator;

// In the order in which they are looked for: ">" also stands in ">=".
constexpr std::pair<std::string_view, Operator> Signs[] = {{"<=", Operator::ELower}, {">=", Operator::EHigher},   {">", Operator::Higher},
                                                           {"<", Operator::Lower},   {"!=", Operator::NotEquals}, {"=", Operator::Equals}};

// Trimmed first, so that blanks around the number in a condition do no harm.
float NumberIn(const std::string& text) { return Number::Parse<float>(Text::Trim(text)).value_or(0); }

}

// "level>=5" has no "<=", and is then split at ">=" into "level" and "5". Were "=" looked for
// first, the key would be "level>" and would not match a parameter called "level".
EventService::EventDataParameter EventService::EventDataParameter::Parse(std::string_view text) {
    for (const auto& [sign, meaning] : Signs) {
        const std::vector<std::string> sides = Text::Split(text, sign);
        if (sides.size() > 1) return {sides[0], sides[1], meaning};
    }
    return {};
}

// Equality compares the texts, so "5" and "5.0" differ, while the other four operators compare
// numbers: "level>=5" is met by "7" because 7 >= 5.
bool EventService::EventDataParameter::IsSuitableFor(const EventDataParameter& eventParameter) const {
    if (Key != eventParameter.Key) return false;
    const float wanted = NumberIn(Value), given = NumberIn(eventParameter.Value);
    switch (Operator) {
    case EventDataParameterOperator::NotEquals:
        return eventParameter.Value != Value;
    case EventDataParameterOperator::Equals:
        return eventParameter.Value == Value;
    case EventDataParameterOperator::Higher:
        return given > wanted;
    case EventDataParameterOperator::Lower:
        return given < wanted;
    case EventDataParameterOperator::EHigher:
        return given >= wanted;
    case EventDataParameterOperator::ELower:
        return given <= wanted;
    }
    return false;
}

std::string EventService::EventDataParameter::ToString() const {
    // Signs has an entry for each operator, so the search finds one; a new operator needs its sign
    // there too.
    const auto* sign = std::ranges::find(Signs, Operator, &std::pair<std::string_view, EventDataParameterOperator>::second);
    return Key + std::string(sign->first) + Value;
}

EventService::EventData EventService::EventData::Parse(std::string_view raw) {
    const std::size_t bracket = raw.find('[');
    // Without a bracket the position is npos, and the whole text becomes the name.
    EventData event{std::string(raw.substr(0, bracket))};
    if (bracket == raw.npos) return event;
    // Ends at the next bracket of either kind, or at the end of the text if the closing one is
    // missing.
    const std::string_view behind = raw.substr(bracket + 1), conditions = behind.substr(0, behind.find_first_of("[]"));
    // "reach[]" asks for no more than "reach" does.
    if (conditions.empty()) return event;
    for (const std::string& condition : Text::Split(conditions, ",")) event.Parameters.push_back(EventDataParameter::Parse(condition));
    return event;
}

// Each condition needs one parameter that meets it, whatever their order. A pattern without
// conditions is met by every event of its name.
bool EventService::EventData::IsSuitableFor(const EventData& event) const {
    return EventName == event.EventName && std::ranges::all_of(Parameters, [&](const EventDataParameter& condition) {
               return std::ranges::any_of(event.Parameters, [&](const auto& parameter) { return condition.IsSuitableFor(parameter); });
           });
}

std::string EventService::EventData::ToString() const {
    std::vector<EventDataParameter> sorted = Parameters;
    // Sorts a copy, so the event keeps its own order; parameters with the same key stay as they
    // were to each other.
    std::ranges::stable_sort(sorted, {}, &EventDataParameter::Key);
    std::vector<std::string> texts;
    for (const EventDataParameter& parameter : sorted) texts.push_back(parameter.ToString());
    return texts.empty() ? EventName : EventName + "[" + Text::Join(texts, ",") + "]";
}

void EventService::SubscribeEvent(std::string_view rawEvent, Callback callback) {
    _subscriptions.emplace_back(EventData::Parse(rawEvent), std::move(callback));
}

void EventService::Log(std::string name, const EventParameters& parameters) {
    EventData event{std::move(name)};
    for (const EventParameter& parameter : parameters) event.Parameters.push_back({parameter.Name, parameter.ToText()});

    // Taken off before anybody is called, so that they can wait anew.
    const auto isWaiting = [&](const auto& subscription) { return !subscription.first.IsSuitableFor(event); };
    // Those to be called move to the end. Both groups keep their order, so callbacks run in the
    // order of subscription.
    const auto called = std::ranges::stable_partition(_subscriptions, isWaiting);
    // Moved into a list of their own, because a callback that subscribes again adds to
    // _subscriptions while this loop runs.
    const std::vector<std::pair<EventData, Callback>> subscriptions(std::make_move_iterator(called.begin()),
                                                                    std::make_move_iterator(called.end()));
    _subscriptions.erase(called.begin(), called.end());
    for (const auto& [pattern, callback] : subscriptions) {
        try {
            callback(event);
        } catch (...) { Engine::Log::Exception("Event subscription error", std::current_exception()); }
    }
}

}
