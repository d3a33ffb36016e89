/*
 * Leads a guest through address, code, password, birth date and gender, in that order. MakeSteps
 * describes each step by its key, its condition and its action, and the actions send a request or
 * move on directly. The window can't be closed between the confirmed code and the answer to the
 * last request.
 */
#include "screens/account/SignUp.h"

#include "backend/modules/QUELVOIDModule.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat::QuelvoID {

void SignUp::OnCreate() {
    StepsPanel::OnCreate();
    ValidateWith(*emailInput);
    codeFields->OnValueChanged.Add(this, &SignUp::Validate);
    newPassword->OnValueChanged.Add(this, &SignUp::Validate);
    datePicker->OnChange.Add(this, &SignUp::Validate);
    SubmitWith(&codeFields->Field(), actionBtn);
    SubmitWith(&newPassword->LastField(), actionBtn);
}

// Enter calls this before it looks for an empty field, so the cleared address can take the cursor.
void SignUp::OnEnter() {
    emailInput->SetText("");
    newPassword->Clear();
}

std::vector<StepsPanel::Step> SignUp::MakeSteps() {
    const auto always = [] { return true; };
    return {
        {"QUELVO_ID/continue", [this] { return IsEmail(emailInput->Text()); },
         [this] {
             Send(Module().CheckEmail(emailInput->Text()), [this] {
                 Advance();
                 codeFields->Begin(emailInput->Text());
             });
         }},
        {"QUELVO_ID/submit", [this] { return codeFields->IsComplete(); },
         [this] {
             // A refused code is cleared for a new try. If the backend is merely away, Send skips
             // the refusal handler and the code stays, ready to be sent again.
             Send(
                 Module().SetEmail(emailInput->Text(), codeFields->GetCode()),
                 [this] {
                     Window().SetCloseAvailability(false);
                     Advance(true);
                 },
                 [this] { codeFields->Clear(); });
         }},
        {"QUELVO_ID/continue", [this] { return newPassword->IsReady(); },
         [this] { Send(Module().SetPassword(newPassword->Text()), [this] { Advance(true); }); }},
        {"QUELVO_ID/continue", always, [this] { Advance(); }, [this] { return !datePicker->Date(); }},
        {"QUELVO_ID/finish", always, [this] { Finish(); }},
    };
}

// Call it after the page has been set: Enter puts the steps back to the first one and would undo
// the jump.
void SignUp::JumpToPasswordStep() { GetComponent<SignUpStateMachine>()->SetState(SignUpState::Password, true); }

void SignUp::Finish() {
    using QUELVOAPI::Models::QUELVO_ID::Gender;
    const std::vector<Toggle*> choices = genderSwitch->Toggles();
    const auto chosen = std::ranges::find(choices, genderSwitch->Selected());
    // The toggle's position plus one is the enum value: the first gives 1, the third 2 + 1 = 3.
    // The toggles must therefore stand in the order of the enum. With none selected, find returns
    // the end and the result is None.
    const Gender gender = chosen == choices.end() ? Gender::None : static_cast<Gender>(chosen - choices.begin() + 1);
    Send(Module().SetBirthNGenderData(datePicker->Date(), gender), [this] {
        // Lifts the ban on closing that the code step or the jump to the password has set.
        Window().SetCloseAvailability(true);
        Window().Pages().SetState(MainState::AccountManager, true);
    });
}

}
