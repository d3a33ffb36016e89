/*
 * Shows why a place is closed, with a picture and two texts, until the button or a call of Close
 * ends it.
 */
#include "screens/reputation/LockedBuildingPOPUP.h"

namespace Wirecat {

void LockedBuildingPOPUP::OnStart() {
    StartAnim();
    closeBtn->OnClick.Add(this, &LockedBuildingPOPUP::Close);
}

void LockedBuildingPOPUP::Set(const std::string& sprite, const std::string& headerText, const std::string& descriptionText) {
    icon->SetSprite(sprite);
    header->SetText(headerText);
    description->SetText(descriptionText);
}

void LockedBuildingPOPUP::Close() {
    // Destroyed after the animation, which would otherwise be cut off.
    EndAnim([this] { DestroyMySelf(); });
}

}
