#pragma once

#include "backend/service/SingletonService.h"
#include "foundation/telemetry/EventParameters.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Calls back, once, whoever waits for something to be logged. They say what in a text: the event's name and, in brackets,
// conditions on its parameters:
//
//     EventService::SubscribeEvent("reach[level>=5,room=Attic]", [](const EventService::EventData& event) { … });
//     EventService::Log("reach", {{"level", 7}, {"room", "Attic"}});
class EventService : public QUELVOAPI::Service::SingletonService<EventService, CBehaviour> {
public:
    enum class EventDataParameterOperator { NotEquals, Equals, Higher, Lower, EHigher, ELower };

    // A parameter of an event, or a condition on one.
    struct EventDataParameter {
        std::string Key;
        std::string Value;
        EventDataParameterOperator Operator = EventDataParameterOperator::Equals;

        // What has no operator has no key either, so that nothing meets it.
        static EventDataParameter Parse(std::string_view text);
        // Whether that parameter of an event meets this condition. What is no number counts as 0 where numbers are compared.
        bool IsSuitableFor(const EventDataParameter& eventParameter) const;
        std::string ToString() const;
        bool operator==(const EventDataParameter&) const = default;
    };

    struct EventData {
        std::string EventName;
        std::vector<EventDataParameter> Parameters = {};

        static EventData Parse(std::string_view raw);
        // Whether that event is one that this pattern waits for. It may tell more than is asked for.
        bool IsSuitableFor(const EventData& event) const;
        // As it is read, with the parameters in the order of their keys.
        std::string ToString() const;
    };
    using Callback = std::function<void(const EventData& event)>;

    // Forgets who waited.
    void Execute() override { _subscriptions.clear(); }

    static void SubscribeEvent(std::string_view rawEvent, Callback callback);
    // Nobody is kept from hearing of it by an error of another.
    static void Log(std::string name, const EventParameters& parameters = {});

private:
    static inline std::vector<std::pair<EventData, Callback>> _subscriptions;
};

}
