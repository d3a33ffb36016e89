#include "screens/people/NpcTaskInteractable.h"

#include "screens/people/NpcTasksPanel.h"
#include "screens/people/NpcTasksService.h"

namespace Wirecat {

void NpcTaskInteractable::OnStart() {
    const CharacterLook* look = CharacterLook::Of(character);
    _field->SetTint(look->Field);
    _face->SetSprite(look->Face());
    GetComponent<Button>()->OnClick.Add(this, [this] { NpcTasksPanel::Open(character); });
    NpcTasksService::Instance->Manager().OnChanged.Add(this, &NpcTaskInteractable::Refresh);
    Refresh();
}

void NpcTaskInteractable::Refresh() {
    _taskCollectNotification->SetActive(NpcTasksService::Instance->Manager().HasUnCollectedReward(character));
}

}
