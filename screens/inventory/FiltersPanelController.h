#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "Core/Catalogue/ItemFilter.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/VirtualGrid.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A line of the filters: a fact about parts and how many of its values are ticked, a value, or a chip with all ticked values of a fact.
class FilterElement : public Component {
public:
    Event<> OnClick;

    // What isn't written on the element's layout is passed over.
    void Set(const std::string& title, const std::string& note, bool isOn, const std::string& picture = {});

    static void Members(auto& type) {
        type.Field("title", &FilterElement::_title)
            .Field("note", &FilterElement::_note)
            .Field("noteGrp", &FilterElement::_noteGrp)
            .Field("on", &FilterElement::_on)
            .Field("picture", &FilterElement::_picture)
            .Field("onColor", &FilterElement::_onColor)
            .Field("offColor", &FilterElement::_offColor);
    }

protected:
    void OnCreate() override;

private:
    Ref<Label> _title, _note;
    Ref<GameObject> _noteGrp, _on;
    Ref<Image> _picture;
    Color _onColor, _offColor;
};

// Where the player says what the parts have to be like. The values ticked for one fact stand for each other; of several facts all have
// to hold. Nothing changes until it is confirmed.
class FiltersPanelController : public CBehaviour {
public:
    using ItemCategory = Core::Databases::ItemCategory;
    using ItemFilter = Core::Filters::ItemFilter;

    // Calls back once, with the new filter or the old one.
    void Open(ItemCategory category, const ItemFilter& initialFilters, std::function<void(const ItemFilter&)> onClose);

    void Show() override;

    static void Members(auto& type) {
        type.Field("_resetBtn", &FiltersPanelController::_resetBtn)
            .Field("_confirmBtn", &FiltersPanelController::_confirmBtn)
            .Field("_closeBtn", &FiltersPanelController::_closeBtn)
            .Field("_activeFilters", &FiltersPanelController::_activeFilters)
            .Field("hint", &FiltersPanelController::_hint)
            .Field("_filterCategories", &FiltersPanelController::_filterCategories)
            .Field("_filterValues", &FiltersPanelController::_filterValues);
    }

    // A fact that parts of some kind have: the key of its name, and the way to it.
    struct Property {
        std::string_view Title, FieldPath;
    };

protected:
    void OnCreate() override;

    // Those that are offered for parts of this kind.
    virtual std::vector<Property> PropertiesOf(ItemCategory category) const;
    // What is ticked has changed.
    virtual void OnTick() {}
    virtual void OnCloseClicked();
    ItemFilter BuildCurrentFilter() const;
    void Return(const ItemFilter& filter);

private:
    void Select(std::size_t property);
    void Tick(const AnyValue& value);
    void ShowAll();
    void ShowChips();

    static std::string NameOf(const Property& property);
    static std::string TextOf(const Property& property, const AnyValue& value);
    std::vector<AnyValue>& TickedOf(const Property& property) { return _ticked[property.FieldPath]; }

    Ref<Button> _resetBtn, _confirmBtn, _closeBtn;
    Ref<GameObject> _activeFilters, _hint;
    Ref<VirtualGrid> _filterCategories, _filterValues;

    ItemCategory _currentCategory = ItemCategory::All;
    ItemFilter _initialFilters;
    std::function<void(const ItemFilter&)> _onClose;
    std::vector<Property> _properties;
    std::size_t _selected = 0;
    // The values of the selected one.
    std::vector<AnyValue> _values;
    std::map<std::string_view, std::vector<AnyValue>> _ticked;
};

}
