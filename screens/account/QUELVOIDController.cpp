#include "screens/account/QUELVOIDController.h"

#include "backend/QUELVO_API.h"
#include "backend/modules/QUELVOIDModule.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/account/AccountButton.h"
#include "screens/account/QuelvoID2.h"
#include "screens/account/QuelvoIdUIState.h"

namespace Wirecat::QuelvoID {

namespace {

auto& Module() { return QUELVOAPI::QUELVO_API::QUELVOID(); }
std::string Translate(const char* key) { return QuelvoLocalization::Translate(key); }

}

void QUELVOIDController::OnStart() {
    StartAnim();
    Module().OnIdChange.Add(this, &QUELVOIDController::OnAccountChange);
    signInButton->OnClick.Add(this, [this] { Send(Module().SignInV2(email->Text(), password->Text()), &QuelvoID2::Restart); });
    for (const auto& [button, page] : {std::pair{signUpButton, MainState::SignUp}, {restoreButton, MainState::PasswordRecovery}}) {
        button->OnClick.Add(this, [this, page] {
            Close();
            QuelvoID2::OpenOn(page);
        });
    }
    changeButton->OnClick.Add(this, [this] { TogglePanel(PanelType::SwitchAccount); });
    addAccountButton->OnClick.Add(this, [this] { TogglePanel(PanelType::Login); });
    logOutButton->OnClick.Add(this, &QUELVOIDController::LogOut);
    deleteButton->OnClick.Add(this, &QUELVOIDController::RequestDeletion);
    sendCodeButton->OnClick.Add(this, &QUELVOIDController::ConfirmDeletion);
    closeButton->OnClick.Add(this, &QUELVOIDController::Close);
    ShowFirstPanel();
}

void QUELVOIDController::ShowFirstPanel() {
    email->SetText(Module().GetShowOptions().Email);
    TogglePanel(email->Text().empty() ? PanelType::Account : PanelType::Login);
}

void QUELVOIDController::TogglePanel(PanelType panelType) {
    loginPanel->SetActive(panelType == PanelType::Login);
    accountPanel->SetActive(panelType == PanelType::Account);
    switchAccountPanel->SetActive(panelType == PanelType::SwitchAccount);
    if (panelType == PanelType::Login) ShowLogin();
    if (panelType == PanelType::Account) ShowAccount();
    if (panelType == PanelType::SwitchAccount) ShowAccounts();
}

void QUELVOIDController::ShowLogin() {
    // Signing up gives the active account an address. Only guests may do that: others would lose the one that they have.
    const auto account = Module().AuthorizedAccount();
    signUpButton->Object()->SetActive(account && account->IsAnonymous());
}

void QUELVOIDController::ShowAccount() {
    const auto account = Module().AuthorizedAccount();
    if (!account) return TogglePanel(PanelType::Login);
    emailText->SetText(QuelvoID2::NameOf(*account));
    logOutButton->Object()->SetActive(!account->IsAnonymous());
    deleteAccountPanel->SetActive(false);
    deleteButton->Object()->SetActive(true);
}

void QUELVOIDController::ShowAccounts() {
    const auto active = Module().AuthorizedAccount();
    accountsPlace->Content()->DestroyChildren();
    for (const StoredAccount& account : Module().Accounts()) {
        const bool isActive = active && active->ID == account.ID;
        const AccountButton& entry = AccountButton::Add(account, isActive, accountsPlace->Content());
        entry.removeButton->Object()->SetActive(false);
        if (isActive) continue;
        entry.selectButton->OnClick.Add(this, [this, token = account.RefreshToken] { Send(Module().Refresh(token), &QuelvoID2::Restart); });
    }
}

void QUELVOIDController::OnAccountChange(const StoredAccount* account) {
    if (account) return;
    // Without an account there is no game to go back to.
    closeButton->SetInteractable(false);
    if (Module().HasAccounts())
        TogglePanel(PanelType::SwitchAccount);
    else
        QuelvoID2::Restart();
}

void QUELVOIDController::LogOut() {
    Popup::Show(ConfirmType::Confirmation, Translate("QUELVO_ID/log_out")).OnConfirm(this, [] {
        if (const auto account = Module().AuthorizedAccount()) Module().LogOut(*account);
    });
}

void QUELVOIDController::RequestDeletion() {
    const auto account = Module().AuthorizedAccount();
    if (!account) return;
    // A guest has no address to which a code could go.
    if (account->IsAnonymous()) return ConfirmDeletion();
    Send(Module().DeleteAccountRequest(), [this] {
        deletionCode->SetText("");
        deleteAccountPanel->SetActive(true);
        deleteButton->Object()->SetActive(false);
    });
}

void QUELVOIDController::ConfirmDeletion() {
    const auto account = Module().AuthorizedAccount();
    if (!account || (!account->IsAnonymous() && deletionCode->Text().empty())) return;
    const Popup question = QuelvoID2::AskToLose(Translate("QUELVO_ID/delete_account"), Translate("QUELVO_ID/delete_account_description"));
    question.OnConfirm(this, [this, isGuest = account->IsAnonymous()] {
        const auto confirm = [this] { Send(Module().DeleteAccountConfirm(deletionCode->Text()), [] {}); };
        if (isGuest)
            Send(Module().DeleteAccountRequest(), confirm);
        else
            confirm();
    });
    question.OnDecline(this, &QUELVOIDController::ShowAccount);
}

template <class T> void QUELVOIDController::Send(const QUELVOAPI::Core::Request<T>& request, std::function<void()> onAnswer) {
    SetBusy(true);
    request
        .OnResponse([self = Ref<QUELVOIDController>(this), onAnswer = std::move(onAnswer)](const T&) {
            if (!self) return;
            self->SetBusy(false);
            onAnswer();
        })
        .OnError([self = Ref<QUELVOIDController>(this)](const QUELVOAPI::Models::RequestError& error) {
            if (!self || error.IsRetried) return;
            self->SetBusy(false);
            QuelvoIdUIState::Tell(error);
        })
        .Execute();
}

void QUELVOIDController::SetBusy(bool isBusy) { GetComponent<CanvasGroup>()->Interactable = !isBusy; }

void QUELVOIDController::Close() {
    EndAnim([this] { DestroyMySelf(); });
}

}
