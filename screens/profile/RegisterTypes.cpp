/*
 * Registers with Layout the component classes that make up the profile window, from the panel's
 * handler and its pages down to the scrolling selectors and the pictures. ProfileState isn't in
 * the list, as it is only the base that pages build on.
 */
#include "screens/profile/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/profile/ElementSelector.h"
#include "screens/profile/ElementSelectorsScroll.h"
#include "screens/profile/MainState.h"
#include "screens/profile/NickNameChangeState.h"
#include "screens/profile/PictureChangeState.h"
#include "screens/profile/ProfilePanelHandler.h"
#include "screens/profile/ProfilePictureView.h"
#include "screens/profile/RoundPicture.h"

namespace Wirecat {

void RegisterProfileTypes() {
    Layout::Register<ProfilePanelHandler>();
    Layout::Register<MainState>();
    Layout::Register<NickNameChangeState>();
    Layout::Register<PictureChangeState>();
    Layout::Register<ElementSelectorsScroll>();
    Layout::Register<ElementSelector>();
    Layout::Register<ProfilePictureView>();
    Layout::Register<RoundPicture>();
}

}
