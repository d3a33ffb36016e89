/*
 * Fills one card with a computer's case, name, score and, for a customer's computer, its order,
 * then starts the work that suits the table when the card is pressed. Set stores the ID and the
 * type, and Click reads them later: it looks the computer up anew instead of holding on to the one
 * that was shown.
 */
#include "screens/rooms/TableSelectorBtn.h"

#include "Core/Orders/OrdersData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "engine/ui/Button.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/rooms/ComputerText.h"
#include "screens/rooms/ComputerWork.h"

namespace Wirecat {

using namespace Core;

namespace {

// Behind a computer of the player's, and one of a customer's.
constexpr Color OwnBack{0x6F, 0xAE, 0x9F};
constexpr Color CustomersBack{0xEF, 0xBF, 0x6A};

Managers::ComputerManager& Computers() { return *UserService::Managers().ComputerManager; }

}

void TableSelectorBtn::OnCreate() { GetComponent<Button>()->OnClick.Add(this, &TableSelectorBtn::Click); }

void TableSelectorBtn::Set(const std::string& pcId, TableSelectorType type) {
    // Both are stored before the lookup can return early, since Click needs the type even on a
    // card whose ID finds no computer.
    _pcId = pcId;
    _type = type;
    const auto pc = Computers().GetComputerById(pcId);
    if (!pc) return;
    const auto order = UserSystem::User::Instance->OrdersData2->GetOrderByComputerId(pcId);
    const bool isCustomers = pc->Source == ComputerSystem::Computer::OrderSource;
    // A computer without a case leaves the picture as it was.
    if (const auto pcCase = pc->GetItemReference(Databases::ItemCategory::Case)) {
        caseImage->SetSprite(AssetsService::GetCase(std::string(pcCase->DatabaseID())));
    }
    bg->SetTint(isCustomers ? CustomersBack : OwnBack);
    title->SetText(ComputerText::Name(*pc, order.get()));
    description->SetText(
        QuelvoLocalization::Translate(isCustomers ? "ORDERS_MENU/main_orderPC" : "ORDERS_MENU/main_yourPC", {ComputerText::Score(*pc)}));
    // The order is looked up separately and may be null even for a customer's computer, so both
    // have to hold before it is dereferenced.
    if (isCustomers && order) orderRequirementsOverview->Init(*order);
}

void TableSelectorBtn::Click() {
    switch (_type) {
    case TableSelectorType::OsTable:
        ComputerWork::PowerOn(Computers().GetComputerById(_pcId), {});
        break;
    case TableSelectorType::BuildingTable:
        ComputerWork::Build(_pcId);
        break;
    case TableSelectorType::Any:
        ComputerWork::BuildNew();
    }
}

}
