#pragma once

#include "screens/account/NewPassword.h"
#include "screens/account/StepsPanel.h"
#include "screens/account/VerificationCodeFields.h"

namespace Wirecat::QuelvoID {

// A new password for those who have forgotten theirs and can read a code that is sent to their address.
class PasswordRecovery : public StepsPanel {
public:
    static void Members(auto& type) {
        StepsPanel::Members(type);
        type.Field("emailInput", &PasswordRecovery::emailInput)
            .Field("codeFields", &PasswordRecovery::codeFields)
            .Field("newPassword", &PasswordRecovery::newPassword);
    }

protected:
    void OnCreate() override;
    void OnEnter() override;
    std::vector<Step> MakeSteps() override;

private:
    Ref<TextField> emailInput;
    Ref<VerificationCodeFields> codeFields;
    Ref<NewPassword> newPassword;
};

}
