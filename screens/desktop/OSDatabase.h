#pragma once

#include "Core/Wallet/CurrencyTransaction.h"
#include "engine/values/Geometry.h"
#include "foundation/Names.h"

namespace Wirecat {

// What the simulated computer's software looks like on its screen. All else stands in the software catalogue, under the same IDs.
struct OSDatabase {
    struct OS {
        std::string_view ID;
        // The animal that it is named after: "os-" and this is its picture.
        std::string_view Creature;
        // It stays until the player chooses another one.
        std::string_view Wallpaper;
        Color Plate;
        Color Ink;
    };
    struct App {
        std::string_view ID;
        std::string_view Icon;
        Color Face;
        // The name of its window's layout.
        std::string Panel;
    };

    struct WPaper {
        // The name of its picture, or of its clip.
        std::string_view ID;
        Core::UserSystem::CurrencyType Currency;
        int Price;
        bool IsAnimated = false;
    };

    // In the order in which they lie on the desktop. RegisterTypes.cpp lists them.
    static inline std::vector<App> Apps;
    // Throws for a system that nobody has drawn.
    static const OS& GetOS(std::string_view id);
    // All games have the same window. Null for what has none.
    static const App* FindApp(std::string_view id);
    static std::string GetName(std::string_view appId);
    static bool IsGame(std::string_view appId) { return appId.starts_with("GM"); }
    // The picture on a game's box.
    static std::string GetCover(std::string_view gameId);
    // What one sees of it while it is played.
    static std::string GetClip(std::string_view gameId);
    static const std::vector<WPaper>& Wallpapers();
    // Null for one that isn't sold.
    static const WPaper* FindWallpaper(std::string_view id);
};

}
