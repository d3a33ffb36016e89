#pragma once

#include "backend/core/Request.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "foundation/ui/CBehaviour.h"

namespace QUELVOAPI::Models::QUELVO_ID {
struct Account;
}

namespace Wirecat::QuelvoID {

// All that is done with accounts every day, on one small panel: who plays, signing in, changing over, leaving. What takes several steps
// is left to the account window.
class QUELVOIDController : public CBehaviour {
public:
    enum class PanelType { Nan, Login, Account, SwitchAccount };

    void TogglePanel(PanelType panelType);

    static void Members(auto& type) {
        type.Field("loginPanel", &QUELVOIDController::loginPanel)
            .Field("accountPanel", &QUELVOIDController::accountPanel)
            .Field("switchAccountPanel", &QUELVOIDController::switchAccountPanel)
            .Field("deleteAccountPanel", &QUELVOIDController::deleteAccountPanel)
            .Field("email", &QUELVOIDController::email)
            .Field("password", &QUELVOIDController::password)
            .Field("deletionCode", &QUELVOIDController::deletionCode)
            .Field("emailText", &QUELVOIDController::emailText)
            .Field("accountsPlace", &QUELVOIDController::accountsPlace)
            .Field("signInButton", &QUELVOIDController::signInButton)
            .Field("signUpButton", &QUELVOIDController::signUpButton)
            .Field("restoreButton", &QUELVOIDController::restoreButton)
            .Field("changeButton", &QUELVOIDController::changeButton)
            .Field("logOutButton", &QUELVOIDController::logOutButton)
            .Field("deleteButton", &QUELVOIDController::deleteButton)
            .Field("sendCodeButton", &QUELVOIDController::sendCodeButton)
            .Field("addAccountButton", &QUELVOIDController::addAccountButton)
            .Field("closeButton", &QUELVOIDController::closeButton);
    }

protected:
    void OnStart() override;

private:
    using StoredAccount = QUELVOAPI::Models::QUELVO_ID::Account;

    void ShowFirstPanel();
    void ShowLogin();
    void ShowAccount();
    void ShowAccounts();
    void OnAccountChange(const StoredAccount* account);
    void LogOut();
    void RequestDeletion();
    void ConfirmDeletion();
    void Close();

    // Nothing can be pressed until the answer is there.
    template <class T> void Send(const QUELVOAPI::Core::Request<T>& request, std::function<void()> onAnswer);
    void SetBusy(bool isBusy);

    Ref<GameObject> loginPanel, accountPanel, switchAccountPanel, deleteAccountPanel;
    Ref<TextField> email, password, deletionCode;
    Ref<Label> emailText;
    Ref<ScrollView> accountsPlace;
    Ref<Button> signInButton, signUpButton, restoreButton, changeButton, logOutButton, deleteButton, sendCodeButton, addAccountButton,
        closeButton;
};

}
