/*
 * Shows the tile of the furniture on a key, or for an empty id the example of its place, which
 * Init must have set.
 */
#include "screens/rooms/CategoryButton.h"

namespace Wirecat {

namespace {

constexpr float EmptyAlpha = 0.5f;

}

void CategoryButton::ShowFurniture(const std::string& furnitureId) {
    const bool isEmpty = furnitureId.empty();
    icon->SetSprite(CustomizationPlaceHandler::TileOf(isEmpty ? _place->Example() : furnitureId));
    icon->Object()->SetActive(true);
    icon->SetAlpha(isEmpty ? EmptyAlpha : 1);
}

void CategoryButton::SetOn(bool on) { activeImg->SetActive(on); }

}
