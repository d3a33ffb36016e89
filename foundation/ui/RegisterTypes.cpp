/*
 * Registers the shared services, panels and widgets with Layout by their types, and adds a
 * property to the clips that Animation plays. The one function does it all in a single pass and
 * keeps nothing itself. A component that layouts are to name needs its own line here, whatever its
 * header declares.
 */
#include "foundation/ui/RegisterTypes.h"

#include "engine/motion/Animation.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ConfirmPanel.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/BobbingAnimation.h"
#include "foundation/widgets/ButtonAction.h"
#include "foundation/widgets/CustomGridLayoutGroup.h"
#include "foundation/widgets/EnsureOneToggleOn.h"
#include "foundation/widgets/HorizontalInfiniteScroll.h"
#include "foundation/widgets/InfinityRotateRect.h"
#include "foundation/widgets/MoreBelow.h"
#include "foundation/widgets/PressedByReturn.h"
#include "foundation/widgets/ReplacingKeys.h"
#include "foundation/widgets/SnugTray.h"
#include "foundation/widgets/SwipeArea.h"
#include "foundation/widgets/TextAppearing.h"
#include "foundation/widgets/TimerUIController.h"
#include "foundation/widgets/UIRunningLineLegacy.h"

namespace Wirecat {

void RegisterFoundationTypes() {
    Layout::Register<AudioService>();
    Layout::Register<PrefabsController>();
    Layout::Register<PrefabsService>();
    Layout::Register<ConfirmPanel>();
    Layout::Register<ExceptionPanel>();

    Layout::Register<BobbingAnimation>();
    Layout::Register<ButtonAction>();
    // The word is also the name of the field in which ButtonAction takes the window's key, so a
    // Key with alias="Shop" needs no other mention of the component. Rename one and the other has
    // to follow.
    Layout::RegisterShorthand("alias", "ButtonAction");
    Layout::Register<CustomGridLayoutGroup>();
    Layout::Register<EnsureOneToggleOn>();
    Layout::Register<HorizontalInfiniteScroll>();
    Layout::Register<InfinityRotateRect>();
    Layout::Register<MoreBelow>();
    Layout::Register<PressedByReturn>();
    Layout::Register<ReplacingKeys>();
    Layout::Register<SnugTray>();
    Layout::Register<SwipeArea>();
    Layout::Register<TextAppearing>();
    Layout::Register<TimerUIController>();
    Layout::Register<UIRunningLineLegacy>();

    // Windows with clips of their own have it.
    Layout::Register<Animation>();
    // With it a clip of no length is a look that a widget can be given by its name.
    Clip::RegisterProperty("color", [](GameObject& object, const std::string& color) {
        // An object without a Graphic is passed over. The name is looked up at each call, so the
        // colour is the one that the theme gives at that moment.
        if (auto* graphic = object.GetComponent<Graphic>()) graphic->SetTint(Theme::FindColor(color));
    });
}

}
