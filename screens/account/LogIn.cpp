#include "screens/account/LogIn.h"

#include "backend/modules/QUELVOIDModule.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat::QuelvoID {

void LogIn::OnCreate() {
    for (TextField* field : {emailInput.Get(), &passwordInput->InputField()}) {
        field->OnValueChange.Add(this, &LogIn::Validate);
        SubmitWith(field, actionBtn);
    }
    OnPress(actionBtn, [this] { Send(Module().SignInV2(Email(), passwordInput->Text()), &QuelvoID2::Restart); });
    OnPress(passwordRecoveryBtn, [this] { Window().Pages().SetState(MainState::PasswordRecovery); });
    OnPress(backBtn, [this] {
        SetEmail("");
        GoBack();
    });
}

void LogIn::OnEnter() {
    passwordInput->InputField().SetText("");
    backBtn->Object()->SetActive(Window().Pages().CanGoBack());
    Validate();
}

void LogIn::Validate() { actionBtn->SetInteractable(Email().find('@') != std::string::npos && !passwordInput->Text().empty()); }

}
