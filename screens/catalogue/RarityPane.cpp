#include "screens/catalogue/RarityPane.h"

#include "engine/ui/Label.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

void ShowRarity(Image& pane, std::string_view rarity) {
    pane.SetSprite(AssetsService::GetInventoryRarityPane(rarity));
    auto& letter = *pane.Object()->Find("Letter")->GetComponent<Label>();
    letter.SetText(AssetsService::GetRarityLetter(rarity));
    letter.SetTint(AssetsService::GetRarityColor(rarity));
}

}
