/*
 * Lets the player choose a computer for an empty mining place, or go to a better rig first. Init
 * stores the place and makes a card for each computer that may be used, from the rooms and from
 * the boxes in the inventory. Pressing a card puts that computer to work and closes the panel. The
 * upgrade opens over it, and this panel hides until that one is gone.
 */
#include "screens/mining/MiningSlotControllPanel.h"

#include "Core/Computer/Computer.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Mining/MiningMath.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/mining/UpgradeMiningSlotPanel.h"
#include "screens/rooms/ComputerText.h"

namespace Wirecat {

using Core::ComputerSystem::Computer;
namespace ComputerExtensions = Core::ComputerSystem::ComputerExtensions;
namespace MiningMath = Core::UserSystem::Mining::MiningMath;

namespace {

Core::MiningSystem::MiningManager& Mining() { return *Core::UserService::Managers().MiningManager; }

}

void MiningCard::Init(const Computer& computer, bool isBoxed) {
    // Without a case the image is left as it is.
    if (const auto pcCase = computer.GetItemReference(Core::Databases::ItemCategory::Case))
        _case->SetSprite(AssetsService::GetCase(std::string(pcCase->DatabaseID())));
    _name->SetText(ComputerText::Name(computer, nullptr));
    const std::string watts = Readable(ComputerExtensions::GetPowerConsumption(computer));
    _facts->SetText(isBoxed ? QuelvoLocalization::Translate("MINING/boxed", {watts}) : watts);
    // Worked out from the computer's score alone. The rig of the place is not asked, so the figure
    // is the same for every place.
    const int profit = MiningMath::ProfitOf(ComputerExtensions::GetTotalScore(computer).Points);
    _coins->SetText(QuelvoLocalization::Translate("MINING/a_night", {Format("{0:N0}", profit)}));
}

void MiningSlotControllPanel::OnStart() {
    StartAnim();
    _background->OnClick.Add(this, &MiningSlotControllPanel::Close);
    _closeBtn->OnClick.Add(this, &MiningSlotControllPanel::Close);
    _upgradeBtn->OnClick.Add(this, &MiningSlotControllPanel::UpgradeSlot);
}

void MiningSlotControllPanel::Init(Place place) {
    _place = std::move(place);
    OfferUpgrade();
    for (const auto& computer : Core::UserService::Managers().ComputerManager->Computers()) Offer(computer, false);
    // Those that found no place upstairs.
    for (const auto& computer : Core::UserSystem::User::Instance->Inventory->ComputerBoxes) Offer(computer, true);
    // Counts cards and not computers, so it must come after both loops. With two computers that
    // Offer turns away, the list is empty and the notice shows.
    _nobody->SetActive(_list->Children().empty());
}

void MiningSlotControllPanel::Offer(const std::shared_ptr<Computer>& computer, bool isBoxed) {
    // A computer that may not be sold or taken apart now gets no card.
    if (!computer->CanSellOrDisassemble()) return;
    GameObject* card = Layout::Create("parts/MiningCard", _list.Get());
    card->GetComponent<MiningCard>()->Init(*computer, isBoxed);
    // The card's handler shares ownership of the computer, so it stays alive as long as it can be
    // chosen.
    card->GetComponent<Button>()->OnClick.Add(this, [this, computer] { AddPC(computer); });
}

void MiningSlotControllPanel::AddPC(const std::shared_ptr<Computer>& computer) {
    // A second card pressed during the closing animation must not put another computer to work. If
    // the manager refuses, the panel stays open for another choice.
    if (_isClosing || !Mining().PutToWork(_place, computer)) return;
    EventLogsAdapter::LogEvent(MiningTags::SetPC);
    Close();
}

void MiningSlotControllPanel::UpgradeSlot() {
    auto* panel = PrefabsService::OpenUI<UpgradeMiningSlotPanel>("UpgradeMiningSlotPanel", PrefabType::Local);
    panel->Init(_place);
    Hide();
    panel->onDestroy.Add(this, [this] {
        // The rig may have reached its last level meanwhile, so the key is judged anew before the
        // panel is seen. The cards stay as they were.
        OfferUpgrade();
        Show();
    });
}

// No next level means there is nothing to offer, and the key goes dead.
void MiningSlotControllPanel::OfferUpgrade() { _upgradeBtn->SetInteractable(Mining().GetNextUpgradeInfo(_place) != nullptr); }

void MiningSlotControllPanel::Close() {
    // Lets only the first call start the closing animation, at whose end the panel is destroyed.
    if (std::exchange(_isClosing, true)) return;
    EndAnim([this] { DestroyMySelf(); });
}

}
