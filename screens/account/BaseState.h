#pragma once

#include "engine/ui/Label.h"
#include "screens/account/QuelvoIdUIState.h"

namespace Wirecat::QuelvoID {

// Where an account begins: a guest saves their progress, anybody can log in, and whoever has an account can start anew as a guest.
class BaseState : public QuelvoIdUIState {
public:
    static void Members(auto& type) {
        type.Field("logInBtn", &BaseState::logInBtn)
            .Field("singUpBtn", &BaseState::singUpBtn)
            .Field("_newGuestBtn", &BaseState::_newGuestBtn)
            .Field("_backButton", &BaseState::_backButton)
            .Field("_title", &BaseState::_title)
            .Field("_note", &BaseState::_note);
    }

protected:
    void OnCreate() override;
    void OnEnter() override;

private:
    void StartAsNewGuest();

    Ref<Button> logInBtn, singUpBtn, _newGuestBtn, _backButton;
    Ref<Label> _title, _note;
};

}
