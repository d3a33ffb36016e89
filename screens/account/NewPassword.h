#pragma once

#include "engine/ui/Label.h"
#include "screens/account/PasswordField.h"

namespace Wirecat::QuelvoID {

// A password that the player thinks up, and writes twice.
class NewPassword : public Component {
public:
    Event<> OnValueChanged;

    const std::string& Text() const { return passwordInput->Text(); }
    bool IsReady() const;
    void Clear();
    TextField& LastField() const { return confirmPasswordInput->InputField(); }

    static void Members(auto& type) {
        type.Field("passwordInput", &NewPassword::passwordInput)
            .Field("confirmPasswordInput", &NewPassword::confirmPasswordInput)
            .Field("hint", &NewPassword::hint);
    }

protected:
    void OnCreate() override;
    void OnEnable() override { Show(); }

private:
    bool IsSame() const { return Text() == confirmPasswordInput->Text(); }
    void Show();

    Ref<PasswordField> passwordInput, confirmPasswordInput;
    // What is still missing.
    Ref<Label> hint;
};

}
