#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/desktop/BaseApp.h"

namespace Wirecat {

// Sells pictures for the desktop, and hangs them up.
class Wallpapers : public BaseApp {
public:
    static void Members(auto& type) { type.Field("_tiles", &Wallpapers::_tiles); }

protected:
    void OnOpen() override;

private:
    Ref<GameObject> _tiles;
};

// One of the pictures: what it costs, or that it hangs already.
class WallpaperElement : public Component {
public:
    // The ID is the name of its picture.
    void SetWallpaper(const std::string& id, int price);

    static void Members(auto& type) {
        type.Field("wallpaperImage", &WallpaperElement::wallpaperImage)
            .Field("currencyText", &WallpaperElement::currencyText)
            .Field("_priceTag", &WallpaperElement::_priceTag)
            .Field("_checkMark", &WallpaperElement::_checkMark);
    }

private:
    void SetCheckMarkActive();
    void Choose();

    std::string _id;
    int _price = 0;
    Ref<Image> wallpaperImage;
    Ref<Label> currencyText;
    Ref<GameObject> _priceTag, _checkMark;
};

}
