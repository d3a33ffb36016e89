#pragma once

#include "Core/City/LoreNotes.h"
#include "engine/ui/Button.h"
#include "engine/world/Collider.h"
#include "foundation/Names.h"

namespace Wirecat {

// A slip of paper over a house that has a story to tell. It and the house open the story. One that was never read has a gem on it;
// the name is there while the player points at one of the two, and as long as a quest leads there. So the slips don't hide the city.
class PlaceOfInterest : public Component {
public:
    static void Members(auto& type) {
        type.Field("note", &PlaceOfInterest::_note)
            .Field("_house", &PlaceOfInterest::_house)
            .Field("_floppy", &PlaceOfInterest::_floppy)
            .Field("_gem", &PlaceOfInterest::_gem)
            .Field("_name", &PlaceOfInterest::_name)
            .Field("_tail", &PlaceOfInterest::_tail);
    }

protected:
    void OnStart() override;
    void OnPointerEnter(const Pointer&) override { PointAt(true); }
    void OnPointerExit(const Pointer&) override { PointAt(false); }

private:
    void Open();
    void PointAt(bool isPointedAt);
    void LookForQuests();
    bool IsToBeVisited() const;
    void Refresh();

    Core::City::LoreNotes _note = Core::City::LoreNotes::School;
    Ref<Collider> _house;
    // One that lies about there while a quest speaks of it.
    Ref<GameObject> _floppy;
    Ref<GameObject> _gem, _name, _tail;
    bool _isPointedAt = false;
    bool _isWanted = false;
};

}
