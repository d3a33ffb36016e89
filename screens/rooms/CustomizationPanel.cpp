/*
 * Runs the window for furnishing the active room. A category key or a tap in the room leads to
 * Select, which fills the strip with tiles; a tile leads to Choose, which tries the piece through
 * the controller. _currentPlace and _selectedItem are the state that Refresh spreads over keys and
 * tiles, so both are set before it is called. _currentPlace is null both when no category is open
 * and when all furniture is listed.
 */
#include "screens/rooms/CustomizationPanel.h"

#include "Core/Rooms/ComputerManager.h"
#include "Core/Rooms/CustomizationManager.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Session/UserService.h"
#include "engine/app/App.h"
#include "engine/scene/Layout.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/ExceptionPanel.h"
#include "screens/city/MainCameraFocus.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/rooms/CleaningController.h"
#include "screens/rooms/Spotlight.h"

namespace Wirecat {

using Core::Databases::Interior::InteriorItem;
using Core::Databases::Interior::InteriorItemsDb;
using Core::UserSystem::User;

namespace {

constexpr std::string_view Shelf = "PCShelf";
// Shelves are listed set by set; other sets come last.
constexpr std::array<std::string_view, 5> Sets{"START SETUP", "SCANDINAVIAN SETUP", "RETRO SETUP", "INDUSTRIAL SETUP", "CYBERPUNK SETUP"};
constexpr float FadeSeconds = 0.2f;
// Furniture can be tapped then, and the rubbish that lies in its way, but nothing else in the world.
constexpr std::uint32_t FurnitureLayers = 1 << 1 | 1 << 2;

// The name is translated by itself first, then put into the message as its parameter.
void TellWhatIsInTheWay(const DirtyItemView& rubbish) {
    const std::string name = QuelvoLocalization::Translate("CLEANING/" + rubbish.Item().Name);
    ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("CUSTOMIZATION/place_locked", {name}));
}

}

void CustomizationPanel::OnStart() {
    StartAnim();
    closeBtn->OnClick.Add(this, &CustomizationPanel::Close);
    const ActiveRoomHandler* rooms = ActiveRoomHandler::Instance.Get();
    if (!rooms) return;
    _room = rooms->GetRoom(ActiveRoomHandler::Room);
    _controller = _room->GetComponent<CustomizationController>();
    _room->EnableCustomization(true);
    MainCameraFocus::Instance->SetClickableMask(FurnitureLayers);
    MainCameraFocus::Instance->Focus(_room->CustomizationFocusData());
    (*User::Instance->RoomsData)[_room->GetRoom()].OnItemBought.Add(this, &CustomizationPanel::OnItemBought);
    // Whoever leaves in the middle finds what they have paid for in its place.
    App::Instance->OnQuit.Add(this, [this] {
        // Keep reads the user's record, so it is skipped when no user exists any more at that
        // moment.
        if (User::Instance) _controller->Keep();
    });
    // The keys have to exist before the default state is shown, as that ends in a Refresh which
    // walks through them.
    AddCategories();
    FocusRoomDefaultState();
}

void CustomizationPanel::AddCategories() {
    _room->GetComponent<CleaningController>()->OnItemChosen.Add(this, [](const DirtyItemView* piece) { TellWhatIsInTheWay(*piece); });
    _all->OnSelected.Add(this, [this] { Select(nullptr); });
    for (const Ref<Place>& place : _controller->Places()) {
        place->OnCustomizationClick.Add(this, [this](Place* clicked) {
            // A tap on the ground or on a locked place leads back to the whole room. A tap on the
            // place already chosen does nothing, so its strip isn't built anew.
            if (clicked->IsGround() || !clicked->IsUnlocked())
                FocusRoomDefaultState();
            else if (_currentPlace != clicked)
                Select(clicked);
        });
        // The slot is tested first because IsUnlocked dereferences it. Keys are made only here,
        // for the places that are unlocked when the window opens.
        if (!place->Slot() || !place->IsUnlocked()) continue;
        auto* category = Layout::Create("parts/FurnitureKind", _categories.Get())->GetComponent<CategoryButton>();
        category->Init(place.Get());
        category->Object()->Name = place->Object()->Name;
        category->OnSelected.Add(this, [this](const CategoryButton* chosen) { Select(chosen->Place()); });
        _categoryButtons.emplace_back(category);
    }
}

void CustomizationPanel::FocusRoomDefaultState() {
    _currentPlace = nullptr;
    _selectedItem = nullptr;
    _body->SetActive(false);
    _selectCategory->SetActive(true);
    _description->Init(_room->GetRoom(), nullptr);
    _categoryName->Object()->Parent()->SetActive(false);
    LightUp(nullptr);
    Refresh();
    // Refresh switches this key on whenever there is no current place, so it can be switched off
    // only afterwards.
    _all->SetOn(false);
}

void CustomizationPanel::Select(Place* place) {
    _currentPlace = place;
    // Asks the controller, not the record, so a piece that is only being tried is marked as well.
    _selectedItem = place ? (*InteriorItemsDb::Instance)[_room->GetRoom()][_controller->FurnitureAt(*place)] : nullptr;
    _selectCategory->SetActive(false);
    _body->SetActive(true);
    _categoryName->Object()->Parent()->SetActive(true);
    // A place for "PCShelf" takes the text CUSTOMIZATION/place_pcshelf, the list of everything
    // CUSTOMIZATION/place_all.
    _categoryName->SetText(
        QuelvoLocalization::Translate("CUSTOMIZATION/place_" + (place ? Text::Lower(place->Slot()->PlaceModel) : "all")));
    if (place) {
        ShowStrip(ItemsFor(*place), place->Slot()->CanBeEmpty);
    } else {
        const auto& items = (*InteriorItemsDb::Instance)[_room->GetRoom()];
        std::vector<ItemPointer> shown(items.begin(), items.end());
        // Choosing from the full list relies on PlaceFor to find where the piece goes, so kinds
        // without an unlocked place are left out.
        std::erase_if(shown, [this](const ItemPointer& item) { return item->HideInShop || !PlaceFor(*item); });
        // There is no tile for nothing here: without a current place, Choose wouldn't know what to
        // clear.
        ShowStrip(std::move(shown), false);
    }
    _description->Init(_room->GetRoom(), _selectedItem);
    LightUp(place);
    Refresh();
}

std::vector<CustomizationPanel::ItemPointer> CustomizationPanel::ItemsFor(const Place& place) const {
    std::vector<ItemPointer> items;
    for (const auto& item : (*InteriorItemsDb::Instance)[_room->GetRoom()]) {
        if (!item->HideInShop && item->Type == place.Slot()->PlaceModel) items.push_back(item);
    }
    if (place.Slot()->PlaceModel == Shelf) {
        std::ranges::stable_sort(items, {}, [](const ItemPointer& item) {
            // Pairs compare by set first, then by capacity: a START SETUP shelf for 2 gives (0, 2)
            // and comes before a SCANDINAVIAN SETUP shelf for 1 with (1, 1). For an unknown set
            // find returns the end, which gives 5 and so the last rank. Equal pairs keep the
            // database's order.
            return std::pair(std::ranges::find(Sets, item->Set) - Sets.begin(), item->Capacity);
        });
    }
    return items;
}

void CustomizationPanel::ShowStrip(std::vector<ItemPointer> items, bool canBeEmpty) {
    placeToSpawn->DestroyChildren();
    _buttons.clear();
    if (canBeEmpty) AddButton("parts/NoFurniture", nullptr);
    for (const ItemPointer& item : items) AddButton("parts/FurnitureTile", item);
    // A new strip begins at its start, even if the last one was scrolled far along.
    _scrollRect->SetOffset({});
    viewPortGrp->SetAlpha(0);
    Tween::To(viewPortGrp.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, FadeSeconds);
}

void CustomizationPanel::AddButton(const char* layout, const ItemPointer& item) {
    auto* button = Layout::Create(layout, placeToSpawn.Get())->GetComponent<CustomizationButton>();
    // The null item is tested before it is dereferenced; the tile for nothing never counts as
    // bought.
    button->Init(item, item && IsBought(*item));
    if (item) button->Object()->Name = item->ID;
    button->OnClick.Add(this, [this](const CustomizationButton* chosen) { Choose(chosen->Item()); });
    _buttons.emplace_back(button);
}

void CustomizationPanel::Choose(const ItemPointer& item) {
    // Only a real piece is skipped when it is chosen again; the choice of nothing goes through
    // each time.
    if (item && item == _selectedItem) return;
    if (item && item->Type == Shelf) {
        const auto places = (*Core::UserService::Managers().ComputerManager)[_room->GetRoom()];
        // Places less the null ones are the computers that stand there. With 4 places and 1 of
        // them null there are 3, so a shelf for 2 is refused and one for 3 is accepted. The
        // refusal comes before any change, so selection and room stay as they were.
        if (item->Capacity < std::ssize(places) - std::ranges::count(places, nullptr)) {
            ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("POPUP/pc_shelf_low_capacity"));
            return;
        }
    }
    _selectedItem = item;
    _description->Init(_room->GetRoom(), item);
    // In the full list the place follows from the piece's kind. _currentPlace stays null, so the
    // list of everything remains open.
    Place* place = _currentPlace ? _currentPlace.Get() : item ? PlaceFor(*item) : nullptr;
    if (!place) return;
    // This changes only the controller's copy. Nothing is recorded until Keep runs.
    _controller->Try(*place, item ? item->ID : "");
    LightUp(place);
    Refresh();
}

// Takes the first unlocked place whose kind matches, or null if there is none, which callers have
// to expect.
CustomizationPanel::Place* CustomizationPanel::PlaceFor(const InteriorItem& item) const {
    for (const Ref<Place>& place : _controller->Places()) {
        if (place->Slot() && place->Slot()->PlaceModel == item.Type && place->IsUnlocked()) return place.Get();
    }
    return nullptr;
}

void CustomizationPanel::LightUp(Place* place) {
    // Without a place both arguments are false, which makes the empty places offer themselves;
    // with one, all others lose their outline.
    for (const Ref<Place>& other : _controller->Places()) other->EnableOutline(other == place, place != nullptr);
    // The ground gets its mark but no spotlight, so the room around it isn't dimmed.
    if (!place || place->IsGround()) {
        Spotlight::Instance->End();
        return;
    }
    place->LightUp();
}

void CustomizationPanel::OnItemBought(const std::string& itemId) {
    _description->UpdateUI();
    const auto item = (*InteriorItemsDb::Instance)[_room->GetRoom()][itemId];
    // A piece can also be given, which doesn't put it anywhere.
    if (Place* place = item ? PlaceFor(*item) : nullptr; place && place->FurnitureId() == itemId) place->SetDown();
    // Turns the price on the tile into the sign that the piece is owned.
    Refresh();
}

void CustomizationPanel::Refresh() {
    for (const Ref<CategoryButton>& category : _categoryButtons) {
        category->ShowFurniture(_controller->FurnitureAt(*category->Place()));
        category->SetOn(category->Place() == _currentPlace.Get());
    }
    _all->SetOn(!_currentPlace);
    for (const Ref<CustomizationButton>& button : _buttons) {
        const ItemPointer& item = button->Item();
        if (item) button->RefreshState(IsBought(*item));
        // On an empty place _selectedItem is null, which matches the tile for nothing, so that one
        // gets the frame.
        button->SetSelected(item == _selectedItem);
    }
}

bool CustomizationPanel::IsBought(const InteriorItem& item) const {
    return Core::UserService::Managers().CustomizationManager->IsItemBought(_room->GetRoom(), item);
}

void CustomizationPanel::Close() {
    // The window lives on until its closing animation is over; a second press in that time would
    // run all this again.
    closeBtn->SetInteractable(false);
    // Without a place, LightUp marks the empty places as offered. The places drop their marks in
    // SetCustomizable, so the light goes out before customization ends.
    LightUp(nullptr);
    _room->EnableCustomization(false);
    MainCameraFocus::Instance->SetDefaultClickableMask();
    MainCameraFocus::Instance->Focus(_room->FocusData());
    EndAnim([this] { DestroyMySelf(); });
}

}
