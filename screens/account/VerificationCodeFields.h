#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "foundation/Names.h"

namespace Wirecat::QuelvoID {

// Six places for the digits of a code, and keys to enter them with. The keyboard works as well, and a code may be pasted whole.
class VerificationCodeFields : public Component {
public:
    static constexpr std::size_t MaxCodeDigits = 6;

    Event<> OnValueChanged;

    const std::string& GetCode() const { return codeField->Text(); }
    TextField& Field() const { return *codeField; }
    bool IsComplete() const { return GetCode().size() == MaxCodeDigits; }
    // After a wrong code the next key that is pressed begins another.
    void Clear() { Enter(""); }
    // Empties it, for a code that was sent to this address.
    void Begin(const std::string& email);

    static void Members(auto& type) {
        type.Field("codeField", &VerificationCodeFields::codeField)
            .Field("digits", &VerificationCodeFields::digits)
            .Field("icons", &VerificationCodeFields::icons)
            .Field("keys", &VerificationCodeFields::keys)
            .Field("pasteBtn", &VerificationCodeFields::pasteBtn)
            .Field("eraseBtn", &VerificationCodeFields::eraseBtn)
            .Field("openBtn", &VerificationCodeFields::openBtn)
            .Field("note", &VerificationCodeFields::note);
    }

protected:
    void OnCreate() override;

private:
    void Enter(const std::string& code);
    void Show();

    // Has the keys of the keyboard. What is in it shows on the caps of the six places.
    Ref<TextField> codeField;
    std::vector<Ref<Label>> digits;
    std::vector<Ref<CanvasGroup>> icons;
    // From 0 to 9.
    std::vector<Ref<Button>> keys;
    Ref<Button> pasteBtn, eraseBtn, openBtn;
    Ref<Label> note;
};

}
