#include "screens/rooms/ItemDescription.h"

#include "Core/Rooms/CustomizationManager.h"
#include "Core/Session/UserService.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

constexpr const char* Source = "customization_item";

// "Kidney table" is "kidney_table" among the texts.
std::string Translate(std::string name, const char* ending = "") {
    std::ranges::replace(name, ' ', '_');
    return name.empty() ? "" : QuelvoLocalization::Translate("CUSTOMIZATION/" + Text::Lower(name) + ending);
}

}

void ItemDescription::OnCreate() { _costButton->OnPurchaseSuccess.Add(this, &ItemDescription::Grant); }

void ItemDescription::Init(Core::Databases::Interior::Room room, ItemPointer item) {
    _room = room;
    _item = std::move(item);
    UpdateUI();
}

void ItemDescription::UpdateUI() {
    Object()->SetActive(_item != nullptr);
    if (!_item) return;
    _rank->SetText(_item->Rarity);
    _rank->SetTint(AssetsService::GetRarityColor(_item->Rarity));
    _rankTile->SetSprite(AssetsService::GetInventoryItemRarity(_item->Rarity));
    _setNameTxt->SetText(Translate(_item->Set));
    _itemNameTxt->SetText(Translate(_item->Model));
    _text->SetText(Translate(_item->Model, "_text"));
    const bool isBought = Core::UserService::Managers().CustomizationManager->IsItemBought(_room, *_item);
    _costButton->Object()->SetActive(!isBought && _item->Price);
    _specialEvent->SetActive(!isBought && !_item->Price);
    if (!isBought && _item->Price) _costButton->SetCost(_item->Price, Source, {_item->ID, Source});
}

// The price is taken in the same change of the record.
void ItemDescription::Grant() { (*User::Instance->RoomsData)[_room].AddBoughtItem(_item->ID); }

}
