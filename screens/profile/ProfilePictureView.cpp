/*
 * Draws a profile picture from its avatar, background and frame. A view marked as the player's own
 * draws itself and follows OnPictureUpdated; another one stays as laid out until SetFromPP or
 * SetSprites is called.
 */
#include "screens/profile/ProfilePictureView.h"

#include "Core/Profile/Information.h"
#include "Core/Profile/InformationManager.h"
#include "Core/User/User.h"

namespace Wirecat {

using Core::UserSystem::User;

void ProfilePictureView::OnCreate() {
    if (!_isSelf) return;
    auto& picture = User::Instance->Information->ProfilePicture;
    picture.OnPictureUpdated.Add(this, [this] { SetFromPP(User::Instance->Information->ProfilePicture); });
    // The event reports only later changes, so the present picture is drawn once here.
    SetFromPP(picture);
}

void ProfilePictureView::SetFromPP(const Core::UserSystem::ProfilePicture& profilePicture) {
    using Core::Managers::InformationManager;
    using enum InformationManager::Layer;
    const auto sprite = [&](InformationManager::Layer layer) { return InformationManager::GetSprite(profilePicture, layer); };
    SetSprites(sprite(Avatar), sprite(Background), sprite(Frame));
}

void ProfilePictureView::SetSprites(const std::string& avatar, const std::string& background, const std::string& frame) {
    _avatarImg->SetSprite(avatar);
    _backgroundImg->SetSprite(background);
    _frameImg->SetSprite(frame);
    // Switched both ways, so that a frame chosen after none comes back into view.
    _frameImg->Object()->SetActive(!frame.empty());
}

}
