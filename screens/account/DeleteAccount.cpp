#include "screens/account/DeleteAccount.h"

#include "backend/modules/QUELVOIDModule.h"

namespace Wirecat::QuelvoID {

void DeleteAccount::OnCreate() {
    StepsPanel::OnCreate();
    codeFields->OnValueChanged.Add(this, &DeleteAccount::Validate);
}

void DeleteAccount::OnEnter() {
    if (const auto account = Module().AuthorizedAccount()) codeFields->Begin(account->Email.value_or(""));
}

std::vector<StepsPanel::Step> DeleteAccount::MakeSteps() {
    return {{"QUELVO_ID/delete", [this] { return codeFields->IsComplete(); },
             // Nothing to do after the answer: the window reacts to the account's removal.
             [this] {
                 Send(
                     Module().DeleteAccountConfirm(codeFields->GetCode()), [] {}, [this] { codeFields->Clear(); });
             }}};
}

}
