#pragma once

#include "engine/ui/Label.h"
#include "screens/account/AccountPicture.h"
#include "screens/account/QuelvoIdUIState.h"

namespace Wirecat::QuelvoID {

// The active account: who it is, and the ways to change that.
class AccountState : public QuelvoIdUIState {
public:
    static void Members(auto& type) {
        type.Field("editBtn", &AccountState::editBtn)
            .Field("settingsBtn", &AccountState::settingsBtn)
            .Field("_signUpBtn", &AccountState::_signUpBtn)
            .Field("nameText", &AccountState::nameText)
            .Field("emailText", &AccountState::emailText)
            .Field("_picture", &AccountState::_picture);
    }

protected:
    void OnCreate() override;
    void OnEnter() override;

private:
    Ref<Button> editBtn, settingsBtn;
    // Only a guest sees it.
    Ref<Button> _signUpBtn;
    Ref<Label> nameText, emailText;
    Ref<AccountPicture> _picture;
};

}
