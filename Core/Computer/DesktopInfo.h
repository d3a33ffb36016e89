/*
 * Keeps the wallpaper in use and the set of those bought, and raises an event only when one of
 * them really changes. The two are independent: SetWallpaper doesn't look at what was bought.
 */
#pragma once

#include "engine/collections/OrderedSet.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::ComputerSystem::Software {

// What a computer's desktop looks like. Wallpapers are known by their IDs.
class DesktopInfo {
public:
    Event<const std::string&> OnWallpaperChanged;
    Event<const std::string&> OnWallpaperBought;

    // Empty for none.
    const std::string& Wallpaper() const { return _wallpaper; }
    void SetWallpaper(const std::string& wallpaper) {
        if (wallpaper == _wallpaper) return;
        // Stored before the event, so that a handler that asks for Wallpaper() gets the new one.
        _wallpaper = wallpaper;
        OnWallpaperChanged(wallpaper);
    }

    bool IsWallpaperBought(std::string_view wallpaper) const { return _boughtWallpapers.Contains(wallpaper); }
    void BuyWallpaper(const std::string& wallpaper) {
        // Add says false for one that is there already, so buying it again raises nothing.
        if (_boughtWallpapers.Add(wallpaper)) OnWallpaperBought(wallpaper);
    }

    // Raises no event.
    void Clear() {
        _wallpaper.clear();
        _boughtWallpapers.Clear();
    }

    static void Members(auto& type) {
        type.Field("wallpaper", &DesktopInfo::_wallpaper).Field("boughtWallpapers", &DesktopInfo::_boughtWallpapers);
    }

private:
    std::string _wallpaper;
    OrderedSet<std::string> _boughtWallpapers;
};

}
