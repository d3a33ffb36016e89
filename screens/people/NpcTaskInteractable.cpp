/*
 * Puts a person's look on their figure in the city, keeps its two badges up to date and turns a
 * press into their task panel or a locked notice. OnStart subscribes Refresh to both the task
 * manager and the order collection, because the badges depend on both.
 */
#include "screens/people/NpcTaskInteractable.h"

#include "Core/Orders/OrdersData.h"
#include "Core/User/User.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/people/NpcTasksPanel.h"
#include "screens/reputation/LockedBuildingPOPUP.h"

namespace Wirecat {

void NpcTaskInteractable::OnStart() {
    // Has to come before Manager() is used, as that dereferences a pointer which Execute fills.
    if (!NpcTasksService::IsGotExecuted()) return Object()->SetActive(false);
    const CharacterLook* look = CharacterLook::Of(character);
    _field->SetTint(look->Field);
    _face->SetSprite(look->Face());
    GetComponent<Button>()->OnClick.Add(this, [this] { Open(); });
    NpcTasksService::Instance->Manager().OnChanged.Add(this, &NpcTaskInteractable::Refresh);
    Core::UserSystem::User::Instance->OrdersData2->Orders.CollectionChanged.Add(this, &NpcTaskInteractable::Refresh);
    Refresh();
}

// A locked person without lockedIcon doesn't react to a press at all.
void NpcTaskInteractable::Open() const {
    if (!isLocked) return NpcTasksPanel::Open(character);
    if (lockedIcon.empty()) return;
    if (auto* popUp = PrefabsService::OpenUI<LockedBuildingPOPUP>("LockedBuildingPOPUP", PrefabType::Local))
        popUp->Set(lockedIcon, QuelvoLocalization::Translate(lockedHeader), QuelvoLocalization::Translate(lockedDescription));
}

// A waiting reward hides the order badge, so the two are not shown together.
void NpcTaskInteractable::Refresh() {
    const auto& people = *NpcTasksService::Instance;
    const bool hasReward = people.Manager().HasUnCollectedReward(character);
    _taskCollectNotification->SetActive(hasReward);
    _hasOrder->SetActive(!hasReward && people.OrderOf(character));
}

}
