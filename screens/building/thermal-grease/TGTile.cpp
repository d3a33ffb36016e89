/*
 * Writes an item's model, conduction and note on a tile, and turns a short tap into OnChosen and a
 * long one into the item's specification.
 */
#include "screens/building/thermal-grease/TGTile.h"

#include "Core/Catalogue/ThermalGrease.h"
#include "engine/values/Format.h"
#include "screens/catalogue/ItemSpecification.h"

namespace Wirecat {

void TGTile::OnCreate() {
    HWButtonBaseView::OnCreate();
    _button->OnShortTap.Add(this, [this] { OnChosen(); });
    _button->OnLongTap.Add(this, [this] { ItemSpecification::Open()->Set(_item); });
}

void TGTile::Set(const Item& item, const std::string& note, int count) {
    _item = item;
    Initialize(*item);
    Write("Name", item->Model);
    // The cast isn't checked at run time, so Set may be given thermal grease only.
    Write("Fact", ReadableAmount(static_cast<const Core::Databases::ComputerItems::ThermalGrease&>(*item).Conduction, "W/mK"));
    SetNote(note);
    Switch("Score", true);
    Switch("Coin", count == 0);
    SetItemsCount(count);
}

}
