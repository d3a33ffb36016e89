#pragma once

#include "screens/profile/ProfileState.h"

namespace Wirecat {

// The page on which the player puts their picture together, from a row of pictures for each of its layers.
class PictureChangeState : public ProfileState {
public:
    static void Members(auto& type) { ProfileState::Members(type); }
};

}
