/*
 * Registers the tutorial's overlay components with Layout, and its kinds of steps by name under
 * their base, TutorialStep. RegisterTutorialTypes calls it before it registers the rest.
 */
#include "engine/data/Types.h"
#include "engine/scene/Layout.h"
#include "screens/tutorial/RegisterTypes.h"
#include "screens/tutorial/StepKinds.h"
#include "screens/tutorial/TutorialOutline.h"

namespace Wirecat {

void RegisterPointerTypes() {
    Layout::Register<TutorialLight>();
    Layout::Register<TutorialOverlay>();
    Layout::Register<TutorialPointer>();
    Layout::Register<TutorialArrow>();
    Layout::Register<Arrow2D>();
    Layout::Register<TutorialSpeaker>();
    Layout::Register<TutorialDialog>();
    Layout::Register<TutorialOutline>();
    Layout::Register<TutorialSlideHand>();
    // A new kind of step has to join this list to be known by name.
    Types::RegisterByName<Core::Tutorial::TutorialStep, WaitStep, UIBlockStep, UIClickStep, Object2DClickStep, UIHighlightStep,
                          UIScrollStep, WaitClickStep, UiBecameVisible>();
}

}
