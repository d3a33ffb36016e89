/*
 * Opens a help panel for one kind of part and fills it at once. Its texts are found by keys built
 * from the name of the kind, so a new kind needs four translations of its own. Both the close
 * button and the backdrop dismiss it.
 */
#include "screens/catalogue/ItemsTip.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

void ItemsTip::OnStart() {
    AddToPanelsPool();
    for (const Ref<Button>& button : {backdrop, closeButton}) button->OnClick.Add(this, &ItemsTip::RmDropFromPool);
}

void ItemsTip::ShowTipPanel(ItemCategory category) {
    // Checked before opening, so that no blank panel appears.
    if (HasPage(category)) PrefabsService::OpenUI<ItemsTip>("ItemsTip", PrefabType::Global)->Fill(category);
}

void ItemsTip::Fill(ItemCategory category) {
    // A kind named "Fan", say, would look up "ITEMS_TIP_MENU/fan_what" for the second text.
    const auto tell = [name = Text::Lower(NameOf(category))](const char* line) {
        return QuelvoLocalization::Translate("ITEMS_TIP_MENU/" + name + line);
    };
    tipCategoryText->SetText(tell("_header"));
    what->SetText(tell("_what"));
    fits->SetText(tell("_fits"));
    where->SetText(tell("_where"));
    // Any part will do as an example.
    const auto parts = Core::Databases::ComputerItemsDb::Instance->Shop(category);
    // The shop may have no part of this kind, and then there is no first one to take an icon from.
    picture->SetSprite(parts.empty() ? "" : AssetsService::GetIcon(parts.front()->ID));
}

}
