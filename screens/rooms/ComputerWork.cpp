/*
 * Looks for a free place first and only then calls Build with an empty ID, so Build must have been
 * filled in by then: calling an empty std::function throws.
 */
#include "screens/rooms/ComputerWork.h"

#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"

namespace Wirecat {

void ComputerWork::BuildNew() {
    if (Core::UserService::Managers().ComputerManager->HasFreePlaces())
        Build({});
    else
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("BUILDING_ERROR/room_no_free_pc_space"));
}

}
