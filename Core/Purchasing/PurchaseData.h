#pragma once

#include "engine/collections/OrderedMap.h"
#include "engine/data/JsonValue.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// What the things in the store remember of this player, such as how often they were bought, under their IDs. Each knows the
// form of its own.
struct IAPData {
    OrderedMap<std::string, JsonValue> LogicData;

    static void Members(auto& type) { type.Field("logicData", &IAPData::LogicData); }
};

// What was bought for good. It isn't saved here: the store tells it anew at each start.
struct NonConsumablePurchases {
    bool RemoveAds = false;

    static void Members(auto&) {}
};

}
