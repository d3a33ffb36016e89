#include "screens/rooms/CasePlaceInteraction.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "foundation/ui/AudioService.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/city/MainCameraFocus.h"

namespace Wirecat {

using namespace Core;

namespace {

// The light has the outline of the case.
std::string GlowPicture(std::string_view caseId) {
    const auto item = std::dynamic_pointer_cast<const Databases::ComputerItems::PCCase>((*Databases::ComputerItemsDb::Instance)[caseId]);
    for (const char* form : {"ATX", "Micro-ATX"}) {
        if (item && std::ranges::count(item->FormFactor, form)) return std::string("pc-glow-") + form;
    }
    return "pc-glow-Mini-ITX";
}

}

void CasePlaceInteraction::OnCreate() {
    _caseCollider->OnClick.Add(this, [this] {
        AudioService::PlaySound("Select");
        MainCameraFocus::Instance()->Focus(_focusData->FocusData());
    });
}

void CasePlaceInteraction::SetPC(const Computer* pc, const Orders::Order* order) {
    const auto pcCase = pc ? pc->GetItemReference(Databases::ItemCategory::Case) : nullptr;
    pcObj->SetActive(pcCase != nullptr);
    _free->SetActive(!pc);
    if (!pcCase) return;
    const std::string id(pcCase->DatabaseID());
    caseSR->SetName(AssetsService::GetCase(id));
    shadowSR->SetName(AssetsService::GetCaseShadow(id));
    const bool isCustomers = pc->Source == Computer::OrderSource;
    _orderGlowSR->SetName(isCustomers ? GlowPicture(id) : "");
    const bool wantsUpgrade = order && !order->Types.empty() && order->Types.front() == Orders::OrderType::Upgrade;
    orderIcon->SetName(!isCustomers || !order ? "" : wantsUpgrade ? "pc-badge-upgrade" : "pc-badge-os");
}

}
