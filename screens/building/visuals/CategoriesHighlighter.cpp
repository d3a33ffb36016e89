/*
 * Keeps at most one mark: HighLight clears the last one, then outlines the given part or puts a
 * pulsing picture into the given place.
 */
#include "screens/building/visuals/CategoriesHighlighter.h"

#include "engine/data/EnumNames.h"
#include "screens/city/Breath.h"

namespace Wirecat {

namespace {

constexpr float Dims = 0.35f;

}

void CategoriesHighlighter::HighLight(Core::Databases::ItemCategory category, const ItemVisualPlacementHandler* outlined,
                                      GameObject* place) {
    TurnOff();
    _outlined = outlined;
    // The part wins when both are given. With neither, the call only clears the old mark.
    if (outlined) return outlined->SetOutlined(true);
    if (!place) return;
    _free = GameObject::Create("Free", place);
    _free->AddComponent<Sprite>()->SetName("seat-free-" + NameOf(category));
    _free->AddComponent<Breath>()->Dims = Dims;
}

void CategoriesHighlighter::TurnOff() {
    if (_outlined) _outlined->SetOutlined(false);
    _outlined = nullptr;
    if (_free) _free->Destroy();
}

}
