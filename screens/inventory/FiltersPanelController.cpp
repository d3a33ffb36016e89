/*
 * Lets the player tick values of a category's properties and returns them as a filter. Open loads
 * the properties and the earlier ticks, Select fetches the values of one property, Tick changes
 * its ticks, and ShowAll brings both lists and the chips up to date. The ticks live in _ticked by
 * field path, and counts, chips and the built filter are all read from there. The cells look up
 * _properties and _values by index, so both have to be filled before the lists get their counts.
 */
#include "screens/inventory/FiltersPanelController.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/Rarity.h"
#include "engine/draw/Canvas.h"
#include "engine/scene/Layout.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/Popup.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using Core::Databases::ComputerItemsDb;
using Core::Databases::ItemCategory;
using Core::Databases::ComputerItems::RarityExtensions::GetPriority;
using Core::Filters::Comparison;
using Core::Filters::FilterCriterion;
using Core::Filters::ItemFilter;

namespace {

// Each pair is the key of the name and then the path of the field, and they may differ: for
// coolers "Sockets" is the name and "Socket" the field. The order here is the order in the list,
// and Open selects the first. The views point at literals, so they stay good as keys of _ticked
// after _properties is replaced.
const std::map<ItemCategory, std::vector<FiltersPanelController::Property>> FiltersForCategory{
    {ItemCategory::All,
     {{"Manufacturer", "Manufacturer"},
      {"Rarity", "Rarity"},
      {"Color", "Color"},
      {"RGB", "RGB"},
      {"MemoryType", "MemoryType"},
      {"Socket", "Socket"},
      {"FormFactor", "FormFactor"}}},
    {ItemCategory::Case, {{"Manufacturer", "Manufacturer"}, {"FormFactor", "FormFactor"}, {"Color", "Color"}, {"RGB", "RGB"}}},
    {ItemCategory::Motherboard,
     {{"Color", "Color"},
      {"RGB", "RGB"},
      {"Manufacturer", "Manufacturer"},
      {"FormFactor", "FormFactor"},
      {"Socket", "Socket"},
      {"MemoryType", "MemoryType"},
      {"MemoryMax", "MemoryMax"},
      {"Slots.RAM", "Slots.RAM"},
      {"Slots.GPU", "Slots.GPU"},
      {"Slots.SATA", "Slots.SATA"},
      {"Slots.M2", "Slots.M2"}}},
    {ItemCategory::CPU,
     {{"Manufacturer", "Manufacturer"},
      {"Color", "Color"},
      {"Socket", "Socket"},
      {"CoreCount", "CoreCount"},
      {"ThreadCount", "ThreadCount"},
      {"CoreClock", "CoreClock"},
      {"BoostClock", "BoostClock"}}},
    {ItemCategory::Cooler,
     {{"Color", "Color"},
      {"RGB", "RGB"},
      {"Manufacturer", "Manufacturer"},
      {"Type", "Type"},
      {"Sockets", "Socket"},
      {"FanCount", "FanCount"},
      {"RPM", "RPM"}}},
    {ItemCategory::RAM,
     {{"Color", "Color"},
      {"RGB", "RGB"},
      {"Manufacturer", "Manufacturer"},
      {"MemoryType", "MemoryType"},
      {"Memory", "Capacity"},
      {"CoreClock", "MemoryClock"},
      {"BoostClock", "MemoryBoostClock"}}},
    {ItemCategory::GPU,
     {{"Color", "Color"},
      {"RGB", "RGB"},
      {"Manufacturer", "Manufacturer"},
      {"Memory", "Memory"},
      {"CoreClock", "CoreClock"},
      {"BoostClock", "BoostClock"},
      {"MemoryClock", "MemoryClock"},
      {"MemoryBoostClock", "MemoryBoostClock"}}},
    {ItemCategory::Drive,
     {{"Color", "Color"}, {"RGB", "RGB"}, {"Manufacturer", "Manufacturer"}, {"Type", "Category"}, {"Memory", "Capacity"}}},
    {ItemCategory::PowerSupply, {{"Color", "Color"}, {"RGB", "RGB"}, {"Manufacturer", "Manufacturer"}, {"Wattage", "Wattage"}}}};

}

void FilterElement::OnCreate() {
    GetComponent<Button>()->OnClick.Add(this, [this] { OnClick(); });
}

// The title has to be on the layout; the other parts may be absent. An empty note or picture
// switches its part off, which clears what an earlier call left on the same element.
void FilterElement::Set(const std::string& title, const std::string& note, bool isOn, const std::string& picture) {
    _title->SetText(title);
    _title->SetTint(isOn ? _onColor : _offColor);
    if (_on) _on->SetActive(isOn);
    if (_note) _note->SetText(note);
    if (_noteGrp) _noteGrp->SetActive(!note.empty());
    if (_picture) _picture->Object()->SetActive(!picture.empty());
    if (_picture && !picture.empty()) _picture->SetSprite(picture);
}

void FiltersPanelController::OnCreate() {
    _resetBtn->OnClick.Add(this, [this] {
        _ticked.clear();
        ShowAll();
        OnTick();
    });
    _confirmBtn->OnClick.Add(this, [this] { Return(BuildCurrentFilter()); });
    _closeBtn->OnClick.Add(this, [this] { OnCloseClicked(); });
    const auto onClick = [this](FilterElement& element, std::function<void()> action) {
        // The same cell can be shown again for another item. Without this the handler of the
        // earlier item would still run beside the new one.
        element.OnClick.RemoveAll(this);
        element.OnClick.Add(this, std::move(action));
    };
    _filterCategories->ShowCell = [this, onClick](GameObject& cell, int item) {
        const auto index = static_cast<std::size_t>(item);
        auto& element = *cell.GetComponent<FilterElement>();
        const std::size_t count = TickedOf(_properties[index]).size();
        element.Set(NameOf(_properties[index]), count > 0 ? Readable(count) : "", index == _selected);
        onClick(element, [this, index] { Select(index); });
    };
    _filterValues->ShowCell = [this, onClick](GameObject& cell, int item) {
        const Property& property = _properties[_selected];
        const AnyValue& value = _values[static_cast<std::size_t>(item)];
        const std::vector<AnyValue>& ticked = TickedOf(property);
        auto& element = *cell.GetComponent<FilterElement>();
        const bool isOn = std::ranges::find(ticked, value) != ticked.end();
        // A colour value "Red" gives "ticked-red" when it is on and "colour-red" when it is off.
        // Other properties have no swatch, and a name that the canvas lacks is passed on as empty,
        // which hides the picture.
        const std::string swatch =
            property.FieldPath == "Color" ? (isOn ? "ticked-" : "colour-") + Engine::Text::Lower(value.ToText()) : "";
        element.Set(TextOf(property, value), "", isOn, Canvas::Instance->Has(swatch) ? swatch : "");
        // The value is captured as a copy, because Select replaces _values.
        onClick(element, [this, value] { Tick(value); });
    };
}

void FiltersPanelController::Open(ItemCategory category, const ItemFilter& initialFilters, std::function<void(const ItemFilter&)> onClose) {
    _currentCategory = category;
    _initialFilters = initialFilters;
    _onClose = std::move(onClose);
    _properties = PropertiesOf(category);
    _ticked.clear();
    for (const FilterCriterion& criterion : initialFilters.Criteria()) {
        // A criterion on a field that this category doesn't offer finds no property here. It gets
        // no tick and no chip, and isn't in a filter that is confirmed.
        const auto property = std::ranges::find(_properties, criterion.FieldPath(), &Property::FieldPath);
        if (property != _properties.end()) TickedOf(*property) = criterion.Values();
    }
    StartAnim();
    // Reads the first property, so PropertiesOf mustn't return an empty list.
    Select(0);
}

std::vector<FiltersPanelController::Property> FiltersPanelController::PropertiesOf(ItemCategory category) const {
    // Throws std::out_of_range for a category without a row in the table, such as ThermalGrease.
    return FiltersForCategory.at(category);
}

void FiltersPanelController::Select(std::size_t property) {
    _selected = property;
    const Property& selected = _properties[property];
    _values = ComputerItemsDb::Instance->GetDistinctFieldValues(_currentCategory, std::string(selected.FieldPath));
    // Rarities are sorted by their priority; the values of other fields keep the order in which
    // the database gives them.
    if (selected.FieldPath == "Rarity") std::ranges::sort(_values, {}, [](const AnyValue& value) { return GetPriority(value.ToText()); });
    // What is ticked already is what the player looks for first.
    const std::vector<AnyValue>& ticked = TickedOf(selected);
    // Both groups keep their order: of A, B, C, D with B and D ticked it makes B, D, A, C. This
    // happens when a property is selected and not in Tick, so a value stays in its place while the
    // player ticks it.
    std::ranges::stable_partition(_values, [&](const AnyValue& value) { return std::ranges::find(ticked, value) != ticked.end(); });
    ShowAll();
    _filterValues->ScrollToStart();
}

void FiltersPanelController::Tick(const AnyValue& value) {
    std::vector<AnyValue>& ticked = TickedOf(_properties[_selected]);
    // Nothing erased means that the value wasn't ticked, so it is added now. New ticks go to the
    // end, and the chip names them in that order.
    if (std::erase(ticked, value) == 0) ticked.push_back(value);
    ShowAll();
    OnTick();
}

void FiltersPanelController::ShowAll() {
    _filterCategories->SetCount(static_cast<int>(_properties.size()));
    _filterValues->SetCount(static_cast<int>(_values.size()));
    ShowChips();
}

void FiltersPanelController::ShowChips() {
    // The chips are built anew from _ticked each time, in the order of _properties and not in that
    // of ticking.
    _activeFilters->DestroyChildren();
    for (const Property& property : _properties) {
        const std::vector<AnyValue>& ticked = TickedOf(property);
        if (ticked.empty()) continue;
        std::vector<std::string> values;
        for (const AnyValue& value : ticked) values.push_back(TextOf(property, value));
        auto* chip = Layout::Create("parts/FilterChip", _activeFilters.Get())->GetComponent<FilterElement>();
        chip->Set(NameOf(property), Engine::Text::Join(values, " | "), false);
        chip->OnClick.Add(this, [this, path = property.FieldPath] {
            // Takes away all ticks of the property at once, as one chip stands for all of them.
            // The path is captured instead of the property, which is only a reference into
            // _properties.
            _ticked.erase(path);
            ShowAll();
            OnTick();
        });
    }
    _hint->SetActive(_activeFilters->Children().empty());
}

ItemFilter FiltersPanelController::BuildCurrentFilter() const {
    ItemFilter filter;
    for (const auto& [path, values] : _ticked) {
        // TickedOf makes an empty entry for a property that was merely looked at, and unticking
        // the last value leaves one too. Neither may become a criterion, since "in" an empty list
        // would ask for the impossible.
        if (!values.empty()) filter.AddCriterion(FilterCriterion(std::string(path), Comparison::In, values));
    }
    return filter;
}

void FiltersPanelController::OnCloseClicked() {
    // With nothing changed there is nothing to lose, so the panel closes without a question.
    // Otherwise it stays open until the player confirms, and then the old filter goes back.
    if (BuildCurrentFilter() == _initialFilters) return Return(_initialFilters);
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("INVENTORY_MENU/forget_filters")).OnConfirm(this, [this] {
        Return(_initialFilters);
    });
}

void FiltersPanelController::Return(const ItemFilter& filter) {
    // A copy: `filter` may refer to a member, which the callback can change by opening the panel again.
    const ItemFilter result = filter;
    EndAnim([this] { DisableMySelf(); });
    // The callback is taken out of the member before it is called. So it runs once for each Open,
    // and when it opens the panel again, the new callback isn't wiped out.
    if (const auto onClose = std::exchange(_onClose, nullptr)) onClose(result);
}

void FiltersPanelController::Show() {
    // Return leaves the object switched off once the animation has ended, so it is switched on
    // before the base class shows it.
    Object()->SetActive(true);
    CBehaviour::Show();
}

std::string FiltersPanelController::NameOf(const Property& property) {
    return QuelvoLocalization::Translate("FILTER_CATEGORY/" + std::string(property.Title));
}

std::string FiltersPanelController::TextOf(const Property& property, const AnyValue& value) {
    const std::string text = value.ToText();
    // The field path decides, not the title: a drive's "Type" has the path "Category" and is read
    // from ITEM_CATEGORY, while a cooler's "Type" is read from ITEMS_INFO. What no case takes is
    // written as an amount.
    if (property.FieldPath == "Color") return QuelvoLocalization::Translate("COLORS/" + Engine::Text::Lower(text));
    if (property.FieldPath == "Rarity") return AssetsService::GetRarityName(text);
    if (property.FieldPath == "Type") return QuelvoLocalization::Translate("ITEMS_INFO/" + Engine::Text::Lower(text));
    if (property.FieldPath == "RGB") return QuelvoLocalization::Translate(text == "true" ? "GLOBAL_UI/yes" : "GLOBAL_UI/no");
    if (property.FieldPath == "Category") return QuelvoLocalization::Translate("ITEM_CATEGORY/" + Engine::Text::Lower(text));
    if (property.FieldPath == "IntegratedGraphics" && text == "None") return QuelvoLocalization::Translate("ITEMS_INFO/no_graphics");
    return ReadableAmount(text);
}

}
