/*
 * Puts a question before an action on a locked stack; the action may run before OpenDialog returns
 * or later from the popup, so what it captures must last until then.
 */
#include "screens/catalogue/SelectLockedDialog.h"

#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/Popup.h"

namespace Wirecat {

void SelectLockedDialog::OpenDialog(const InventoryItemKeeper& stack, const Listener* owner, std::function<void()> onSubmit) {
    if (!stack.IsLocked()) return onSubmit();
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("INVENTORY_MENU/locked"),
                QuelvoLocalization::Translate("INVENTORY_MENU/sell_anyway"))
        .OnConfirm(owner, std::move(onSubmit));
}

}
