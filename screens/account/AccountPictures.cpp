#include "screens/account/AccountPictures.h"

#include "backend/QUELVO_API.h"
#include "backend/modules/QUELVOIDModule.h"

namespace Wirecat::QuelvoID {

using QUELVOAPI::QUELVO_API;
using QUELVOAPI::Models::QUELVO_ID::ImageCache;

AccountPictures::Files AccountPictures::Avatars() { return ImageCache::Stored(ImageCache::Avatars); }
AccountPictures::Files AccountPictures::Backgrounds() { return ImageCache::Stored(ImageCache::Backgrounds); }

void AccountPictures::Update() {
    const auto tell = [](const Files&) { OnChange(); };
    QUELVO_API::QUELVOID().GetAccountAvatars(tell).Execute();
    QUELVO_API::QUELVOID().GetAccountBGs(tell).Execute();
}

const AccountPictures::Files::value_type* AccountPictures::Find(const Files& files, std::string_view name) {
    const auto found = std::ranges::find(files, name, &Files::value_type::Name);
    if (found != files.end()) return &*found;
    return files.empty() ? nullptr : &files.front();
}

}
