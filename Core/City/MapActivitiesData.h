#pragma once

#include "engine/collections/OrderedSet.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// Where the player has been in the city and which news they have bought there, by their IDs.
struct MapActivitiesData {
    OrderedSet<std::string> VisitedPlaces;
    OrderedSet<std::string> BoughtNews;

    static void Members(auto& type) {
        type.Field("places", &MapActivitiesData::VisitedPlaces).Field("news", &MapActivitiesData::BoughtNews);
    }
};

}
