#include "screens/account/AccountState.h"

#include "backend/modules/QUELVOIDModule.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat::QuelvoID {

void AccountState::OnCreate() {
    const auto open = [this](AccountManagerState page) { Object()->GetComponentInParents<AccountManagerStateMachine>()->SetState(page); };
    OnPress(editBtn, [open] { open(AccountManagerState::NickAvatar); });
    OnPress(_signUpBtn, [this] { Window().Pages().SetState(MainState::SignUp); });
    OnPress(settingsBtn, [open] { open(AccountManagerState::Settings); });
}

void AccountState::OnEnter() {
    const auto account = Module().AuthorizedAccount();
    if (!account) return;
    nameText->SetText(QuelvoID2::NameOf(*account));
    emailText->SetText(QuelvoID2::NoteOf(*account));
    _signUpBtn->Object()->SetActive(account->IsAnonymous());
    _picture->Show(account->Avatar, account->AvatarBg);
}

}
