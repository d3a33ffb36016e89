/*
 * Fills a row with one selector for each picture of a layer, marks the one in use, and on a press
 * changes the picture and moves the mark.
 */
#include "screens/profile/ElementSelectorsScroll.h"

#include "Core/Profile/Information.h"
#include "Core/Profile/InformationManager.h"
#include "Core/Session/UserService.h"
#include "engine/scene/Layout.h"

namespace Wirecat {

using Core::Managers::InformationManager;
using Core::UserSystem::User;

void ElementSelectorsScroll::OnStart() {
    const std::string selectedId = User::Instance->Information->ProfilePicture.GetElementId(_layer);
    for (const auto& info : InformationManager::GetSpriteInfos(_layer)) {
        auto* selector = Layout::Create(_selector, _content.Get())->GetComponent<ElementSelector>();
        selector->Object()->Name = info.Icon;
        selector->Initialize(
            info.Id, info.Icon, [this](ElementSelector& chosen) { Select(chosen); }, info.Id == selectedId);
        // Remembered so that the first press can clear this mark. If no picture has the saved id,
        // none is marked.
        if (info.Id == selectedId) _lastSelected = selector;
    }
}

void ElementSelectorsScroll::Select(ElementSelector& selector) {
    Core::UserService::Managers().InformationManager->ChangePicture({{_layer, selector.Id()}});
    // The old mark goes before the new one is set. The other way round, pressing the chosen
    // picture again would leave it unmarked.
    if (_lastSelected) _lastSelected->SetSelected(false);
    selector.SetSelected(true);
    _lastSelected = &selector;
}

}
