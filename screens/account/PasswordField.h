#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/TextField.h"
#include "foundation/Names.h"

namespace Wirecat::QuelvoID {

// A field for a password, which shows dots until the player presses the eye. A mark says that it matches another one.
class PasswordField : public Component {
public:
    TextField& InputField() const { return *inputField; }
    const std::string& Text() const { return inputField->Text(); }
    void CheckMarkActive(bool isActive) { checkMark->SetActive(isActive); }

    static void Members(auto& type) {
        type.Field("inputField", &PasswordField::inputField)
            .Field("viewBtn", &PasswordField::viewBtn)
            .Field("checkMark", &PasswordField::checkMark);
    }

protected:
    void OnStart() override {
        viewBtn->OnClick.Add(this, [this] {
            const bool isHidden = inputField->Content == TextContent::Password;
            inputField->Content = isHidden ? TextContent::Text : TextContent::Password;
            // Draws the letters again, as dots or as they are.
            inputField->SetTextSilently(std::string(Text()));
            viewBtn->GetComponent<Graphic>()->SetAlpha(isHidden ? SeenAlpha : HiddenAlpha);
        });
    }

private:
    static constexpr float HiddenAlpha = 0.7f, SeenAlpha = 0.3f;

    Ref<TextField> inputField;
    Ref<Button> viewBtn;
    Ref<GameObject> checkMark;
};

}
