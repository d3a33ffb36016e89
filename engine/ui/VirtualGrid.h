#pragma once

#include "engine/ui/LayoutGroup.h"

namespace Engine {

// The content of a ScrollView with any number of items, of which only the cells in view exist. Items come in sections, each
// on rows of its own and under or beside a header. As many cells stand in a row as find room; a list has cells without a
// width, which take the whole of it.
//
//     _grid->ShowCell = [this](GameObject& cell, int item) { cell.GetComponent<PartTile>()->Set(_parts[item]); };
//     _grid->SetCount(static_cast<int>(_parts.size()));
//
// A cell that leaves the view is switched off, and comes back with another item: what fills it sets all that it shows.
class VirtualGrid : public LayoutGroup {
public:
    struct Section {
        int Count = 0;
        // How high its header is; it has none without a height, unless headers stand beside their rows.
        float HeaderHeight = 0;
    };
    struct Item {
        int Index = 0;
        Ref<GameObject> Cell;
    };

    // Called when an item comes into view, and after a change.
    std::function<void(GameObject& cell, int item)> ShowCell;
    std::function<void(GameObject& header, int section)> ShowHeader;

    // The layout of its cells, their size, and what is between them.
    void SetCells(std::string layout, Vec2 size, Vec2 gap);
    void SetCount(int count) { SetSections({{count, 0}}); }
    void SetSections(std::vector<Section> sections);
    // The items are others, or have changed: fills all cells in view anew.
    void Refresh();

    int Count() const { return _count; }
    // How many stand in a row at the width that it has.
    int ColumnCount() const;
    // The items in view, in their order.
    const std::vector<Item>& VisibleItems() const { return _cells.Shown; }
    bool IsVisible(int item) const;

    void ScrollToStart() { ScrollTo(0, false); }
    // Puts the item's row at the upper end, as far as there is content below it.
    void ScrollTo(int item, bool glides = true);

    void Rebuild() override;

    static void Members(auto& type) {
        LayoutGroup::Members(type);
        type.Field("cellLayout", &VirtualGrid::_cellLayout)
            .Field("cell", &VirtualGrid::_cell)
            .Field("gap", &VirtualGrid::_gap)
            .Field("headerLayout", &VirtualGrid::_headerLayout)
            .Field("sideHeader", &VirtualGrid::_sideHeader)
            .Field("sectionGap", &VirtualGrid::_sectionGap);
    }

protected:
    Vec2 Arrange(std::vector<Child>&, Vec2, bool) const override { return {}; }
    bool IsStale() const override { return LayoutGroup::IsStale() || _seen != Window(); }
    // Its children are its own business.
    void OnChildrenChanged() override {}

private:
    // Cells or headers: those in view, and those that wait for the next item.
    struct Pool {
        std::vector<Item> Shown;
        std::vector<Ref<GameObject>> Spare;
    };
    struct Place {
        int Index;
        Rect Area;
    };

    // The part of it that can be seen.
    Rect Window() const;
    // From its own left end to that of the cells.
    float CellsLeft() const { return Padding.Left + (_sideHeader > 0 ? _sideHeader + _gap.X : 0); }
    float CellsWidth() const { return Object()->Transform.Size().X - CellsLeft() - Padding.Right; }
    // Calls with each section's number, its first item, and the upper ends of its header, its rows and the next section.
    template <class Call> void EachSection(Call call) const;
    // Brings the objects to the places that are in view now.
    void Fill(Pool& pool, const std::vector<Place>& places, const std::string& layout, const std::function<void(GameObject&, int)>& show,
              bool hasChanged);

    std::string _cellLayout, _headerLayout;
    Vec2 _cell{0, 100}, _gap;
    // The width of headers that stand to the left of their rows.
    float _sideHeader = 0;
    float _sectionGap = 0;

    std::vector<Section> _sections;
    int _count = 0;
    bool _hasChanged = false;
    Rect _seen;
    Pool _cells, _headers;
};

}
