#pragma once

#include "Core/Computer/Computer.h"
#include "engine/ui/VirtualGrid.h"
#include "screens/inventory/BaseCategoryView.h"
#include "screens/inventory/InventoryTile.h"

namespace Wirecat {

// Computers that found no place in a room and wait in their boxes. They are unpacked as soon as there is one.
class CategoryGiftsView : public BaseCategoryView {
public:
    using Computer = std::shared_ptr<Core::ComputerSystem::Computer>;

    void Init() override;

    static void Members(auto& type) {
        BaseCategoryView::Members(type);
        type.Field("grid", &CategoryGiftsView::_grid)
            .Field("preview", &CategoryGiftsView::_preview)
            .Field("unpackBtn", &CategoryGiftsView::_unpackBtn)
            .Field("overviewBtn", &CategoryGiftsView::_overviewBtn);
    }

protected:
    void OnCreate() override;

private:
    void Choose(const Computer& computer);
    void Unpack();

    Ref<VirtualGrid> _grid;
    Ref<InventoryPreview> _preview;
    Ref<Button> _unpackBtn, _overviewBtn;
    std::vector<Computer> _computers;
    Computer _chosen;
};

}
