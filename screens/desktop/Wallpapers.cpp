#include "screens/desktop/Wallpapers.h"

#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/Popup.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

using Core::UserSystem::CurrencyTransaction;
using Core::UserSystem::CurrencyType;

namespace {

constexpr std::pair<const char*, int> Pictures[] = {{"wallpaper", 0},   {"os-pond", 100},     {"os-lamp", 100},    {"os-roofs", 100},
                                                    {"desk-room", 150}, {"arcade-hall", 250}, {"city-night", 300}, {"login-wall", 200}};

}

void Wallpapers::OnOpen() {
    for (const auto& [id, price] : Pictures)
        Layout::Create("parts/WallpaperElement", _tiles.Get())->GetComponent<WallpaperElement>()->SetWallpaper(id, price);
}

void WallpaperElement::SetWallpaper(const std::string& id, int price) {
    _id = id;
    _price = price;
    wallpaperImage->SetSprite(id);
    wallpaperImage->UseNativeSize();
    currencyText->SetText(price > 0 ? Format("{0:N0}", price) : QuelvoLocalization::Translate("OS_MENU/free"));
    OnPress(GetComponent<Button>(), this, [this] { Choose(); });
    auto& desktop = MonitorController::Instance->SoftwareInfo().Desktop;
    desktop.OnWallpaperBought.Add(this, &WallpaperElement::SetCheckMarkActive);
    desktop.OnWallpaperChanged.Add(this, &WallpaperElement::SetCheckMarkActive);
    SetCheckMarkActive();
}

void WallpaperElement::SetCheckMarkActive() {
    const auto& desktop = MonitorController::Instance->SoftwareInfo().Desktop;
    _priceTag->SetActive(!desktop.IsWallpaperBought(_id));
    _checkMark->SetActive(desktop.Wallpaper() == _id);
}

void WallpaperElement::Choose() {
    const auto hang = [id = _id] {
        MonitorController::Instance->SoftwareInfo().Desktop.SetWallpaper(id);
        EventLogsAdapter::LogEvent(SoftwareTags::WallpaperAction, {{"wallpaper_id", id}, {"wallpaper_action", "change"}});
    };
    if (MonitorController::Instance->SoftwareInfo().Desktop.IsWallpaperBought(_id)) return hang();
    const auto buy = [this, hang] {
        const CurrencyTransaction cost(CurrencyType::SOFT, static_cast<float>(_price));
        const MonitorController& monitor = *MonitorController::Instance;
        if (!monitor.Session()->Wallet().Subtract(cost, "wallpapers", {_id, "wallpapers"})) {
            ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("POPUP/popup_nomoney"));
            return;
        }
        EventLogsAdapter::LogEvent(SoftwareTags::WallpaperAction, {{"wallpaper_id", _id},
                                                                   {"wallpaper_action", "buy"},
                                                                   {"wallpaper_currency_type", cost.CurrencyName},
                                                                   {"wallpaper_currency_spent", cost.Amount}});
        monitor.SoftwareInfo().Desktop.BuyWallpaper(_id);
        hang();
    };
    if (_price == 0) return buy();
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("OS_PROGRAMS/buy_wallpaper"),
                QuelvoLocalization::Translate("OS_PROGRAMS/buy_note", {currencyText->Text()}))
        .OnConfirm(this, buy);
}

}
