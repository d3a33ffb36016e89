/*
 * Registers the spotlight, overlays, pointers and speakers of the tutorial with Layout. It deals
 * with components alone; the kinds of steps are registered in RegisterPointerTypes.
 */
#include "engine/scene/Layout.h"
#include "screens/tutorial/TutorialArrow.h"
#include "screens/tutorial/TutorialOutline.h"
#include "screens/tutorial/TutorialSlideHand.h"

namespace Wirecat {

void RegisterPointers() {
    Layout::Register<Spotlight>();
    Layout::Register<TutorialOverlay>();
    Layout::Register<TutorialPointer>();
    Layout::Register<TutorialArrow>();
    Layout::Register<Arrow2D>();
    Layout::Register<TutorialSpeaker>();
    Layout::Register<TutorialDialog>();
    Layout::Register<TutorialOutline>();
    Layout::Register<TutorialSlideHand>();
}

}
