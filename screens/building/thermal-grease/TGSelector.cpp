/*
 * Fills one grid with either the player's tubes, stacked by kind, or the shop's offers, and builds
 * it anew whenever the view or the choice changes. A press on an owned tube goes to Select, and
 * one on an offer goes to Buy, which ends in Select too when the new tube is found. Select raises
 * OnTgSelected and then shows the inventory. _selected and _amount outlive the tiles, so a new
 * grid can still mark the tube in hand. SetFuncGetInventory has to come first, because the
 * inventory is read through the function it stores.
 */
#include "screens/building/thermal-grease/TGSelector.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Reputation/LevelData.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Button.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"

namespace Wirecat {

using Core::Databases::ComputerItemsDb;
using Core::Databases::ItemCategory;
using Core::UserSystem::CurrencyTransaction;
using Core::UserSystem::CurrencyType;
using Core::UserSystem::User;

namespace {

constexpr std::size_t LeastPlaces = 6;

// Rounds down, so a tube that was begun doesn't read as full: 0.996 gives 99, not 100.
std::string AmountText(float amount) { return ReadablePercent(std::floor(amount * 100)); }

void Refuse(const char* key) { ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate(key)); }

}

void TGSelector::OnCreate() {
    // Both tabs report when they go off as well, and that is ignored, so one switch builds the
    // grid once.
    _inventoryTab->OnValueChange.Add(this, [this](bool isOn) {
        if (isOn) SetState(true);
    });
    _shopTab->OnValueChange.Add(this, [this](bool isOn) {
        if (isOn) SetState(false);
    });
}

void TGSelector::SetFuncGetInventory(std::function<std::vector<Reference>()> getInventoryItems) {
    _getInventoryItems = std::move(getInventoryItems);
    SetState(true);
}

// The tabs' own handlers lead here, so the tab is set by the silent call; a change that they heard
// of would build the grid a second time.
void TGSelector::SetState(bool isInventory) {
    (isInventory ? _inventoryTab : _shopTab)->SetOnSilently(true);
    _inventoryGrid->DestroyChildren();
    isInventory ? SetupInventoryGrid() : SetupShopGrid();
}

TGTile* TGSelector::AddTile(const TGTile::Item& item, const std::string& note, int count) const {
    auto* tile = Layout::Create("parts/PasteTile", _inventoryGrid.Get())->GetComponent<TGTile>();
    tile->Set(item, note, count);
    return tile;
}

// The amount is kept even when there is no tile to write it on. SetupInventoryGrid reads it when
// it next makes the tile.
void TGSelector::ShowAmount(float amount) {
    _amount = amount;
    if (_chosenTile) _chosenTile->SetNote(AmountText(amount));
}

void TGSelector::SetupInventoryGrid() {
    std::vector<std::vector<Reference>> stacks;
    // Empty tubes are left out. The others are grouped by catalogue ID in the order of their first
    // tube: A, B, A gives the stacks A, A and B.
    for (const Reference& tube : _getInventoryItems()) {
        if (tube->GetTGAmount() <= 0) continue;
        const auto same =
            std::ranges::find_if(stacks, [&](const auto& stack) { return stack.front()->DatabaseID() == tube->DatabaseID(); });
        if (same == stacks.end())
            stacks.push_back({tube});
        else
            same->push_back(tube);
    }
    for (const auto& stack : stacks) {
        // The handler below captures a copy of this pointer, so the tube stays alive when the
        // local stacks are gone.
        const Reference& first = stack.front();
        const auto item = (*ComputerItemsDb::Instance)[*first];
        if (!item) continue;
        // Looks for the tube's own ID in the whole stack, so the stack is marked even when the
        // chosen tube isn't its first.
        const bool isChosen = std::ranges::count(stack, _selected, &Core::ComputerItemReference::ID) > 0;
        // _amount is empty from a choice until the first ShowAmount after it. Until then the tile
        // shows what its first tube holds.
        const float amount = isChosen && _amount ? *_amount : first->GetTGAmount();
        TGTile* tile = AddTile(item, AmountText(amount), static_cast<int>(stack.size()));
        tile->SetChosen(isChosen);
        // The chosen tube answers no press: choosing it again would begin the spreading anew.
        if (isChosen)
            _chosenTile = tile;
        else
            tile->OnChosen.Add(this, [this, first] { Select(first); });
    }
    _count->SetText(Readable(stacks.size()));
    // Two stacks are followed by four places, one socket and three empty ones. From six stacks on,
    // the size plus one wins, so there is still one socket.
    for (std::size_t i = stacks.size(); i < std::max(LeastPlaces, stacks.size() + 1); i++) {
        // The first free place leads to the shop.
        const bool isFirst = i == stacks.size();
        GameObject* place = Layout::Create(isFirst ? "parts/Socket" : "parts/EmptyPlace", _inventoryGrid.Get());
        if (isFirst) place->GetComponent<Button>()->OnClick.Add(this, [this] { SetState(false); });
    }
}

void TGSelector::SetupShopGrid() {
    Core::Filters::ItemFilter filter;
    filter.AddCriterion({"OpenLevel", Core::Filters::Comparison::LessThanOrEqual, User::Instance->LevelData->Level()});
    // The count of 0 tells the tile that this one is for sale.
    for (const auto& item : ComputerItemsDb::Instance->Shop(ItemCategory::ThermalGrease, filter))
        AddTile(item, Format("{0:N0}", item->Price), 0)->OnChosen.Add(this, [this, item] { Buy(item); });
}

// Money and room are both checked before anything changes, so a refusal leaves the wallet and the
// inventory as they were.
void TGSelector::Buy(const TGTile::Item& item) {
    auto& user = *User::Instance;
    const CurrencyTransaction price(CurrencyType::SOFT, static_cast<float>(item->Price));
    if (!user.Wallet->HasEnough(price)) return Refuse("POPUP/popup_nomoney");
    if (!user.Inventory->ComputerItems.CanAddCount(1)) return Refuse("POPUP/popup_notspace");
    const Reference bought = item->CreateReference("shop");
    user.Change([&](auto&) {
        user.Inventory->ComputerItems.ForceAdd(bought);
        user.Wallet->Subtract(price, "tg_panel", {item->ID, "computer_item"});
    });
    // The bench has copies of the player's parts, so the new tube is looked up there.
    const auto own = _getInventoryItems();
    // If the bench doesn't list the new tube, nothing is selected and the shop stays in view.
    const auto tube = std::ranges::find(own, bought->ID, &Core::ComputerItemReference::ID);
    if (tube != own.end()) Select(*tube);
}

// The order matters. _amount is cleared first, or the new tile would show what was left in the
// previous tube. The event comes before the grid is rebuilt, because its listener writes the
// remainder into the previous tube, and the new tiles read it from there.
void TGSelector::Select(const Reference& reference) {
    _selected = reference->ID;
    _amount.reset();
    OnTgSelected(reference);
    SetState(true);
}

}
