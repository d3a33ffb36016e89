/*
 * Moves the current category along the available kinds by two buttons, which the arrow keys press
 * too. Each press goes through SafeClick, then takes the neighbour from Categories and reports it
 * by OnCategorySwitch. ShowWays draws both buttons from _currentCategory and _present, so it has
 * to run after either of them changes.
 */
#include "screens/building/component-selection/CategoriesSwitch.h"

#include "engine/app/Keyboard.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsController.h"

namespace Wirecat {

namespace {

constexpr float BlinkSeconds = 1;
constexpr auto Last = Categories::ItemCategory::PowerSupply;

}

void CategoriesSwitch::OnCreate() {
    _prevCategoryBtn->OnClick.Add(this, &CategoriesSwitch::GoBack);
    _nextCategoryBtn->OnClick.Add(this, &CategoriesSwitch::GoOn);
    Keyboard::OnKey().Add(this, [this](const Key& key) {
        // The subscription is made once on creation, so each key has to be checked here against an
        // inactive or covered switch.
        if (!IsActive() || PrefabsController::IsCovered(*Object())) return;
        if (key.Name == "Left") _prevCategoryBtn->Press();
        if (key.Name == "Right") _nextCategoryBtn->Press();
    });
}

void CategoriesSwitch::Init(ItemCategory currentCategory, ItemCategory presentCategories) {
    // Set before the present kinds, because ShowWays compares the neighbours with it.
    _currentCategory = currentCategory;
    SetPresentCategories(presentCategories);
    OnCategorySwitch(currentCategory);
}

void CategoriesSwitch::SetPresentCategories(ItemCategory presentCategories) {
    _present = presentCategories;
    ShowWays();
}

void CategoriesSwitch::SwitchCategory(ItemCategory category) {
    _currentCategory = category;
    ShowWays();
    OnCategorySwitch(category);
}

void CategoriesSwitch::GoBack() {
    SafeClick([this] { SwitchCategory(Categories::GetPrevious(_currentCategory, Categories::GetAvailable(_present))); });
}

void CategoriesSwitch::GoOn() {
    SafeClick([this] {
        // Asked first, because GetNext behind the last kind would give that kind again and lead
        // nowhere.
        if (_currentCategory == Last) return OnHome();
        SwitchCategory(Categories::GetNext(_currentCategory, Categories::GetAvailable(_present)));
    });
}

void CategoriesSwitch::ShowWays() {
    const ItemCategory available = Categories::GetAvailable(_present);
    const ItemCategory previous = Categories::GetPrevious(_currentCategory, available);
    // A neighbour equal to the current kind means that there is no way. With only a Case present,
    // Motherboard has Case before it and PowerSupply next, as the kinds between are not available.
    _prevCategoryBtn->Object()->SetActive(previous != _currentCategory);
    _prevName->SetText(Categories::ShortNameOf(previous));

    // For an empty computer the keys show the next kinds although they are still locked.
    const bool isEmpty = _present == ItemCategory::None, isLast = _currentCategory == Last;
    const ItemCategory next = isEmpty ? ItemCategory::Motherboard : Categories::GetNext(_currentCategory, available);
    _nextCategoryBtn->Object()->SetActive(isLast || next != _currentCategory);
    _nextCategoryBtn->SetInteractable(!isEmpty);
    _nextIcon->SetText(isLast ? "home" : "chevron-right");
    _nextName->SetText(isLast ? QuelvoLocalization::Translate("BUILDING_MENU/done") : Categories::ShortNameOf(next));
    _rigthCategoryBlick->SetActive(!isEmpty);
}

void CategoriesSwitch::Blink() {
    _rigthCategoryBlick->SetActive(true);
    // The timer of an earlier blink would end this one too soon.
    if (_blinking) _blinking->Kill();
    _blinking = TimeService::Delay(
        BlinkSeconds, [this] { _rigthCategoryBlick->SetActive(false); }, this);
}

void CategoriesSwitch::SafeClick(const std::function<void()>& action) {
    if (_clickLocked) return;
    // OnDisable clears this as well, so a switch that goes off during the wait doesn't come back
    // locked.
    _clickLocked = true;
    // Started before the action, which may switch this object off.
    TimeService::Delay(
        _clickCooldownSec, [this] { _clickLocked = false; }, this);
    action();
}

}
