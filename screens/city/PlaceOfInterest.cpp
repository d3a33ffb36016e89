/*
 * Decides when the slip over a house is seen and what lies on it. Pointer, note and quest events
 * change two flags, pointed at and wanted, and each change ends in Refresh, which works out the
 * whole look from these flags and the visited places. LookForQuests computes the wanted flag anew
 * each time, from the floppy and the active quests.
 */
#include "screens/city/PlaceOfInterest.h"

#include "Core/City/MapActivitiesManager.h"
#include "Core/Locks/Locks.h"
#include "Core/Quests/QuestsData.h"
#include "Core/Quests/RequirementKinds.h"
#include "Core/Session/UserService.h"
#include "Core/Story/EncryptedStory.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/world/Sprite.h"
#include "screens/city/CitySigns.h"
#include "screens/city/LoreNote.h"
#include "screens/quests/QuestsService.h"

namespace Wirecat {

using Core::UserSystem::User;

void PlaceOfInterest::OnStart() {
    GetComponent<Button>()->OnClick.Add(this, &PlaceOfInterest::Open);
    if (_house) {
        CitySigns::Follow(*this, *_house);
        _house->OnClick.Add(this, &PlaceOfInterest::Open);
        // Refresh may have hidden the slip itself, so the house has to tell when it is pointed at.
        _house->OnPointedAt.Add(this, &PlaceOfInterest::PointAt);
    }
    Core::UserService::Managers().MapActivitiesManager->OnNoteOpened.Add(this, [this](Core::City::LoreNotes note) {
        // Whoever reads the story has been where the quest sent them.
        if (note == _note) _isWanted = false;
        Refresh();
    });
    User::Instance->QuestsData->OnQuestAccepted.Add(this, &PlaceOfInterest::LookForQuests);
    User::Instance->EncryptedStory->OnFloppyAdded.Add(this, &PlaceOfInterest::LookForQuests);
    // The events tell only of later changes; this sets the look for quests that are active
    // already.
    LookForQuests();
}

void PlaceOfInterest::Open() {
    if (!User::Instance->UnlockedMechanicsData->IsUnlocked("PlacesOfInterest")) return;
    if (LoreNote* note = LoreNote::Open()) note->Init(_note, _house ? _house->GetComponent<Sprite>()->Name() : "");
}

void PlaceOfInterest::PointAt(bool isPointedAt) {
    _isPointedAt = isPointedAt;
    Refresh();
}

void PlaceOfInterest::LookForQuests() {
    _isWanted = (_floppy && _floppy->IsSelfActive()) || IsToBeVisited();
    Refresh();
}

bool PlaceOfInterest::IsToBeVisited() const {
    // Without the quest service no quest counts, and its Instance isn't touched.
    if (!QuestsService::IsGotExecuted()) return false;
    for (const auto& quest : QuestsService::Instance->ActiveQuests()) {
        for (const auto& requirement : quest->Requirements) {
            const auto* visit = dynamic_cast<const Core::Quests::MapActivityOpen*>(requirement.get());
            if (visit && visit->Place == _note && !visit->CheckCompletion()) return true;
        }
    }
    return false;
}

void PlaceOfInterest::Refresh() {
    const bool isRead = Core::UserService::Managers().MapActivitiesManager->CheckVisitedPlaces(NameOf(_note));
    // A place that was read, has no quest and is pointed at is shown but not offered: name and
    // tail are there, the gem isn't, and the slip lets the pointer through.
    const bool isOffered = !isRead || _isWanted, isShown = isOffered || _isPointedAt;
    _gem->SetActive(!isRead);
    _name->SetActive(_isWanted || _isPointedAt);
    Object()->SetActive(isShown);
    _tail->SetActive(isShown);
    // A name that is there only because one points at the house mustn't come between the two.
    GetComponent<CanvasGroup>()->BlocksPointer = isOffered;
}

}
