#include "screens/account/PasswordRecovery.h"

#include "backend/modules/QUELVOIDModule.h"
#include "screens/account/LogIn.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat::QuelvoID {

void PasswordRecovery::OnCreate() {
    StepsPanel::OnCreate();
    ValidateWith(*emailInput);
    codeFields->OnValueChanged.Add(this, &PasswordRecovery::Validate);
    newPassword->OnValueChanged.Add(this, &PasswordRecovery::Validate);
    SubmitWith(&codeFields->Field(), actionBtn);
    SubmitWith(&newPassword->LastField(), actionBtn);
}

void PasswordRecovery::OnEnter() {
    emailInput->SetText(Window().LogInPage().Email());
    newPassword->Clear();
}

std::vector<StepsPanel::Step> PasswordRecovery::MakeSteps() {
    return {
        {"QUELVO_ID/continue", [this] { return IsEmail(emailInput->Text()); },
         [this] {
             Send(Module().RequestPasswordChange(emailInput->Text()), [this] {
                 Advance();
                 codeFields->Begin(emailInput->Text());
             });
         }},
        {"QUELVO_ID/submit", [this] { return codeFields->IsComplete(); }, [this] { Advance(); }},
        // The backend tests the code only with the new password. A player who has mistyped it can go back.
        {"QUELVO_ID/reset", [this] { return newPassword->IsReady(); },
         [this] {
             Send(Module().ChangePassword(emailInput->Text(), newPassword->Text(), codeFields->GetCode()), [this] {
                 Window().LogInPage().SetEmail(emailInput->Text());
                 SubStateMachine()->ClearHistory();
                 GoBack();
             });
         }},
    };
}

}
