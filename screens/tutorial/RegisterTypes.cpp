#include "screens/tutorial/RegisterTypes.h"

#include "engine/data/Types.h"
#include "engine/scene/Layout.h"
#include "screens/tutorial/ObjectFind.h"
#include "screens/tutorial/TutorialService.h"

namespace Wirecat {

void RegisterTutorialTypes() {
    RegisterPointerTypes();
    Layout::Register<TutorialService>();
    Types::RegisterByName<IFindable, TransformFind, RectTransformFind, InventoryRURItemFinder>();
    Types::RegisterByName<ObjectFind, TransformFind, RectTransformFind, InventoryRURItemFinder>();
}

}
