/*
 * Offers switching, logging out and deleting for the active account, and puts a question before
 * the last two. Switching only changes the page of the window. Deletion takes two requests: the
 * first announces it, and the second confirms it, at once for a guest or from the DeleteAccount
 * step for others.
 */
#include "screens/account/QuelvoIDSettings.h"

#include "backend/modules/QUELVOIDModule.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat::QuelvoID {

namespace {

std::string Translate(const char* key) { return QuelvoLocalization::Translate(key); }

}

void QuelvoIDSettings::OnCreate() {
    OnPress(backBtn, [this] { GoBack(); });
    OnPress(switchBtn, [this] { Window().Pages().SetState(MainState::AccountSelect); });
    OnPress(logOutBtn, [this] { AskToLogOut(); });
    OnPress(deleteBtn, [this] { AskToDelete(); });
}

// Without an active account no question is asked. A guest gets the panel that warns of a loss,
// others a plain confirmation, and nothing is logged out before the player confirms.
void QuelvoIDSettings::AskToLogOut() {
    const auto account = Module().AuthorizedAccount();
    if (!account) return;
    // Nobody can sign in to a guest's account again.
    const Popup question = account->IsAnonymous()
                               ? QuelvoID2::AskToLose(Translate("QUELVO_ID/log_out"), Translate("QUELVO_ID/log_out_guest"))
                               : Popup::Show(ConfirmType::Confirmation, Translate("QUELVO_ID/log_out"));
    question.OnConfirm(this, [account] { Module().LogOut(*account); });
}

void QuelvoIDSettings::AskToDelete() {
    QuelvoID2::AskToLose(Translate("QUELVO_ID/delete_account"), Translate("QUELVO_ID/delete_account_description"))
        .OnConfirm(this, &QuelvoIDSettings::RequestDeletion);
}

// Runs only after the confirmation. The account is read when the answer has come, and decides
// which way the second request goes.
void QuelvoIDSettings::RequestDeletion() {
    Send(Module().DeleteAccountRequest(), [this] {
        const auto account = Module().AuthorizedAccount();
        // A guest has no address to which a code could go.
        if (account && account->IsAnonymous())
            Send(Module().DeleteAccountConfirm(""), [] {});
        else
            Object()->GetComponentInParents<AccountManagerStateMachine>()->SetState(AccountManagerState::DeleteAccount);
    });
}

}
