/*
 * Fills the player's card with nickname, stars and level, and leads its buttons to the pages for
 * changing picture and nickname. The buttons are wired once in OnCreate, while the values are read
 * again whenever the card is enabled, so a new nickname shows on return from its page.
 */
#include "screens/profile/MainState.h"

#include "Core/Profile/Information.h"
#include "Core/Reputation/LevelData.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/profile/NickName.h"
#include "screens/profile/ProfilePanelHandler.h"

namespace Wirecat {

using namespace Core::UserSystem;

namespace {

constexpr float NickNameSize = 38;

}

void MainState::OnCreate() {
    // Without the change button the picture can't be pressed either; the nickname can be changed
    // in both cases.
    if (_pictureChangeBtn) {
        for (const Ref<Button>& button : {_pictureChangeBtn, _picture}) button->OnClick.Add(this, &MainState::GoToPictureChange);
    } else {
        _picture->SetInteractable(false);
    }
    for (const Ref<Button>& button : {_nickNameChangeBtn, _nameSign}) button->OnClick.Add(this, &MainState::GoToNick);
}

void MainState::OnEnable() {
    const auto& user = User::Instance;
    ShowNickName(*_nickNameTxt, user->Information->NickName, NickNameSize);
    _starsCountTxt->SetText(Format("{0:N0}", (*user->Wallet)[CurrencyType::STAR].Value()));
    _levelTxt->SetText(QuelvoLocalization::Translate("GLOBAL_UI/level", {Readable(user->LevelData->Level())}));
}

// The card has to lie below a ProfilePanelHandler, as the result of the search is used unchecked.
void MainState::GoToPictureChange() { Object()->GetComponentInParents<ProfilePanelHandler>()->SetState(PanelType::PictureChange); }
void MainState::GoToNick() { Object()->GetComponentInParents<ProfilePanelHandler>()->SetState(PanelType::NickNameChange); }

}
