#pragma once

#include "engine/collections/OrderedMap.h"
#include "engine/data/JsonValue.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// On what the game is played, as of the latest start.
struct ServiceData {
    std::string Country;
    std::string Platform;
    // What kind of machine it is.
    std::string Device;
    // The game's, now and at the first start.
    std::string Version;
    std::string FirstVersion;
    bool IsCheater = false;
    OrderedMap<std::string, JsonValue> IPData;
    // The player's IDs elsewhere, under these names. Whoever reports a problem sends them along.
    OrderedMap<std::string, std::string> Connections;
    static constexpr std::string_view GooglePlay = "GPG", Quelvo = "QuelvoId", GameCenter = "GamecenterId";

    // Empty when there is none.
    std::string ConnectionId(std::string_view name) const {
        const std::string* id = Connections.Find(name);
        return id ? *id : "";
    }
    void SetConnectionId(std::string_view name, const std::string& id) { Connections[std::string(name)] = id; }

    static void Members(auto& type) {
        type.Field("country", &ServiceData::Country)
            .Field("platform", &ServiceData::Platform)
            .Field("device", &ServiceData::Device)
            .Field("version", &ServiceData::Version)
            .Field("firstVersion", &ServiceData::FirstVersion)
            .Field("isCheater", &ServiceData::IsCheater)
            .Field("ipData", &ServiceData::IPData)
            .Field("connections", &ServiceData::Connections);
    }
};

}
