#include "screens/account/QuelvoIDEditAccount.h"

#include "backend/modules/QUELVOIDModule.h"
#include "engine/scene/Layout.h"
#include "engine/values/Text.h"
#include "screens/account/QuelvoID2.h"

namespace Wirecat::QuelvoID {

void QuelvoIDEditAccount::OnCreate() {
    AddTiles(_avatarsContent, AccountPicture::Avatars, _avatar);
    AddTiles(_bgsContent, AccountPicture::Backgrounds, _background);
    nameInputField->OnValueChange.Add(this, &QuelvoIDEditAccount::Validate);
    SubmitWith(nameInputField, actionBtn);
    OnPress(actionBtn, [this] { Save(); });
    OnPress(backBtn, [this] { GoBack(); });
}

void QuelvoIDEditAccount::AddTiles(const Ref<ScrollView>& content, std::span<const char* const> pictures, std::string& choice) {
    for (const char* picture : pictures) {
        GameObject* tile = Layout::Create("global/EditItem", content->Content());
        tile->Name = picture;
        tile->Find("Picture")->GetComponent<Image>()->SetSprite(picture);
        tile->GetComponent<Toggle>()->OnValueChange.Add(this, [this, picture, &choice](bool isOn) {
            if (!isOn) return;
            choice = picture;
            ShowChoice();
        });
    }
}

void QuelvoIDEditAccount::OnEnter() {
    const auto account = Module().AuthorizedAccount();
    if (!account) return;
    nameInputField->SetText(account->NickName);
    Validate();
    _avatar = AccountPicture::Find(AccountPicture::Avatars, account->Avatar);
    _background = AccountPicture::Find(AccountPicture::Backgrounds, account->AvatarBg);
    _avatarsContent->Content()->Find(_avatar)->GetComponent<Toggle>()->SetOnSilently(true);
    _bgsContent->Content()->Find(_background)->GetComponent<Toggle>()->SetOnSilently(true);
    ShowChoice();
}

void QuelvoIDEditAccount::Validate() { actionBtn->SetInteractable(!Text::Trim(nameInputField->Text()).empty()); }
void QuelvoIDEditAccount::ShowChoice() { _picture->Show(_avatar, _background); }

void QuelvoIDEditAccount::Save() {
    Send(Module().SetAvatarNNickData(_avatar, _background, std::string(Text::Trim(nameInputField->Text()))), [this] { GoBack(); });
}

}
