/*
 * Holds the looks of systems, games and wallpapers in tables built on first use, and finds them by
 * ID. What is returned by reference or pointer from those tables lasts as long as the program; a
 * pointer into Apps lasts only until that list changes.
 */
#include "screens/desktop/OSDatabase.h"

#include "Core/Software/SoftwareDb.h"
#include "engine/values/Exception.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

const OSDatabase::OS& OSDatabase::GetOS(std::string_view id) {
    // Each wallpaper named here is also an ID in Wallpapers(), so that it can be found there.
    static const std::vector<OS> systems{
        {"OS-000", "moth", "os-lamp", {0x2A, 0x1A, 0x48}, {0xFF, 0xE9, 0xC4}},
        {"OS-001", "koi", "os-pond", {0xF2, 0x55, 0x2E}, {0xFF, 0xF9, 0xEF}},
        {"OS-002", "pigeon", "wallpaper", {0xFF, 0xF1, 0xE0}, {0x2E, 0x2A, 0x66}},
    };
    const auto found = std::ranges::find(systems, id, &OS::ID);
    if (found == systems.end()) throw ArgumentException("Nobody has drawn the system " + std::string(id));
    return *found;
}

const OSDatabase::App* OSDatabase::FindApp(std::string_view id) {
    // Shared by all games, so its ID is empty: the caller has to keep the game's own.
    static const App game{"", "play", {0x8F, 0xB8, 0xFF}, "GameView"};
    if (IsGame(id)) return &game;
    const auto found = std::ranges::find(Apps, id, &App::ID);
    return found == Apps.end() ? nullptr : &*found;
}

// Games carry their name in the catalogue; anything else is looked up as a translation.
std::string OSDatabase::GetName(std::string_view appId) {
    if (const auto game = Core::Databases::SoftwareDb::Instance->Games[appId]) return game->Model;
    return QuelvoLocalization::Translate("PR_DESCRIPTION/" + std::string(appId) + "_name");
}

std::string OSDatabase::GetCover(std::string_view gameId) { return "cover-" + GetClip(gameId); }

// An unknown game throws, so a new one needs an entry here. GM-002 gives "bakery", and GetCover
// makes "cover-bakery" of it.
std::string OSDatabase::GetClip(std::string_view gameId) {
    static const std::map<std::string_view, std::string> clips{{"GM-001", "hairpin"},  {"GM-002", "bakery"}, {"GM-003", "kraken"},
                                                               {"GM-004", "turnip"},   {"GM-005", "tram"},   {"GM-006", "courier"},
                                                               {"GM-007", "teaspoon"}, {"GM-008", "grumpf"}, {"GM-009", "lantern"},
                                                               {"GM-010", "geese"},    {"GM-011", "rain"},   {"GM-012", "opera"}};
    return std::string(clips.at(gameId));
}

const std::vector<OSDatabase::WPaper>& OSDatabase::Wallpapers() {
    using enum Core::UserSystem::CurrencyType;
    // The rows for HARD are the animated ones: their ID names a clip, not a picture.
    static const std::vector<WPaper> wallpapers{
        {"wallpaper", SOFT, 0},   {"os-pond", SOFT, 100},    {"os-lamp", SOFT, 100},     {"os-roofs", SOFT, 100},
        {"desk-room", SOFT, 150}, {"login-wall", SOFT, 200}, {"arcade-hall", SOFT, 250}, {"city-night", SOFT, 300},
        {"pond", HARD, 4, true},  {"lamp", HARD, 4, true},   {"roofs", HARD, 5, true},   {"tram", HARD, 6, true},
    };
    return wallpapers;
}

const OSDatabase::WPaper* OSDatabase::FindWallpaper(std::string_view id) {
    const auto found = std::ranges::find(Wallpapers(), id, &WPaper::ID);
    return found == Wallpapers().end() ? nullptr : &*found;
}

}
