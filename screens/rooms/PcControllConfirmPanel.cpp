/*
 * Shows a computer's parts as tiles, one for each kind, and carries out the player's answer to the
 * question above them. Both public ways in end in Init, which has to run before Confirm can work
 * on `_pc`. Taking apart is done here through the ComputerManager, while a sale is merely reported
 * through `_onConfirm`. Either key ends in Leave, which plays the closing animation before the
 * callback runs.
 */
#include "screens/rooms/PcControllConfirmPanel.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/GridHWButton.h"
#include "screens/inventory/NotEnoughtSpace.h"
#include "screens/rooms/ComputerText.h"

namespace Wirecat {

namespace {

// The tray has room for two rows of parts, and few computers need only one.
constexpr std::size_t TilesInRow = 6;
constexpr float TrayOfOneRow = 482;

}

void PcControllConfirmPanel::OnStart() {
    StartAnim();
    confirmBtn->OnClick.Add(this, &PcControllConfirmPanel::Confirm);
    closeBtn->OnClick.Add(this, [this] { Leave(_onClose); });
}

void PcControllConfirmPanel::InitDisassemble(ComputerPointer pc, std::function<void()> onConfirm, std::function<void()> onClose) {
    Init(Mode::Disassemble, std::move(pc), std::move(onConfirm), std::move(onClose));
}

void PcControllConfirmPanel::InitSell(ComputerPointer pc, std::function<void()> onConfirm, std::function<void()> onClose) {
    Init(Mode::Sell, std::move(pc), std::move(onConfirm), std::move(onClose));
}

void PcControllConfirmPanel::Init(Mode mode, ComputerPointer pc, std::function<void()> onConfirm, std::function<void()> onClose) {
    currentMode = mode;
    _pc = std::move(pc);
    _onConfirm = std::move(onConfirm);
    _onClose = std::move(onClose);
    // Needs `_pc` from above. It adds tiles without clearing earlier ones, so a panel takes one
    // computer. The sum is shown just for a sale.
    const int price = ShowParts();
    const bool isSale = mode == Mode::Sell;
    actionBtnIcon->SetActive(isSale);
    headerDescription->SetText(QuelvoLocalization::Translate(isSale ? "POPUP/sell_header" : "POPUP/disassemble_header"));
    // If this is empty, the plain question is asked; otherwise the text goes into the one about
    // software.
    const std::string lost = isSale ? "" : ComputerText::PaidSoftware(*_pc);
    _question->SetText(QuelvoLocalization::Translate(isSale         ? "POPUP/sell_question"
                                                     : lost.empty() ? "POPUP/disassemble_question"
                                                                    : "POPUP/disassemble_software",
                                                     {lost}));
    actionBtnText->SetText(isSale ? Format("{0:N0}", price) : QuelvoLocalization::Translate("GLOBAL_UI/disassemble"));
}

// Kinds keep the order in which they first turn up. Parts A, B, A, with A at 100 and B at 40, give
// two tiles and 2 * 100 + 40 = 240.
int PcControllConfirmPanel::ShowParts() {
    std::vector<std::pair<std::string_view, std::vector<InventoryItemKeeper::Reference>>> kinds;
    for (const auto& part : _pc->Items) {
        const auto known = std::ranges::find(kinds, part->DatabaseID(), [](const auto& kind) { return kind.first; });
        (known == kinds.end() ? kinds.emplace_back(part->DatabaseID(), std::vector<InventoryItemKeeper::Reference>()) : *known)
            .second.push_back(part);
    }
    int price = 0;
    for (auto& [id, parts] : kinds) {
        // All parts in a group share their database ID, so the first one can stand for them.
        const auto item = Core::Databases::ComputerItemsDb::Instance->GetItem(*parts.front());
        price += item->Price * static_cast<int>(parts.size());
        auto* tile = Layout::Create("parts/OwnPart", _content.Get())->GetComponent<GridHWButton>();
        // Moves the parts away, so their number has to be read for the price before this.
        tile->Set(std::make_shared<InventoryItemKeeper>(item, std::move(parts)));
        tile->SetInteractable(false);
    }
    // Up to 6 kinds fit into one row; from 7 on the tray keeps its height.
    if (kinds.size() <= TilesInRow) _tray->Transform.SetHeight(TrayOfOneRow);
    return price;
}

void PcControllConfirmPanel::Confirm() {
    auto& inventory = *Core::UserSystem::User::Instance->Inventory;
    // Only parts whose drawer is ComputerItems need room in it: of 8 parts with 3 from other
    // drawers, 5 are counted.
    const auto fresh =
        std::ranges::count_if(_pc->Items, [&](const auto& part) { return &inventory.DrawerOf(*part) == &inventory.ComputerItems; });
    if (currentMode == Mode::Disassemble && !inventory.ComputerItems.CanAddCount(static_cast<int>(fresh))) {
        // With more room the player presses the key once more.
        PrefabsService::OpenUI<NotEnoughtSpace>("NotEnoughtSpace", PrefabType::Local);
        return;
    }
    // Switched off before the work begins, so that a second press can't confirm again while the
    // panel closes.
    confirmBtn->SetInteractable(false);
    // When the manager refuses, the panel stays open with its key usable again, and `_onConfirm`
    // isn't called.
    if (currentMode == Mode::Disassemble && !Core::UserService::Managers().ComputerManager->Disassemble(_pc)) {
        confirmBtn->SetInteractable(true);
        return;
    }
    Leave(_onConfirm);
}

void PcControllConfirmPanel::Leave(std::function<void()> then) {
    // The closure holds its own callback, which therefore outlives the panel's fields. An empty
    // one is skipped.
    EndAnim([this, then = std::move(then)] {
        DestroyMySelf();
        if (then) then();
    });
}

}
