/*
 * Reads the limits that offers are defined with, and works out from the player's record how long
 * an offer still runs or rests. Times are measured from the stored start or end, so they go on
 * while the game is closed.
 */
#include "Core/Offers/Offers.h"

#include "Core/User/User.h"
#include "engine/data/JsonException.h"
#include "engine/values/Guid.h"
#include "engine/values/Number.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::Offers {

void Repetitions::WriteJson(JsonWriter& writer) const { writer.Write(_limit); }

void Repetitions::ReadJson(const JsonView& json) {
    const JsonView number = json.Kind() == JsonKind::Object ? json.Find("limit") : json;
    if (!number) throw JsonException("Repetitions: expected object with field 'limit'.");
    // Null keeps the limit that was there, which is 1 in a new object.
    if (number.IsNull()) return;
    const bool isWritten = number.Kind() == JsonKind::Number || number.Kind() == JsonKind::Text;
    const auto limit = isWritten ? Number::Parse<int>(Text::Trim(number.Text())) : std::nullopt;
    if (limit)
        _limit = *limit;
    else if (json.Kind() == JsonKind::Object)
        throw JsonException("Repetitions: 'limit' must be int/string, got " + NameOf(number.Kind()) + ".");
    else if (json.Kind() == JsonKind::Text)
        throw JsonException("Repetitions: expected integer string, got '" + std::string(json.Text()) + "'.");
    else
        throw JsonException("Repetitions: unexpected token " + NameOf(json.Kind()) + ".");
}

std::optional<TimeSpan> ShowPolicy::GetTimeToShow(const DateTime& now, const OfferInfo& info) const {
    if (!Limit.Allow(info.ShowCount) || !info.LastDeactivationTime) return std::nullopt;
    // With a cooldown of 10 minutes, an offer that ended 4 minutes ago waits 6 more. After 15
    // minutes the difference is negative and becomes zero, which means that it may begin now.
    return std::max(TimeSpan::Zero, Cooldown.Value() - (now - *info.LastDeactivationTime));
}

std::string NewOfferId() { return Guid::New().Dashed(); }

SerializableTimeSpan Offer::GetTimeLeft(const DateTime& now, const UserSystem::User& user) const {
    // Without an end there is nothing to subtract, so the record isn't needed and nothing is
    // thrown.
    if (!Duration.IsFinite()) return Duration;
    const OfferInfo* info = user.OffersData->Infos.Find(Id);
    if (!info || !info->LastActivationTime) throw Exception("Key not found");
    return std::max(TimeSpan::Zero, Duration.Value() - (now - *info->LastActivationTime));
}

}
