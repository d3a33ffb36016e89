/*
 * Shows the boxed computers as tiles, with a preview of the chosen one and keys to look it over or
 * unpack it. Init copies the boxes into _computers and clears the choice; pressing a tile runs
 * Choose, which sets _chosen for both keys. Unpacking hands the computer to the room's manager and
 * then runs Init again.
 */
#include "screens/inventory/CategoryGiftsView.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/building/overview/ComputerOverview.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/rooms/ComputerText.h"

namespace Wirecat {

using Core::Databases::ComputerItemsDb;
using Core::UserSystem::User;

namespace {

// The case stands for the whole computer.
struct Look {
    explicit Look(const Core::ComputerSystem::Computer& computer) {
        const auto pcCase = computer.GetItemReference(Core::Databases::ItemCategory::Case);
        // Without a case, or with one that the catalogue does not know, the rarity stays at
        // "Basic", which its initializer has set before this body runs.
        const auto item = pcCase ? (*ComputerItemsDb::Instance)[*pcCase] : nullptr;
        if (item) Rarity = item->Rarity;
        Picture = AssetsService::GetIcon(item ? item->ID : "");
    }
    std::string Rarity = "Basic", Picture;
};

}

void CategoryGiftsView::OnCreate() {
    _unpackBtn->OnClick.Add(this, &CategoryGiftsView::Unpack);
    _overviewBtn->OnClick.Add(this, [this] { ComputerOverview::Open()->Init(_chosen); });
    _grid->ShowCell = [this](GameObject& cell, int item) {
        const Computer& computer = _computers[static_cast<std::size_t>(item)];
        const Look look(*computer);
        auto& tile = *cell.GetComponent<InventoryTile>();
        tile.Set(AssetsService::GetInventoryItemRarity(look.Rarity), look.Picture, ComputerText::Score(*computer), computer == _chosen);
        tile.OnClick.RemoveAll(this);
        // The handler keeps its own shared pointer, so it does not depend on _computers, which
        // Init replaces.
        tile.OnClick.Add(this, [this, computer] { Choose(computer); });
    };
}

void CategoryGiftsView::Init() {
    _computers = User::Instance->Inventory->ComputerBoxes.ToVector();
    SetNoItemsPanel(_computers.empty());
    // Nothing is chosen at first, so the preview is hidden until a tile is pressed.
    Choose(nullptr);
}

void CategoryGiftsView::Choose(const Computer& computer) {
    _chosen = computer;
    _grid->SetCount(static_cast<int>(_computers.size()));
    if (!computer) return _preview->Hide();
    const Look look(*computer);
    _preview->Set(AssetsService::GetInventoryRarityShortPreview(look.Rarity), look.Picture,
                  QuelvoLocalization::Translate("INVENTORY_MENU/computer_box_name"),
                  QuelvoLocalization::Translate("INVENTORY_MENU/computer_box_description"), ComputerText::Score(*computer));
}

void CategoryGiftsView::Unpack() {
    auto& computers = *Core::UserService::Managers().ComputerManager;
    if (!_chosen) return;
    // With no free place the choice stays, so the player can try again after making room.
    if (!computers.HasFreePlaces())
        return ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("BUILDING_ERROR/room_no_free_pc_space"));
    computers.AddPC(_chosen);
    // This also empties _chosen, so a second press of the key ends at the check above instead of
    // adding the same computer twice.
    Init();
}

}
