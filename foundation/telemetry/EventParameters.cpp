/*
 * Turns event parameters into JSON, and a single value into the text for the log.
 */
#include "foundation/telemetry/EventParameters.h"

#include "engine/data/JsonWriter.h"

namespace Wirecat {

// Keeps the order of the list and doesn't look for names that come twice.
void EventParameters::WriteJson(JsonWriter& writer) const {
    writer.BeginObject();
    for (const EventParameter& parameter : *this) {
        writer.Key(parameter.Name);
        std::visit([&](const auto& value) { writer.Write(value); }, parameter.Value);
    }
    writer.EndObject();
}

// Texts come without quotes and truths as "True" or "False"; the rest is compact JSON.
std::string EventParameter::ToText() const {
    if (const auto* text = std::get_if<std::string>(&Value)) return *text;
    if (const auto* truth = std::get_if<bool>(&Value)) return *truth ? "True" : "False";
    JsonWriter writer(JsonLayout::Compact, LogJsonError);
    std::visit([&](const auto& value) { writer.Write(value); }, Value);
    return writer.Take();
}

}
