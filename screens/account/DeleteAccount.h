#pragma once

#include "screens/account/StepsPanel.h"
#include "screens/account/VerificationCodeFields.h"

namespace Wirecat::QuelvoID {

// The last step before an account is gone: the code that was sent to its address.
class DeleteAccount : public StepsPanel {
public:
    static void Members(auto& type) {
        StepsPanel::Members(type);
        type.Field("codeFields", &DeleteAccount::codeFields);
    }

protected:
    void OnCreate() override;
    void OnEnter() override;
    std::vector<Step> MakeSteps() override;

private:
    Ref<VerificationCodeFields> codeFields;
};

}
