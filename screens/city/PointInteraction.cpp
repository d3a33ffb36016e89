/*
 * Opens one named window from a button or from the house below it, and switches both off when
 * there is no layout for that window.
 */
#include "screens/city/PointInteraction.h"

#include "engine/scene/Layout.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/city/CitySigns.h"

namespace Wirecat {

void PointInteraction::OnStart() {
    if (!Layout::Exists((_isGlobal ? "global" : World::SceneName()) + "/" + openPrefabName)) {
        Object()->SetActive(false);
        _house->SetEnabled(false);
        return;
    }
    _button->OnClick.Add(this, [this] { Open(); });
    CitySigns::Follow(*this, *_house);
    // SetLocked disables only the button; the house still reports its clicks, so the lock is asked
    // here each time.
    _house->OnClick.Add(this, [this] {
        if (!_isLocked) Open();
    });
}

void PointInteraction::SetLocked(bool isLocked) {
    _isLocked = isLocked;
    _button->SetInteractable(!isLocked);
}

void PointInteraction::Open() const { PrefabsService::OpenUI(openPrefabName, _isGlobal ? PrefabType::Global : PrefabType::Local); }

}
