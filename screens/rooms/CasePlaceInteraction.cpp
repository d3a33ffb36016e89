/*
 * Shows a computer on its place in a room and answers taps there. SetPC stores the computer and
 * its order and picks the pictures from them. A computer put on an empty place that is covered at
 * that moment is held at scale zero with _isAwaited set. Arrive, Appear and OnDisable each take
 * that flag by exchange, so whichever comes first gives the computer its size back and the others
 * leave it alone.
 */
#include "screens/rooms/CasePlaceInteraction.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Orders/Catalogues.h"
#include "engine/objects/World.h"
#include "engine/time/Waits.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsController.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/city/MainCameraFocus.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/rooms/MainPCControlPanel.h"

namespace Wirecat {

using namespace Core;
using ComputerSystem::Computer;

namespace {

// A tap from so far away means the room.
constexpr float FarSize = 20;
// The eye has to come back to the shelf first.
constexpr double BeforeArrival = 0.12;

// The light has the outline of the case.
std::string GlowPicture(std::string_view caseId) {
    const auto item = std::dynamic_pointer_cast<const Databases::ComputerItems::PCCase>((*Databases::ComputerItemsDb::Instance)[caseId]);
    // The first match wins, so a case that lists both forms gets pc-glow-ATX. An item that is no
    // PCCase leaves the pointer null and ends at Mini-ITX, like a case with neither form.
    for (const char* form : {"ATX", "Micro-ATX"}) {
        if (item && std::ranges::count(item->FormFactor, form)) return std::string("pc-glow-") + form;
    }
    return "pc-glow-Mini-ITX";
}

}

void CasePlaceInteraction::OnCreate() {
    for (const Ref<Collider>& collider : {_caseCollider, _free}) collider->OnClick.Add(this, &CasePlaceInteraction::Click);
}

void CasePlaceInteraction::OnDisable() {
    // With its room, the computer may be gone already.
    if (std::exchange(_isAwaited, false) && pcObj) pcObj->Transform.SetScale({1, 1});
}

CasePlaceInteraction* CasePlaceInteraction::Of(const ComputerPointer& computer) {
    const auto places = World::SceneRoot()->GetComponentsInChildren<CasePlaceInteraction>();
    const auto place = std::ranges::find(places, computer, &CasePlaceInteraction::PC);
    // Free places have a null PC, so a null computer would be found at the first of them; the test
    // of computer rules that out.
    return computer && place != places.end() ? *place : nullptr;
}

void CasePlaceInteraction::Appear() {
    if (std::exchange(_isAwaited, false)) pcObj->Transform.SetScale({1, 1});
}

void CasePlaceInteraction::Visit() {
    // From elsewhere the camera may come so close that it never sees the room's middle.
    ActiveRoomHandler::Instance->SetActiveRoom(Object()->GetComponentInParents<RoomController>(), true);
    MainCameraFocus::Instance->Focus(FocusData());
    if (auto* panel = MainPCControlPanel::Open()) panel->Init(*this, true);
}

void CasePlaceInteraction::Click() {
    MainCameraFocus& camera = *MainCameraFocus::Instance;
    // At size 20 or more even an occupied place only leads to its room. Nearer, a computer whose
    // hiding animation is still playing ignores the tap.
    if (camera.GetCamera()->Size() >= FarSize) {
        camera.Focus(Object()->GetComponentInParents<RoomController>()->FocusData());
    } else if (_pc && !IsHiding()) {
        Visit();
    } else if (!_pc) {
        ExceptionPanel::SpawnGoodNews(QuelvoLocalization::Translate("ROOMS/free_place_why"));
    }
}

Routine CasePlaceInteraction::Arrive() {
    co_await Until([this] { return !PrefabsController::IsCovered(*Object()); });
    co_await Seconds(BeforeArrival);
    // Appear or OnDisable may have taken the flag during the waits; then nothing is left to set
    // down.
    if (!std::exchange(_isAwaited, false)) co_return;
    pcObj->Transform.SetScale({1, 1});
    GetComponent<Animation>()->Play("CaseArrives");
}

void CasePlaceInteraction::SetPC(ComputerPointer pc, OrderPointer order) {
    // This has to be worked out before _pc is overwritten, as it compares the old computer with
    // the new one. The exchange comes first in the chain, so the first call is noted even when the
    // rest fails.
    const bool arrives = std::exchange(_wasSetBefore, true) && !_pc && pc && IsActive() && PrefabsController::IsCovered(*Object());
    _pc = std::move(pc);
    _order = std::move(order);
    const auto pcCase = _pc ? _pc->GetItemReference(Databases::ItemCategory::Case) : nullptr;
    pcObj->SetActive(pcCase != nullptr);
    // If a computer is set, taken away and set again while the place stays covered, the flag is
    // still up and no second Arrive starts.
    if (arrives && !std::exchange(_isAwaited, true)) StartRoutine(Arrive());
    // It is there already, though nobody sees it.
    pcObj->Transform.SetScale(_isAwaited ? Vec2{} : Vec2{1, 1});
    // This goes by the computer and pcObj by its case, so a computer without a case shows neither.
    _free->Object()->SetActive(!_pc);
    if (!pcCase) return;
    const std::string id(pcCase->DatabaseID());
    caseSR->SetName(AssetsService::GetCase(id));
    shadowSR->SetName(AssetsService::GetCaseShadow(id));
    const bool isCustomers = _pc->Source == Computer::OrderSource;
    _orderGlowSR->SetName(isCustomers ? GlowPicture(id) : "");
    orderIcon->SetName(isCustomers && _order ? Sign() : "");
}

std::string CasePlaceInteraction::Sign() const {
    // Needs _order, which SetPC checks before calling. Completion outranks the type, and only the
    // first type counts: an empty list, or one that begins with something else, gets pc-badge-os.
    if (_order->IsCompleted(_pc.get(), Orders::Catalogues::Loaded())) return "pc-badge-ready";
    const bool wantsUpgrade = !_order->Types.empty() && _order->Types.front() == Orders::OrderType::Upgrade;
    return wantsUpgrade ? "pc-badge-upgrade" : "pc-badge-os";
}

}
