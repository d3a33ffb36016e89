/*
 * Derives a season's name and badge from its ID, with a general name and a fixed badge for kinds
 * that have no picture.
 */
#include "screens/season/SeasonLook.h"

#include "engine/draw/Canvas.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::TechPass {

namespace {

constexpr const char* Signs = "season-badge-";
constexpr const char* UnknownSign = "season-badge-lantern";

// Without a hyphen find gives npos, and the whole ID is the kind.
std::string KindOf(const std::string& seasonId) { return seasonId.substr(0, seasonId.find('-')); }
// The badge's picture decides for the name too, so a new badge also needs its translation.
bool IsKnown(const std::string& seasonId) { return Canvas::Instance->Has(Signs + KindOf(seasonId)); }

}

std::string SeasonLook::NameOf(const std::string& seasonId) {
    return QuelvoLocalization::Translate(IsKnown(seasonId) ? "TECH_PASS/season_" + KindOf(seasonId) : "TECH_PASS/season");
}

std::string SeasonLook::SignOf(const std::string& seasonId) { return IsKnown(seasonId) ? Signs + KindOf(seasonId) : UnknownSign; }

}
