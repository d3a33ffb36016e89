#pragma once

#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A page of the profile panel.
class ProfileState : public CBehaviour {
public:
    enum class PanelType { Main, NickNameChange, PictureChange };

    PanelType Type = PanelType::Main;
    // The size of the tray on which the page lies.
    Vec2 Tray;

    virtual void SetActive(bool active) { Object()->SetActive(active); }
    // The player is done with it. Says whether the page can be left; if not, they have been told why.
    virtual bool Finish() { return true; }

    static void Members(auto& type) { type.Field("type", &ProfileState::Type).Field("tray", &ProfileState::Tray); }
};

}
