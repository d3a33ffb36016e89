#include "screens/rooms/ComputerText.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/PowerSupply.h"
#include "Core/Computer/ComputerExtensions.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

using namespace Core;
using ComputerSystem::Computer;
using Databases::ComputerItemsDb;
using Databases::ItemCategory;

std::string ComputerText::Name(const Computer& computer, const Orders::Order* order) {
    if (order && order->ClientInfo)
        return QuelvoLocalization::Translate("ROOMS/customers_pc", {QuelvoLocalization::Translate(order->ClientInfo->Name)});
    const auto pcCase = computer.GetItemReference(ItemCategory::Case);
    return pcCase ? ComputerItemsDb::Instance->GetItem(*pcCase)->Model : "";
}

std::string ComputerText::Score(const Computer& computer) { return ComputerSystem::ComputerExtensions::GetTotalScore(computer).Text; }

std::string ComputerText::Consumption(const Computer& computer) {
    return computer.GetTotalPowerConsumption(*ComputerItemsDb::Instance).ToText();
}

std::string ComputerText::Supply(const Computer& computer) {
    const auto reference = computer.GetItemReference(ItemCategory::PowerSupply);
    const auto item = reference ? (*ComputerItemsDb::Instance)[reference->DatabaseID()] : nullptr;
    const auto* supply = dynamic_cast<const Databases::ComputerItems::PowerSupply*>(item.get());
    return supply ? supply->Wattage.ToText() : "0 W";
}

}
