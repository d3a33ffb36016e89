/*
 * Lets the player edit the name, avatar and background of the active account on a draft. OnEnter
 * copies the account into the text field and the two choice strings, the tiles and the field
 * change only those, and Save sends all three together. The tiles are built from the picture
 * lists, and again whenever AccountPictures reports a change.
 */
#include "screens/account/QuelvoIDEditAccount.h"

#include "backend/modules/QUELVOIDModule.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/values/Text.h"

namespace Wirecat::QuelvoID {

void QuelvoIDEditAccount::OnCreate() {
    nameInputField->OnValueChange.Add(this, &QuelvoIDEditAccount::Validate);
    SubmitWith(nameInputField, actionBtn);
    OnPress(actionBtn, [this] { Save(); });
    OnPress(backBtn, [this] { GoBack(); });
}

void QuelvoIDEditAccount::OnStart() {
    AccountPictures::OnChange.Add(this, [this] { ShowTiles(); });
}

void QuelvoIDEditAccount::ShowTiles() {
    ShowTiles(_avatarsContent, AccountPictures::Avatars(), _avatar);
    ShowTiles(_bgsContent, AccountPictures::Backgrounds(), _background);
}

// Can run repeatedly: tiles are found by picture name and only missing ones are created. The
// handlers keep a reference to `choice`, so it must be a member that outlives them, as _avatar and
// _background do.
void QuelvoIDEditAccount::ShowTiles(const Ref<ScrollView>& content, const AccountPictures::Files& pictures, std::string& choice) {
    // Until the list is there the account's own choice stays untouched.
    if (pictures.empty()) return;
    choice = AccountPictures::Find(pictures, choice)->Name;
    for (const auto& picture : pictures) {
        GameObject* tile = content->Content()->Find(picture.Name);
        if (!tile) {
            tile = Layout::Create("global/EditItem", content->Content());
            tile->Name = picture.Name;
            Child<Image>(*tile, "Picture").SetSprite(AccountPictures::SpriteOf(picture));
            tile->GetComponent<Toggle>()->OnValueChange.Add(this, [this, name = picture.Name, &choice](bool isOn) {
                if (!isOn) return;
                choice = name;
                ShowChoice();
            });
        }
        // Set silently, so that marking the current picture does not run the handler above.
        if (picture.Name == choice) tile->GetComponent<Toggle>()->SetOnSilently(true);
    }
}

void QuelvoIDEditAccount::OnEnter() {
    const auto account = Module().AuthorizedAccount();
    if (!account) return;
    nameInputField->SetText(account->NickName);
    Validate();
    // Both choices have to be filled before ShowTiles, which marks the tiles by them.
    _avatar = account->Avatar;
    _background = account->AvatarBg;
    ShowTiles();
    ShowChoice();
}

// Blanks alone don't count as a name: three spaces trim to nothing and disable the button. Save
// trims in the same way.
void QuelvoIDEditAccount::Validate() { actionBtn->SetInteractable(!Text::Trim(nameInputField->Text()).empty()); }
void QuelvoIDEditAccount::ShowChoice() { _picture->Show(_avatar, _background); }

void QuelvoIDEditAccount::Save() {
    Send(Module().SetAvatarNNickData(_avatar, _background, Text::Trim(nameInputField->Text())), [this] { GoBack(); });
}

}
