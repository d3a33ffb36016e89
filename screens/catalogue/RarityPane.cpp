/*
 * Sets the sprite of a pane by rarity and tints the letter in its child named Letter, which a
 * ground passed straight to WriteRarity needs as well.
 */
#include "screens/catalogue/RarityPane.h"

#include "engine/scene/Child.h"
#include "engine/ui/Label.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

void ShowRarity(Image& pane, std::string_view rarity) {
    pane.SetSprite(AssetsService::GetInventoryRarityPane(rarity));
    WriteRarity(*pane.Object(), rarity);
}

void WriteRarity(GameObject& ground, std::string_view rarity) {
    auto& letter = Child<Label>(ground, "Letter");
    letter.SetText(AssetsService::GetRarityLetter(rarity));
    letter.SetTint(AssetsService::GetRarityColor(rarity));
}

}
