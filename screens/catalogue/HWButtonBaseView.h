#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "engine/ui/Label.h"
#include "engine/ui/LongShortTapButton.h"
#include "foundation/Names.h"

namespace Wirecat {

// What a tile shows of a part. It belongs on the parts Tile and SmallTile of the layouts, whose objects it knows by their names;
// what one of them lacks isn't shown there.
class HWButtonBaseView : public Component {
public:
    void Initialize(const Core::Databases::ComputerItems::ComputerItem& item);
    // That it is new, or that an order asks for it.
    void SetIsNew(bool isNew) const { Switch("New", isNew); }
    void SetOrderIcon(bool isWanted) const { Switch("Order", isWanted); }
    // "×3"; a single one needs no number.
    void SetItemsCount(int count) const;
    // Covers it and says why it can't be used; with an empty text it can.
    void SetUnfit(const std::string& reason) const;
    void SetInteractable(bool isInteractable) const { _button->SetInteractable(isInteractable); }

    static void Members(auto&) {}

protected:
    void OnCreate() override;

    void Switch(std::string_view part, bool isOn) const;
    void Write(std::string_view part, const std::string& text) const;

    Ref<LongShortTapButton> _button;
};

}
