#include "screens/account/BaseState.h"

#include "backend/modules/QUELVOIDModule.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat::QuelvoID {

void BaseState::OnCreate() {
    OnPress(logInBtn, [this] { Window().Pages().SetState(MainState::LogIn); });
    OnPress(singUpBtn, [this] { Window().Pages().SetState(MainState::SignUp); });
    OnPress(_newGuestBtn, [this] { StartAsNewGuest(); });
    OnPress(_backButton, [this] { GoBack(); });
}

void BaseState::OnEnter() {
    const auto account = Module().AuthorizedAccount();
    const bool isGuest = account && account->IsAnonymous();
    singUpBtn->Object()->SetActive(isGuest);
    _newGuestBtn->Object()->SetActive(!isGuest);
    _backButton->Object()->SetActive(Window().Pages().CanGoBack());
    _title->SetText(QuelvoLocalization::Translate(isGuest ? "LOADING/guest" : "QUELVO_ID/choice_title"));
    _note->SetText(QuelvoLocalization::Translate(isGuest ? "QUELVO_ID/guest_note" : "QUELVO_ID/choice_note"));
}

void BaseState::StartAsNewGuest() { Send(Module().SignUpNewGuest(), &QuelvoID2::Restart); }

}
