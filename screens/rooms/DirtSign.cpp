/*
 * Shows a sign with the number of pieces still lying about while its room is dirty, active and
 * open and no window is up. Changes in the window count, the camera's zoom and the active room all
 * lead to Refresh, which works the whole state out anew. Choosing a piece in the room opens the
 * cleaning panel on it, but only while the sign is active.
 */
#include "screens/rooms/DirtSign.h"

#include "Core/Rooms/CleaningManager.h"
#include "Core/Rooms/RoomsInfo.h"
#include "Core/Session/UserService.h"
#include "engine/motion/Tween.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/city/MainCameraFocus.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/rooms/CleaningController.h"
#include "screens/rooms/CleaningPanel.h"

namespace Wirecat {

namespace {

// As long as the main screen's keys take.
constexpr float FadeSeconds = 0.22f;

}

void DirtSign::OnStart() {
    // Without a room nothing is subscribed, so Refresh can use _room unchecked.
    if (!_room) return;
    PrefabsService::OnPrefabsChildCountChange.Add(this, [this](int count) {
        _isWindowOpen = count > 0;
        Refresh();
    });
    MainCameraFocus::Instance->OnOrtoSizeChange.Add(this, &DirtSign::Refresh);
    ActiveRoomHandler::Instance->ActiveRoomChanged.Add(this, &DirtSign::Refresh);
    _room->GetComponent<CleaningController>()->OnItemChosen.Add(this, [this](DirtyItemView* piece) {
        if (_sign->Object()->IsActive()) CleaningPanel::Open(piece);
    });
    Refresh();
}

void DirtSign::Refresh() {
    const Room room = _room->GetRoom();
    const auto& rooms = Core::UserSystem::User::Instance->RoomsData->Rooms;
    const bool isDirty = rooms.Contains(room) && !Core::UserService::Managers().CleaningManager->IsRoomCleaned(room);
    const bool isHere = ActiveRoomHandler::Instance->ActiveRoom() == _room && _room->IsRoomOpen();
    const bool isSeen = isDirty && isHere && !_isWindowOpen;
    // Only the step from hidden to shown fades in. Refresh runs at each zoom event, and would
    // otherwise set the alpha back to 0 again and again.
    if (isSeen && !_sign->Object()->IsSelfActive()) {
        Tween::KillAll(_sign.Get());
        _sign->SetAlpha(0);
        Tween::To(_sign.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, FadeSeconds);
    }
    _sign->Object()->SetActive(isSeen);
    // With 12 pieces in the room and 5 of them cleaned it says 7. A dirty room is sure to be in
    // the record, so Find has something to return.
    if (isDirty) _count->SetText(Readable(std::ssize(Core::Rooms::DirtyItems(room)) - rooms.Find(room)->CleanedTrash().Count()));
}

}
