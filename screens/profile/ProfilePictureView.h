#pragma once

#include "Core/Profile/ProfilePicture.h"
#include "engine/ui/Button.h"

namespace Wirecat {

// A player's picture: a face before a background, in a frame. The player's own follows their choices.
class ProfilePictureView : public Component {
public:
    void SetFromPP(const Core::UserSystem::ProfilePicture& profilePicture);
    // Takes their names. An empty one leaves its layer out.
    void SetSprites(const std::string& avatar, const std::string& background, const std::string& frame);

    int AddClickAction(std::function<void()> action) { return GetComponent<Button>()->OnClick.Add(this, std::move(action)); }
    void RemoveClickAction(int action) { GetComponent<Button>()->OnClick.Remove(action); }

    static void Members(auto& type) {
        type.Field("_avatarImg", &ProfilePictureView::_avatarImg)
            .Field("_backgroundImg", &ProfilePictureView::_backgroundImg)
            .Field("_frameImg", &ProfilePictureView::_frameImg)
            .Field("_isSelf", &ProfilePictureView::_isSelf);
    }

protected:
    void OnCreate() override;

private:
    Ref<Image> _avatarImg, _backgroundImg, _frameImg;
    bool _isSelf = false;
};

}
