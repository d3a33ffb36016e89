#pragma once

#include "Core/City/LoreNotes.h"
#include "engine/ui/Button.h"
#include "engine/world/Collider.h"
#include "foundation/Names.h"

namespace Wirecat {

// A slip of paper over a house that has a story to tell. It and the house open the story; one that was never read has a gem on it.
class PlaceOfInterest : public Component {
public:
    static void Members(auto& type) {
        type.Field("note", &PlaceOfInterest::_note).Field("_house", &PlaceOfInterest::_house).Field("_gem", &PlaceOfInterest::_gem);
    }

protected:
    void OnStart() override;

private:
    void Open();
    void Refresh();

    Core::City::LoreNotes _note = Core::City::LoreNotes::School;
    Ref<Collider> _house;
    Ref<GameObject> _gem;
};

}
