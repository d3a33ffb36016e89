#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "screens/profile/ProfileState.h"

namespace Wirecat {

// The player's card: their picture, nickname and stars, and the ways to the pages that change them. It stands on the page of
// the picture as well.
class MainState : public ProfileState {
public:
    void GoToPictureChange();
    void GoToNick();

    static void Members(auto& type) {
        ProfileState::Members(type);
        type.Field("_pictureChangeBtn", &MainState::_pictureChangeBtn)
            .Field("_nickNameChangeBtn", &MainState::_nickNameChangeBtn)
            .Field("_nameSign", &MainState::_nameSign)
            .Field("_picture", &MainState::_picture)
            .Field("_nickNameTxt", &MainState::_nickNameTxt)
            .Field("_starsCountTxt", &MainState::_starsCountTxt)
            .Field("_levelTxt", &MainState::_levelTxt);
    }

protected:
    void OnCreate() override;
    void OnEnable() override;

private:
    // The first may be absent.
    Ref<Button> _pictureChangeBtn, _nickNameChangeBtn;
    // They lead where the keys on them do.
    Ref<Button> _nameSign, _picture;
    Ref<Label> _nickNameTxt, _starsCountTxt, _levelTxt;
};

}
