#pragma once

#include "backend/json/JSON.h"
#include "engine/collections/OrderedMap.h"
#include "engine/collections/OrderedSet.h"
#include "engine/data/JsonValue.h"
#include "engine/values/DateTime.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Offers {

// What became of an offer that the player has seen.
struct OfferInfo {
    // When it last began. It has ended when it timed out or was bought, and not while it runs.
    std::optional<DateTime> LastActivationTime;
    std::optional<DateTime> LastDeactivationTime;
    int PurchasedCount = 0;
    int ShowCount = 0;
    // What the offer's conditions and its kind remember, each under a key of its own.
    OrderedMap<std::string, JsonValue> AdditionalData;

    // A new T where there is none, or something else.
    template <class T> T GetAdditionalData(std::string_view key) const {
        const JsonValue* data = AdditionalData.Find(key);
        return data ? QUELVOAPI::JSON::From<T>(ToJson(*data)) : T{};
    }

    static void Members(auto& type) {
        type.Field("lat", &OfferInfo::LastActivationTime)
            .Field("ldt", &OfferInfo::LastDeactivationTime)
            .Field("pc", &OfferInfo::PurchasedCount)
            .Field("sc", &OfferInfo::ShowCount)
            .Field("ad", &OfferInfo::AdditionalData);
    }
};

// All offers that the player has ever seen, and those that run now, by their IDs.
struct OffersData {
    OrderedSet<std::string> ActiveOffers;
    OrderedMap<std::string, OfferInfo> Infos;

    static void Members(auto& type) { type.Field("activeOffers", &OffersData::ActiveOffers).Field("data", &OffersData::Infos); }
};

// What offers of several elements remember in their additional data.

// The elements that were bought.
struct PurchasedElements {
    static constexpr const char* Key = "PurchasedElements";

    OrderedSet<std::string> Purchased;

    static void Members(auto& type) { type.Field("Purchased", &PurchasedElements::Purchased); }
};

// When each element of a chain was opened.
struct ChainDealsInfo {
    static constexpr const char* Key = "ChainDealsInfo";

    OrderedMap<std::string, DateTime> OpenedElements;

    static void Members(auto& type) { type.Field("oe", &ChainDealsInfo::OpenedElements); }
};

}
