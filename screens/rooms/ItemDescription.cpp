/*
 * Fills a panel with the rank, set, name, text and capacity of one piece of furniture, and sells
 * it. Init stores the room and the item, and UpdateUI draws everything from these two and from
 * what is bought. A successful purchase on the cost button leads to Grant, which enters the item
 * for that room but doesn't redraw the panel itself.
 */
#include "screens/rooms/ItemDescription.h"

#include "Core/Rooms/CustomizationManager.h"
#include "Core/Session/UserService.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Theme.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

constexpr const char* Source = "customization_item";
constexpr std::string_view SpecialSet = "CYBERPUNK SETUP";
constexpr Color SpecialColor{0xFF, 0x65, 0xF0};
constexpr float PopSeconds = 0.5f, ReadSeconds = 3;

// "Kidney table" is "kidney_table" among the texts.
std::string Translate(std::string name, const char* ending = "") {
    std::ranges::replace(name, ' ', '_');
    // An empty name gives an empty text instead of a search for the bare prefix. With the ending
    // "_text", "Kidney table" leads to "CUSTOMIZATION/kidney_table_text".
    return name.empty() ? "" : QuelvoLocalization::Translate("CUSTOMIZATION/" + Text::Lower(name) + ending);
}

}

void ItemDescription::OnCreate() {
    _costButton->OnPurchaseSuccess.Add(this, &ItemDescription::Grant);
    _infoSetBtn->OnClick.Add(this, &ItemDescription::ShowSetInfo);
}

void ItemDescription::Init(Core::Databases::Interior::Room room, ItemPointer item) {
    _room = room;
    _item = std::move(item);
    UpdateUI();
}

void ItemDescription::UpdateUI() {
    Object()->SetActive(_item != nullptr);
    if (!_item) return;
    _rank->SetText(AssetsService::GetRarityName(_item->Rarity));
    _rank->SetTint(AssetsService::GetRarityColor(_item->Rarity));
    _rankTile->SetSprite(AssetsService::GetInventoryItemRarity(_item->Rarity));
    _setNameTxt->SetText(Translate(_item->Set));
    const bool isSpecial = _item->Set == SpecialSet;
    _setNameTxt->SetTint(isSpecial ? SpecialColor : Theme::FindColor("dim"));
    _infoSetBtn->Object()->SetActive(isSpecial);
    // The popup may still be open from the item shown before, and it belongs to the special set
    // alone.
    if (!isSpecial) _infoPopUp->Object()->SetActive(false);
    _itemNameTxt->SetText(Translate(_item->Model));
    _text->SetText(Translate(_item->Model, "_text"));
    _capacity->Object()->SetActive(_item->Capacity > 0);
    _capacity->SetText(QuelvoLocalization::Translate("CUSTOMIZATION/capacity", {Readable(_item->Capacity)}));
    const bool isBought = Core::UserService::Managers().CustomizationManager->IsItemBought(_room, *_item);
    // A price of 0 means that the item isn't for sale, and the notice stands where the button
    // would. Once the item is bought neither is seen.
    _costButton->Object()->SetActive(!isBought && _item->Price);
    _specialEvent->SetActive(!isBought && !_item->Price);
    _costButton->What = _itemNameTxt->Text();
    if (!isBought && _item->Price) _costButton->SetCost(_item->Price, Source, {_item->ID, Source});
}

// The price is taken in the same change of the record.
void ItemDescription::Grant() { (*User::Instance->RoomsData)[_room].AddBoughtItem(_item->ID); }

void ItemDescription::ShowSetInfo() {
    GameObject* popup = _infoPopUp->Object();
    // Makes the pair of tweens that run side by side, one for size and one for alpha. The same
    // target serves both: 1 opens the popup and 0 closes it.
    const auto pop = [&](float to, Easing easing) {
        return std::pair(Tween::Scale(popup, to, PopSeconds).Ease(easing),
                         Tween::To(_infoPopUp.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, to, PopSeconds));
    };
    // The button rests until the sequence is over, or a second press would start another one on
    // the same popup. That takes 0.5 + 3 + 0.5 = 4 seconds.
    _infoSetBtn->SetInteractable(false);
    popup->SetActive(true);
    popup->Transform.SetScale({0, 0});
    _infoPopUp->SetAlpha(0);
    const auto [grow, appear] = pop(1, Easing::OutBack);
    const auto [shrink, fade] = pop(0, Easing::InBack);
    Sequence(this).Append(grow).Join(appear).Wait(ReadSeconds).Append(shrink).Join(fade).OnComplete([this] {
        _infoPopUp->Object()->SetActive(false);
        _infoSetBtn->SetInteractable(true);
    });
}

}
