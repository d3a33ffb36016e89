#include "screens/account/NewPassword.h"

#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::QuelvoID {

namespace {

constexpr std::size_t ShortestPassword = 6;

}

void NewPassword::OnCreate() {
    for (const Ref<PasswordField>& field : {passwordInput, confirmPasswordInput}) {
        field->InputField().OnValueChange.Add(this, [this] {
            Show();
            OnValueChanged();
        });
    }
}

bool NewPassword::IsReady() const { return IsSame() && Text().size() >= ShortestPassword; }

void NewPassword::Clear() {
    for (const Ref<PasswordField>& field : {passwordInput, confirmPasswordInput}) field->InputField().SetText("");
}

void NewPassword::Show() {
    confirmPasswordInput->CheckMarkActive(IsReady());
    // As long as it can still become the same, the player is only writing.
    const bool isWrong = !Text().starts_with(confirmPasswordInput->Text());
    hint->SetText(QuelvoLocalization::Translate(isWrong ? "QUELVO_ID/passwords_do_not_match" : "QUELVO_ID/password_rule"));
}

}
