#pragma once

#include "foundation/Names.h"

namespace Wirecat::Core::City {

// The places of the city that have a story to tell. The player's record knows those that they have visited by these names.
enum class LoreNotes {
    School,
    SchoolGrafity,
    MadGrill,
    ZigZag,
    MewAndBrew,
    RamenRestaurant,
    BurritoGong,
    GlitchWood,
    MadAndResidence,
    GlitchWoodTraditions,
    QuelvardStatue,
    LostInAgesAntenna,
    Wardobe,
    Purrtagram,
    LLamaCafe,
    GasStation,
    Motel,
    // Where a place is asked for: any of them will do.
    Any
};

// "CITY_ACTIVITIES/mew_and_brew", to which "_header" and "_text" are added.
std::string TranslationKeyOf(LoreNotes note);

}
