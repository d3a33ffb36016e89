/*
 * Fills one line of the computer list from a computer and the reason why it won't do. That reason
 * alone decides between points and complaint, and between the two marks, while a tap on the line
 * goes to whoever asked for the choice.
 */
#include "screens/orders/CaseButton.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/ComputerExtensions.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/rooms/ComputerWork.h"

namespace Wirecat {

void CaseButton::InitCase(const std::shared_ptr<Core::ComputerSystem::Computer>& computer, const std::string& missing,
                          std::function<void()> onSelected) {
    const auto pcCase = computer->GetItemReference(Core::Databases::ItemCategory::Case);
    const std::string id = pcCase ? std::string(pcCase->DatabaseID()) : "";
    const auto item = (*Core::Databases::ComputerItemsDb::Instance)[id];
    caseImage->SetSprite(AssetsService::GetCase(id));
    // A case that the database doesn't know is shown by its id.
    _name->SetText(item ? item->Model : id);
    const std::string points = Core::ComputerSystem::ComputerExtensions::GetTotalScore(*computer).Text;
    _scoreTxt->SetText(missing.empty() ? QuelvoLocalization::Translate("ORDERS_MENU/points", {points})
                                       : QuelvoLocalization::Translate("ORDERS_MENU/missing", {missing}));
    checkMark->SetActive(missing.empty());
    crossMark->SetActive(!missing.empty());
    GetComponent<Button>()->OnClick.Add(this, std::move(onSelected));
    // The key is hidden while nobody has set ShowOverview. Its handler holds the computer by
    // shared pointer, so the computer lives at least as long as the handler.
    _overviewBtn->Object()->SetActive(ComputerWork::ShowOverview != nullptr);
    _overviewBtn->OnClick.Add(this, [computer] { ComputerWork::ShowOverview(computer); });
}

}
