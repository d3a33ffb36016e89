/*
 * Shows the wallpapers in two galleries, still and moving, and lets the player buy one and hang it
 * up. A press on a tile opens the overview, which remembers the wallpaper for the keys to work on.
 * Buying goes through a question and the wallet before the wallpaper is entered in the desktop's
 * data; selecting writes there too. What is owned or hanging is always worked out anew from that
 * data and the installed system, so the keys are updated after each change.
 */
#include "screens/desktop/Wallpapers.h"

#include "engine/scene/Layout.h"
#include "engine/ui/LayoutGroup.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "screens/desktop/AskToBuy.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

using Core::UserSystem::CurrencyTransaction;

namespace {

constexpr int PreviewFrames = 24;
constexpr Vec2 SmallTile{284, 176}, LargeTile{431, 264};

CurrencyTransaction PriceOf(const OSDatabase::WPaper& wallpaper) { return {wallpaper.Currency, static_cast<float>(wallpaper.Price)}; }
// Asked for at each use, so that it is the desktop of the software in use at that moment.
Core::ComputerSystem::Software::DesktopInfo& Desktop() { return MonitorController::Instance->SoftwareInfo().Desktop; }
// It came with the system.
bool IsOwn(const OSDatabase::WPaper& wallpaper) {
    return OSDatabase::GetOS(MonitorController::Instance->SoftwareInfo().SoftwareID).Wallpaper == wallpaper.ID;
}
// Three ways to own one: it is free, it belongs to the installed system, or it was bought. The
// second depends on the system that is installed now.
bool IsOwned(const OSDatabase::WPaper& wallpaper) {
    return wallpaper.Price == 0 || IsOwn(wallpaper) || Desktop().IsWallpaperBought(wallpaper.ID);
}
// Until the player hangs up another one it is the system's own.
bool IsHanging(const OSDatabase::WPaper& wallpaper) {
    const std::string& chosen = Desktop().Wallpaper();
    // An empty choice means that nothing was chosen yet, so the picture of the system counts as
    // hanging.
    return chosen.empty() ? IsOwn(wallpaper) : chosen == wallpaper.ID;
}

}

void WallpaperElement::SetWallpaper(const OSDatabase::WPaper& wallpaper) {
    // Stores the new wallpaper and learns whether there was one before. Only the address is kept,
    // so the entry has to outlive this element.
    const bool isFirst = !std::exchange(_wallpaper, &wallpaper);
    const std::string id(wallpaper.ID);
    wallpaperImage->Object()->SetActive(!wallpaper.IsAnimated);
    // The overview uses one element for many wallpapers. The empty clip clears away a moving one
    // shown before.
    wallpaperVideo->SetClip(wallpaper.IsAnimated ? id : "");
    if (wallpaper.IsAnimated) {
        wallpaperVideo->Play(PreviewFrames);
    } else {
        wallpaperImage->SetSprite(id);
        wallpaperImage->UseNativeSize();
    }
    _price->Init(PriceOf(wallpaper));
    // Listeners are added just the first time, or each further wallpaper in the same element would
    // add them again.
    if (isFirst) {
        Desktop().OnWallpaperBought.Add(this, &WallpaperElement::SetCheckMarkActive);
        Desktop().OnWallpaperChanged.Add(this, &WallpaperElement::SetCheckMarkActive);
    }
    SetCheckMarkActive();
}

void WallpaperElement::SetCheckMarkActive() {
    _price->Object()->SetActive(!IsOwned(*_wallpaper));
    _checkMark->SetActive(IsHanging(*_wallpaper));
}

void Wallpapers::OnOpen() {
    // The tab at index 1 is the one for moving wallpapers. ShowGallery uses the same rule to mark
    // the open tab.
    for (GameObject* tab : _tabs->Children()) OnPress(tab->GetComponent<Button>(), this, [this, tab] { ShowGallery(tab->Index() == 1); });
    OnPress(_wallpaperOverview->Find("Back")->GetComponentInChildren<Button>(true), this, [this] { _wallpaperOverview->SetActive(false); });
    OnPress(buyButton, this, [this] {
        // Nothing is paid here. Buy runs as the callback of the question and reads the current
        // wallpaper then.
        AskToPay(this, QuelvoLocalization::Translate("OS_PROGRAMS/buy_wallpaper"), PriceOf(*_currentWPInfo), [this] { Buy(); });
    });
    OnPress(selectButton, this, [this] { Select(); });
    ShowGallery(false);
}

void Wallpapers::ShowGallery(bool isAnimated) {
    for (GameObject* tab : _tabs->Children()) tab->GetComponent<Image>()->SetAlpha((tab->Index() == 1) == isAnimated ? 1.0f : 0.0f);
    // The gallery is built from nothing each time, so the tiles of the other tab have to go first.
    _tiles->DestroyChildren();
    // There are fewer that move, and one wants to see them do it.
    auto* grid = _tiles->GetComponent<Grid>();
    grid->Columns = isAnimated ? 2 : 3;
    grid->Cell = isAnimated ? LargeTile : SmallTile;
    for (const OSDatabase::WPaper& wallpaper : OSDatabase::Wallpapers()) {
        if (wallpaper.IsAnimated != isAnimated) continue;
        GameObject* tile = Layout::Create("parts/WallpaperTile", _tiles.Get());
        tile->Name = wallpaper.ID;
        tile->GetComponent<WallpaperElement>()->SetWallpaper(wallpaper);
        // The tile keeps a reference to the entry, not a copy. The list must leave its entries in
        // place as long as tiles exist.
        OnPress(tile->GetComponent<Button>(), this, [this, &wallpaper] { SetWallPaper(wallpaper); });
    }
}

void Wallpapers::SetWallPaper(const OSDatabase::WPaper& wallpaper) {
    // Has to be set before UpdateKeys, which reads it, and before any of the keys can be pressed.
    _currentWPInfo = &wallpaper;
    _wallpaperOverview->SetActive(true);
    _preview->SetWallpaper(wallpaper);
    _cost->Init(PriceOf(wallpaper));
    UpdateKeys();
}

void Wallpapers::UpdateKeys() const {
    const bool isOwned = IsOwned(*_currentWPInfo), isApplied = IsHanging(*_currentWPInfo);
    buyButton->Object()->SetActive(!isOwned);
    // Not owned shows the buy key, owned but not hanging the select key, and hanging the mark.
    selectButton->Object()->SetActive(isOwned && !isApplied);
    _selected->SetActive(isApplied);
}

void Wallpapers::Buy() const {
    const std::string id(_currentWPInfo->ID);
    const CurrencyTransaction price = PriceOf(*_currentWPInfo);
    auto& wallet = MonitorController::Instance->Session()->Wallet();
    // The order matters: the wallpaper is entered as bought only after the money has really been
    // taken. If either step says no, nothing changes and nothing is logged.
    if (!wallet.HasEnoughWithPopUp(price) || !wallet.Subtract(price, "wallpapers", {id, "wallpapers"})) return;
    Desktop().BuyWallpaper(id);
    EventLogsAdapter::LogEvent(SoftwareTags::WallpaperAction, {{"wallpaper_id", id},
                                                               {"wallpaper_action", "buy"},
                                                               {"wallpaper_currency_type", price.CurrencyName},
                                                               {"wallpaper_currency_spent", price.Amount}});
    UpdateKeys();
}

void Wallpapers::Select() const {
    const std::string id(_currentWPInfo->ID);
    // A free wallpaper has to be entered as bought too.
    Desktop().BuyWallpaper(id);
    // From now on the choice is no longer empty, so IsHanging stops falling back on the picture of
    // the system.
    Desktop().SetWallpaper(id);
    EventLogsAdapter::LogEvent(SoftwareTags::WallpaperAction, {{"wallpaper_id", id}, {"wallpaper_action", "change"}});
    UpdateKeys();
}

}
