/*
 * Lists every level of the drawers with its costs and lets the player build the next one. The
 * panel makes a line for each level, and each line makes an item for each cost; Init has to run
 * once on each before UpdateUI. Updates go down the same way, from panel to lines to items. A
 * purchase doesn't redraw anything itself: the panel listens to the materials, the parts and both
 * currencies, and gathers their changes into one later update.
 */
#include "screens/storage/InventoryUpgradePanel.h"

#include "Core/Catalogue/EconomyMetricsProvider.h"
#include "Core/Costs/CostKinds.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/storage/BuyTheNecessary.h"
#include "screens/storage/DrawerSale.h"

namespace Wirecat {

using Core::CostSystem::ResourceCost;
using Core::UserSystem::User;

namespace {

constexpr float DoneAlpha = 0.6f;

}

// Call it once for each item, as it adds a click handler; UpdateUI relies on the cost set here.
void UpgradeItem::Init(std::shared_ptr<const Core::CostSystem::Cost> cost) {
    _cost = std::move(cost);
    const auto [group, name] = _cost->GetSpriteInfo();
    icon->SetSprite(AssetsService::GetSpriteByGroup(group, name));
    actionBtn->OnClick.Add(this, [this] {
        if (const auto* material = dynamic_cast<const ResourceCost*>(_cost.get())) BuyTheNecessary::Offer(*material, this);
    });
}

void UpgradeItem::UpdateUI(bool isNext) {
    User& user = *User::Instance;
    const bool isEnough = _cost->CanWithdraw(user), isMaterial = dynamic_cast<const ResourceCost*>(_cost.get()) != nullptr;
    // The stock is capped at what is needed, so 12 pieces for a cost of 5 read 5/5. Other costs
    // show only their target.
    count->SetText(isMaterial ? Format("{0:N0}/{1:N0}", std::min(_cost->GetCurrent(user), _cost->Target()), _cost->Target())
                              : _cost->GetTarget());
    // A shortage is coloured only on the next level; on later ones it would not matter yet.
    count->SetTint(Theme::FindColor(isEnough || !isNext ? "text" : "rose-light"));
    actionBtn->Object()->SetActive(isMaterial && isNext && !isEnough);
}

void UpgradeLine::Init(int level) {
    _level = level;
    actionBtn->OnClick.Add(this, [this] { DrawerSale::Ask(this, _level); });
    // The level is used as an index, so it must lie within InventoryInfo.
    const auto& info = EconomyMetricsProvider::InventoryInfo[static_cast<std::size_t>(level)];
    slotNumber->SetText(QuelvoLocalization::Translate("UPGRADE_PANEL/cells", {Format("{0:N0}", info.OpenedSlots)}));
    for (const auto& cost : info.UpgradeCost) {
        upgradeItems.push_back(Layout::Create("parts/UpgradeItem", content.Get())->GetComponent<UpgradeItem>());
        upgradeItems.back()->Init(cost);
    }
}

void UpgradeLine::UpdateUI() {
    const int current = User::Instance->Inventory->ComputerItems.Level();
    const UpgradeState state = _level <= current       ? UpgradeState::Collected
                               : _level == current + 1 ? UpgradeState::ReadyToActivate
                                                       : UpgradeState::Locked;
    const bool isDone = state == UpgradeState::Collected, isNext = state == UpgradeState::ReadyToActivate;
    slotNumber->SetAlpha(isDone ? DoneAlpha : 1);
    stateIcon->SetText(isDone ? "check" : isNext ? "arrow-up-bold" : "lock");
    stateIcon->SetTint(Theme::FindColor(isDone ? "mint" : isNext ? "amber" : "dim"));
    _done->Object()->SetActive(isDone);
    content->SetActive(!isDone);
    for (const auto& item : upgradeItems) item->UpdateUI(isNext);
    actionBtn->Object()->SetActive(isNext);
    // This is set on every line, but matters only on the next one, as the key is hidden elsewhere.
    actionBtn->SetInteractable(Core::UserService::Managers().ComputerItemsManager->GetUpgradeCost(_level).CanAfford(*User::Instance));
}

void InventoryUpgradePanel::OnStart() {
    StartAnim();
    closeBtn->OnClick.Add(this, [this] {
        // Listeners hear of the closing before the animation starts, while the panel still exists.
        OnClose();
        EndAnim([this] { DestroyMySelf(); });
    });
    // Level 0 and the highest level both get a line.
    for (int level = 0; level <= Core::Managers::ComputerItemsManager::GetMaxLevel(); ++level) {
        upgradeLines.push_back(Layout::Create("parts/UpgradeLine", content.Get())->GetComponent<UpgradeLine>());
        upgradeLines.back()->Init(level);
    }
    User::Instance->Inventory->UpgradeResources.CollectionChanged.Add(this, &InventoryUpgradePanel::UpdateSoon);
    User::Instance->Inventory->ComputerItems.CollectionChanged.Add(this, &InventoryUpgradePanel::UpdateSoon);
    for (const auto* money : {&User::Instance->Wallet->SOFT, &User::Instance->Wallet->HARD})
        money->OnValueChanged.Add(this, &InventoryUpgradePanel::UpdateSoon);
    // The first fill is done directly, since the subscriptions only report later changes.
    UpdateUI();
}

void InventoryUpgradePanel::UpdateSoon() {
    // The first change sets the flag and plans an update; further ones find it set and return.
    if (std::exchange(_isStale, true)) return;
    SkipFrames([this] { UpdateUI(); });
}

void InventoryUpgradePanel::UpdateUI() {
    // Cleared before the lines are drawn, so that a change during the drawing plans another update
    // and isn't lost.
    _isStale = false;
    for (const auto& line : upgradeLines) line->UpdateUI();
}

}
