/*
 * Dresses the general confirm panel for two questions, and whether there are used parts tells
 * which one it is. With parts the keys say finish and cancel, and a list shows what each part
 * costs; without them they say yes and no, and the list is hidden. The answer itself goes through
 * the base panel.
 */
#include "screens/orders/DeclineOrderPanel.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

namespace {

constexpr float LineHeight = 96;
// More of them scroll.
constexpr std::size_t MostLines = 4;

}

void StolenComponen::Init(const Core::ComputerItemReference& item, int quantity) {
    const auto part = Core::Databases::ComputerItemsDb::Instance->GetItem(item);
    picture->SetSprite(AssetsService::GetIcon(part->ID));
    text->SetText(part->Manufacturer + "  " + part->Model);
    category->SetText(QuelvoLocalization::Translate(TranslationKeyOf(item.Category())));
    // The quantity is a loss given as a positive number, so 3 is shown as "−3". A part that costs
    // nothing shows a plain "0".
    reputationCount->SetText(Format(quantity > 0 ? "−{0:N0}" : "{0:N0}", quantity));
}

DeclineOrderPanel* DeclineOrderPanel::Open() { return PrefabsService::OpenUI<DeclineOrderPanel>("DeclineOrderPanel", PrefabType::Global); }

void DeclineOrderPanel::Init(const std::string& question, const std::string& details, const Parts& usedParts) {
    const bool hasParts = !usedParts.empty();
    ConfirmPanel::Init(ConfirmType::Confirmation, question, details);
    declineBtnText->SetText(QuelvoLocalization::Translate(hasParts ? "GLOBAL_UI/cancel" : "GLOBAL_UI/no"));
    acceptBtnText->SetText(QuelvoLocalization::Translate(hasParts ? "GLOBAL_UI/finish" : "GLOBAL_UI/yes"));
    // One word picks both the key's look and the colour of its caption, so a new look needs an
    // entry under both prefixes.
    const std::string look = hasParts ? "ginger" : "rose";
    acceptBtn->SetLook("ui-key-" + look);
    acceptBtnText->SetTint(Theme::FindColor("legend-" + look));
    ScrollView->SetActive(hasParts);
    // Two parts make the list 192 high. Seven make it 384, the height of four lines, and the rest
    // is reached by scrolling.
    ScrollView->Transform.SetHeight(LineHeight * static_cast<float>(std::min(usedParts.size(), MostLines)));
    for (const auto& [part, stars] : usedParts)
        Layout::Create("parts/UsedPartLine", placeToSPawn.Get())->GetComponent<StolenComponen>()->Init(*part, stars);
}

}
