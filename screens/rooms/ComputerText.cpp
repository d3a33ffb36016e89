/*
 * Puts the facts about a computer into words for display: name, score, power and paid software.
 * The methods keep no state and don't depend on one another; each reads the computer it is given,
 * and where it needs more, looks the parts or programs up by id. A missing case or power supply
 * gives an empty name or zero watts.
 */
#include "screens/rooms/ComputerText.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/PowerSupply.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/Software/SoftwareDb.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/OSDatabase.h"

namespace Wirecat {

using namespace Core;
using ComputerSystem::Computer;
using Databases::ComputerItemsDb;
using Databases::ItemCategory;

std::string ComputerText::Name(const Computer& computer, const Orders::Order* order) {
    // The customer's name goes before the model of the case. An order without ClientInfo is
    // treated like no order.
    if (order && order->ClientInfo)
        return QuelvoLocalization::Translate("ROOMS/customers_pc", {QuelvoLocalization::Translate(order->ClientInfo->Name)});
    const auto pcCase = computer.GetItemReference(ItemCategory::Case);
    return pcCase ? ComputerItemsDb::Instance->GetItem(*pcCase)->Model : "";
}

std::string ComputerText::Score(const Computer& computer) { return ComputerSystem::ComputerExtensions::GetTotalScore(computer).Text; }

std::string ComputerText::Consumption(const Computer& computer) {
    return Readable(computer.GetTotalPowerConsumption(*ComputerItemsDb::Instance));
}

std::string ComputerText::Supply(const Computer& computer) {
    const auto reference = computer.GetItemReference(ItemCategory::PowerSupply);
    const auto item = reference ? (*ComputerItemsDb::Instance)[reference->DatabaseID()] : nullptr;
    // A cast of null gives null, so a computer without a supply and an item of another kind both
    // end at 0 W.
    const auto* supply = dynamic_cast<const Databases::ComputerItems::PowerSupply*>(item.get());
    return supply ? Readable(supply->Wattage) : ReadableAmount(0, "W");
}

std::string ComputerText::PaidSoftware(const Computer& computer) {
    const auto& software = computer.SoftwareInfo;
    std::vector<std::string> names;
    const auto add = [&](const std::string& id, bool isPurchased) {
        // Where the system was removed, nothing is left of it but that it was paid.
        const auto item = isPurchased && !id.empty() ? (*Databases::SoftwareDb::Instance)[id] : nullptr;
        // Programs that cost nothing are left out even when marked as purchased. The name comes
        // from OSDatabase if it knows the app, otherwise from the item's Model.
        if (item && item->Price > 0) names.push_back(OSDatabase::FindApp(id) ? OSDatabase::GetName(id) : item->Model);
    };
    add(software.SoftwareID, software.InstallInfo.IsPurchased);
    for (const auto& app : software.Apps) add(app.AppId, app.InstallInfo.IsPurchased);
    const bool hasWallpapers = std::ranges::any_of(OSDatabase::Wallpapers(), [&](const OSDatabase::WPaper& wallpaper) {
        return wallpaper.Price > 0 && software.Desktop.IsWallpaperBought(wallpaper.ID);
    });
    // They go by the name of their program, which need not have cost anything.
    const std::string wallpapers = hasWallpapers ? OSDatabase::GetName("PR-002") : "";
    // Several bought wallpapers make one entry, and none is added if their program was bought too
    // and is in the list already.
    if (hasWallpapers && std::ranges::count(names, wallpapers) == 0) names.push_back(wallpapers);
    return Text::Join(names, ", ");
}

}
