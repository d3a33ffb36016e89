#include "screens/city/PlaceOfInterest.h"

#include "Core/City/MapActivitiesManager.h"
#include "Core/Locks/Locks.h"
#include "Core/Session/UserService.h"
#include "engine/world/Sprite.h"
#include "screens/city/CitySigns.h"
#include "screens/city/LoreNote.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

constexpr Color Read{0xDD, 0xD2, 0xC2};

}

void PlaceOfInterest::OnStart() {
    GetComponent<Button>()->OnClick.Add(this, &PlaceOfInterest::Open);
    if (_house) {
        CitySigns::Follow(*this, *_house);
        _house->OnClick.Add(this, &PlaceOfInterest::Open);
    }
    Core::UserService::Managers().MapActivitiesManager->OnNoteOpened.Add(this, &PlaceOfInterest::Refresh);
    Refresh();
}

void PlaceOfInterest::Open() {
    if (!User::Instance->UnlockedMechanicsData->IsUnlocked("PlacesOfInterest")) return;
    if (LoreNote* note = LoreNote::Open()) note->Init(_note, _house ? _house->GetComponent<Sprite>()->Name() : "");
}

void PlaceOfInterest::Refresh() {
    const bool isRead = Core::UserService::Managers().MapActivitiesManager->CheckVisitedPlaces(NameOf(_note));
    _gem->SetActive(!isRead);
    GetComponent<Image>()->SetTint(isRead ? Read : Color{});
}

}
