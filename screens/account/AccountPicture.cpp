#include "screens/account/AccountPicture.h"

#include "screens/account/AccountPictures.h"

namespace Wirecat::QuelvoID {

void AccountPicture::OnStart() { AccountPictures::OnChange.Add(this, &AccountPicture::Refresh); }

void AccountPicture::Show(const std::string& avatar, const std::string& background) {
    _avatar = avatar;
    _background = background;
    Refresh();
}

void AccountPicture::Refresh() {
    const AccountPictures::Files avatars = AccountPictures::Avatars(), backgrounds = AccountPictures::Backgrounds();
    if (const auto* file = AccountPictures::Find(avatars, _avatar)) iconIcon->SetSprite(AccountPictures::SpriteOf(*file));
    if (const auto* file = AccountPictures::Find(backgrounds, _background)) backgroundIcon->SetSprite(AccountPictures::SpriteOf(*file));
}

}
