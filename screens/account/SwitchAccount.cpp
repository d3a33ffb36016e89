/*
 * Lists the known accounts and lets the player switch to one, remove one or sign in with another.
 * The list is built anew on each entry, and the keys of its rows lead through a question to
 * SwitchTo or to the removal. A switch sends the account's refresh token to the backend, with a
 * restart and a way to the log-in page as its two outcomes.
 */
#include "screens/account/SwitchAccount.h"

#include "backend/modules/QUELVOIDModule.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/account/AccountButton.h"
#include "screens/account/LogIn.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat::QuelvoID {

void SwitchAccount::OnCreate() {
    OnPress(_signInSignUpButton, [this] { Window().Pages().SetState(MainState::LogInSignUp); });
    OnPress(_backButton, [this] { GoBack(); });
}

void SwitchAccount::OnEnter() {
    const auto active = Module().AuthorizedAccount();
    accountsPlace->Content()->DestroyChildren();
    // With nobody signed in `active` is empty, so no row is marked and each can be selected.
    for (const Account& account : Module().Accounts()) AddAccount(account, active && active->ID == account.ID);
    _backButton->Object()->SetActive(Window().Pages().CanGoBack());
}

void SwitchAccount::AddAccount(const Account& account, bool isActive) {
    const AccountButton& entry = AccountButton::Add(account, isActive, accountsPlace->Content());
    // The handlers keep their own copy of the account, because they run long after this call, when
    // the reference may no longer hold.
    entry.removeButton->OnClick.Add(this, [this, account] { AskToRemove(account); });
    // The active account gets no handler here, since switching to it would change nothing.
    if (!isActive) entry.selectButton->OnClick.Add(this, [this, account] { AskToSwitch(account); });
}

void SwitchAccount::AskToSwitch(const Account& account) {
    // With nobody signed in there is no account to leave, so there is nothing to ask.
    if (!Module().AuthorizedAccount()) return SwitchTo(account);
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("QUELVO_ID/go_to", {QuelvoID2::NameOf(account)}))
        .OnConfirm(this, [this, account] { SwitchTo(account); });
}

void SwitchAccount::SwitchTo(const Account& account) {
    Send(Module().Refresh(account.RefreshToken), &QuelvoID2::Restart, [this, account] {
        // An anonymous account has no e-mail address to log in with, so the player stays on this
        // page.
        if (account.IsAnonymous()) return;
        Window().Pages().SetState(MainState::LogIn);
        // An account without an address leaves the field empty.
        Window().LogInPage().SetEmail(account.Email.value_or(""));
    });
}

void SwitchAccount::AskToRemove(const Account& account) {
    QuelvoID2::AskToLose(QuelvoLocalization::Translate("QUELVO_ID/remove_account", {QuelvoID2::NameOf(account)}),
                         QuelvoLocalization::Translate("QUELVO_ID/remove_account_note"))
        .OnConfirm(this, [this, account] {
            Module().LogOut(account);
            // Removing an account doesn't leave the page, so the list is rebuilt by hand.
            OnEnter();
        });
}

}
