/*
 * Declares the wallpaper shop and the element that shows one wallpaper in it. The same element
 * serves as a small tile and as the large preview, and it refreshes its own price and check mark
 * when the desktop's data changes. The shop holds the wallpaper under view and decides which keys
 * fit it. Both point to entries of the database and don't own them.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/catalogue/CurrencyTransactionView.h"
#include "screens/desktop/BaseApp.h"
#include "screens/desktop/OSDatabase.h"
#include "screens/desktop/StreamVideo.h"

namespace Wirecat {

// One of the pictures: what it costs, or that it hangs already.
class WallpaperElement : public Component {
public:
    // May be called again with another wallpaper, as the preview does.
    void SetWallpaper(const OSDatabase::WPaper& wallpaper);

    static void Members(auto& type) {
        type.Field("wallpaperImage", &WallpaperElement::wallpaperImage)
            .Field("wallpaperVideo", &WallpaperElement::wallpaperVideo)
            .Field("_price", &WallpaperElement::_price)
            .Field("_checkMark", &WallpaperElement::_checkMark);
    }

private:
    // Needs a wallpaper, so SetWallpaper stores one before it calls this or listens for changes.
    void SetCheckMarkActive();

    const OSDatabase::WPaper* _wallpaper = nullptr;
    Ref<Image> wallpaperImage;
    Ref<StreamVideo> wallpaperVideo;
    Ref<CurrencyTransactionView> _price;
    Ref<GameObject> _checkMark;
};

// Sells pictures for the desktop, some of which move, and hangs them up. Each is looked at from near first.
class Wallpapers : public BaseApp {
public:
    static void Members(auto& type) {
        type.Field("_tabs", &Wallpapers::_tabs)
            .Field("_tiles", &Wallpapers::_tiles)
            .Field("_wallpaperOverview", &Wallpapers::_wallpaperOverview)
            .Field("_preview", &Wallpapers::_preview)
            .Field("buyButton", &Wallpapers::buyButton)
            .Field("_cost", &Wallpapers::_cost)
            .Field("selectButton", &Wallpapers::selectButton)
            .Field("_selected", &Wallpapers::_selected);
    }

protected:
    void OnOpen() override;

private:
    void ShowGallery(bool isAnimated);
    void SetWallPaper(const OSDatabase::WPaper& wallpaper);
    void UpdateKeys() const;
    void Buy() const;
    void Select() const;

    Ref<GameObject> _tabs, _tiles, _wallpaperOverview, _selected;
    Ref<WallpaperElement> _preview;
    Ref<Button> buyButton, selectButton;
    Ref<CurrencyTransactionView> _cost;
    // Null until a tile is pressed. UpdateKeys, Buy and Select read it without asking, so they may
    // only run after SetWallPaper.
    const OSDatabase::WPaper* _currentWPInfo = nullptr;
};

}
