/*
 * Slides a book in and out and turns its pages. Buttons, swipes and bookmark toggles are wired
 * once in OnCreate, and opening, leafing and picking a tab all end in SelectCategory, which brings
 * pages and toggles into step. _opened holds the wanted state and flips before an animation
 * starts, so Open and Close can interrupt each other.
 */
#include "screens/building/guide-book/GuideBook.h"

#include "screens/building/BuildingUIController.h"

namespace Wirecat {

using Core::Databases::ItemCategory;

void GuideBook::OnCreate() {
    Instance = this;
    for (const Ref<Button>& key : {_openBtn, _openNearBtn})
        if (key) key->OnClick.Add(this, &GuideBook::Open);
    _closeBtn->OnClick.Add(this, &GuideBook::Close);
    _actionBTn->OnClick.Add(this, &GuideBook::Close);
    _openSwipeArea->Swiped.Add(this, [this](SwipeDirection direction) {
        if (direction == SwipeDirection::Right) Open();
    });
    _actionSwipeArea->Swiped.Add(this, [this](SwipeDirection direction) {
        if (direction == SwipeDirection::Up) Leaf(1);
        if (direction == SwipeDirection::Down) Leaf(-1);
        if (direction == SwipeDirection::Left) Close();
    });
    // The event belongs to the class, so this one subscription hears the tabs without a loop over
    // them.
    CategoryToggleController::OnToggleSelected.Add(this, [this](const auto* tab) { SelectCategory(tab->TabID()); });
    _book->Object()->SetActive(false);
}

GuideBook::PageType GuideBook::GetTypeByCategory(ItemCategory category) {
    switch (category) {
    case ItemCategory::Case:
        return PageType::Case;
    case ItemCategory::Motherboard:
        return PageType::Motherboard;
    case ItemCategory::CPU:
        return PageType::CPU;
    case ItemCategory::RAM:
        return PageType::RAM;
    case ItemCategory::GPU:
        return PageType::GPU;
    case ItemCategory::SATA:
    case ItemCategory::M2:
    case ItemCategory::Drive:
        return PageType::Drive;
    case ItemCategory::Cooler:
        return PageType::Cooler;
    case ItemCategory::PowerSupply:
        return PageType::PS;
    // Open deals with None before it asks, so from there only kinds without a page of their own
    // end up on the cover.
    default:
        return PageType::Cover;
    }
}

void GuideBook::Open() {
    const auto* bench = BuildingUIController::Instance.Get();
    const ItemCategory category = bench ? bench->CurrentCategory() : ItemCategory::None;
    ShowAndOpen(category == ItemCategory::None ? _currentPage : GetTypeByCategory(category));
}

void GuideBook::ShowAndOpen(PageType page) {
    // The exchange sets the flag and tells its old value at once: a call while the book is open
    // changes nothing, not even the page.
    if (std::exchange(_opened, true)) return;
    _book->Object()->SetActive(true);
    SelectCategory(page);
    Show();
}

void GuideBook::Close() {
    if (!std::exchange(_opened, false)) return;
    Hide();
    // The wait ends when the slide is over or the book is opened again. The flag is read only
    // then, so a book reopened halfway out stays active.
    WaitUntil([this] { return _opened || !_book->IsPlaying(); }, [this] { _book->Object()->SetActive(_opened); });
}

void GuideBook::SelectCategory(PageType page) {
    if (page != PageType::Cover) _currentPage = page;
    for (const auto& info : _categooryInfo) {
        info->Object()->SetActive(info->Type() == page);
        // Fired after the page is active; OrderInfoPage fills itself on this event.
        if (info->Type() == page) info->OnShown();
    }
    // Set silently, so that a toggle changed here doesn't call back into SelectCategory.
    for (const auto& tab : _toggleControllers) tab->GetComponent<Toggle>()->SetOnSilently(tab->TabID() == page);
}

void GuideBook::Leaf(int by) {
    const int count = static_cast<int>(_toggleControllers.size());
    const auto isOpen = [](const Ref<CategoryToggleController>& tab) { return tab->GetComponent<Toggle>()->IsOn(); };
    const auto current = std::ranges::find_if(_toggleControllers, isOpen);
    // With no tab on, forward starts from -1 and lands on the first, backward from 0 and lands on
    // the last. Adding the count keeps the remainder from going negative: of 10 tabs, (0 - 1 + 10)
    // % 10 is 9. There must be at least one tab.
    const int index = current == _toggleControllers.end() ? (by > 0 ? -1 : 0) : static_cast<int>(current - _toggleControllers.begin());
    SelectCategory(_toggleControllers[static_cast<std::size_t>((index + by + count) % count)]->TabID());
}

}
