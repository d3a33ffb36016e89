#pragma once

#include "screens/account/PasswordField.h"
#include "screens/account/QuelvoIdUIState.h"

namespace Wirecat::QuelvoID {

// Signs a player in by e-mail address and password.
class LogIn : public QuelvoIdUIState {
public:
    const std::string& Email() const { return emailInput->Text(); }
    void SetEmail(const std::string& email) { emailInput->SetText(email); }

    static void Members(auto& type) {
        type.Field("emailInput", &LogIn::emailInput)
            .Field("passwordInput", &LogIn::passwordInput)
            .Field("passwordRecoveryBtn", &LogIn::passwordRecoveryBtn)
            .Field("backBtn", &LogIn::backBtn)
            .Field("actionBtn", &LogIn::actionBtn);
    }

protected:
    void OnCreate() override;
    void OnEnter() override;

private:
    void Validate();

    Ref<TextField> emailInput;
    Ref<PasswordField> passwordInput;
    Ref<Button> passwordRecoveryBtn, backBtn, actionBtn;
};

}
