#pragma once

#include "engine/ui/Toggle.h"
#include "screens/account/DatePicker.h"
#include "screens/account/NewPassword.h"
#include "screens/account/StepsPanel.h"
#include "screens/account/VerificationCodeFields.h"

namespace Wirecat::QuelvoID {

// Gives a guest's account an e-mail address and a password, so that the player can sign in to it elsewhere. Once the address
// is confirmed there is no way back: without a password the account could be lost.
class SignUp : public StepsPanel {
public:
    // For a player who has confirmed the address in an earlier session.
    void JumpToPasswordStep();

    static void Members(auto& type) {
        StepsPanel::Members(type);
        type.Field("emailInput", &SignUp::emailInput)
            .Field("codeFields", &SignUp::codeFields)
            .Field("newPassword", &SignUp::newPassword)
            .Field("datePicker", &SignUp::datePicker)
            .Field("genderSwitch", &SignUp::genderSwitch);
    }

protected:
    void OnCreate() override;
    void OnEnter() override;
    std::vector<Step> MakeSteps() override;

private:
    void Finish();

    Ref<TextField> emailInput;
    Ref<VerificationCodeFields> codeFields;
    Ref<NewPassword> newPassword;
    Ref<DatePicker> datePicker;
    Ref<ToggleGroup> genderSwitch;
};

}
