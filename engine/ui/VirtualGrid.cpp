/*
 * Shows a long list with few objects: it works out where the sections' rows lie, finds those that
 * the scroll view's window touches and puts cells there. Changes of the items or the layout mark
 * the grid, and so does a window other than _seen; Rebuild then sets the height, collects the
 * visible places and has Fill bring the objects to them. EachSection holds the vertical arithmetic
 * for both Rebuild and ScrollTo, so the two agree on where a row is. Objects that go out of view
 * wait in their pool's Spare until another index needs one.
 */
#include "engine/ui/VirtualGrid.h"

#include "engine/scene/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/values/Log.h"

namespace Engine {

void VirtualGrid::SetCells(std::string layout, Vec2 size, Vec2 gap) {
    _cellLayout = std::move(layout);
    _cell = size;
    _gap = gap;
    MarkSelf();
}

void VirtualGrid::SetSections(std::vector<Section> sections) {
    _sections = std::move(sections);
    _count = 0;
    for (const Section& section : _sections) _count += section.Count;
    Refresh();
}

void VirtualGrid::Refresh() {
    _hasChanged = true;
    MarkSelf();
}

int VirtualGrid::ColumnCount() const { return _cell.X > 0 ? Grid::ColumnsIn(CellsWidth(), _cell.X, _gap.X) : 1; }

bool VirtualGrid::IsVisible(int item) const { return std::ranges::find(_cells.Shown, item, &Item::Index) != _cells.Shown.end(); }

Rect VirtualGrid::Window() const {
    const auto* scroll = Object()->GetComponentInParents<ScrollView>();
    const Transform& around = scroll ? scroll->Object()->Transform : Object()->Transform;
    // Leads from the scroll view's coordinates through the root to the grid's own. The result
    // therefore changes as the content is scrolled, which is how IsStale notices it.
    const Affine toOwn = Object()->Transform.ToRoot().Inverse() * around.ToRoot();
    const Vec2 start = toOwn * Vec2{}, end = toOwn * around.Size();
    return {start.X, start.Y, end.X - start.X, end.Y - start.Y};
}

template <class Call> void VirtualGrid::EachSection(Call call) const {
    const int columns = ColumnCount();
    float top = Padding.Top;
    int first = 0;
    for (int number = 0; number < std::ssize(_sections); number++) {
        const Section& section = _sections[static_cast<std::size_t>(number)];
        // Rounds up, so that a last row that isn't full counts too: 5 items in 2 columns give (5 +
        // 1) / 2 = 3 rows.
        const int rows = (section.Count + columns - 1) / columns;
        // A header beside the rows takes no height of its own, so the rows begin at the section's
        // top.
        const float cells = top + (_sideHeader > 0 || section.HeaderHeight <= 0 ? 0 : section.HeaderHeight + _gap.Y);
        const float end = cells + static_cast<float>(rows) * (_cell.Y + _gap.Y);
        call(number, first, top, cells, end);
        top = end + _sectionGap;
        first += section.Count;
    }
}

void VirtualGrid::Rebuild() {
    const int columns = ColumnCount();
    const float width = _cell.X > 0 ? _cell.X : CellsWidth(), left = CellsLeft();
    const Vec2 step = Vec2{width, _cell.Y} + _gap;
    // Shares out the width that the columns leave over. Three cells of 150 with gaps of 10 take
    // 470 of 500; at an AlignX of 0.5 the row starts 15 further right. The gap is added back
    // because step counts one after the last column as well.
    const float start = left + (CellsWidth() - step.X * static_cast<float>(columns) + _gap.X) * AlignX;
    float height = Padding.Top;
    // The last section's call decides. Its end includes a gap below the last row, which is taken
    // off again.
    EachSection([&](int, int, float, float, float end) { height = end - _gap.Y; });
    height += Padding.Bottom;
    if (const float before = Object()->Transform.Size().Y; height != before) {
        Object()->Transform.SetHeight(height);
        Mark(*Object()->Parent());
        // When the list has become shorter, the view must not stay beyond its end.
        if (auto* scroll = Object()->GetComponentInParents<ScrollView>(); scroll && height < before) scroll->SetOffset(scroll->Offset());
    }
    SetArranged();
    // Read after the height and the scroll offset are settled, since both can move the window.
    // IsStale compares with this value.
    _seen = Window();

    std::vector<Place> cells, headers;
    EachSection([&](int number, int first, float top, float rowsTop, float end) {
        if (end < _seen.Y || top > _seen.Bottom()) return;
        const Section& section = _sections[static_cast<std::size_t>(number)];
        if (_sideHeader > 0 && section.Count > 0)
            headers.push_back({number, {Padding.Left, top, _sideHeader, end - top - _gap.Y}});
        else if (section.HeaderHeight > 0 && top + section.HeaderHeight > _seen.Y)
            headers.push_back({number, {left, top, CellsWidth(), section.HeaderHeight}});
        // Jumps straight to the first row in view instead of walking through those above. With
        // rowsTop 0, a step of 110 and a window from 250 it is row 2, which starts at 220. The
        // quotient is negative when the section begins below the window's upper edge, hence the 0.
        const int row = std::max(0, static_cast<int>((_seen.Y - rowsTop) / step.Y));
        for (int i = row * columns; i < section.Count; i++) {
            const Vec2 corner{start + step.X * static_cast<float>(i % columns), rowsTop + step.Y * static_cast<float>(i / columns)};
            if (corner.Y >= _seen.Bottom()) break;
            // Sections and items are visited in rising order, so the places are sorted by index,
            // which the search in Fill depends on.
            cells.push_back({first + i, {corner.X, corner.Y, width, _cell.Y}});
        }
    });
    // What is called here may change the items again, which is seen in the next pass.
    const bool hasChanged = std::exchange(_hasChanged, false);
    Fill(_headers, headers, _headerLayout, ShowHeader, hasChanged);
    Fill(_cells, cells, _cellLayout, ShowCell, hasChanged);
}

void VirtualGrid::Fill(Pool& pool, const std::vector<Place>& places, const std::string& layout,
                       const std::function<void(GameObject&, int)>& show, bool hasChanged) {
    const std::vector<Item> before = std::exchange(pool.Shown, {});
    const auto find = [](const auto& list, int index, auto key) {
        const auto found = std::ranges::lower_bound(list, index, {}, key);
        return found != list.end() && (*found).*key == index ? &*found : nullptr;
    };
    // Objects that are no longer needed are put aside before any place is filled, so the same pass
    // can use them again. An item whose object is gone is dropped here.
    for (const Item& item : before) {
        if (!item.Cell || find(places, item.Index, &Place::Index)) continue;
        item.Cell->SetActive(false);
        pool.Spare.push_back(item.Cell);
    }
    for (const Place& place : places) {
        // A failure costs one item and not the rest of the view.
        try {
            const Item* known = find(before, place.Index, &Item::Index);
            Ref<GameObject> cell = known ? known->Cell : nullptr;
            const bool isNew = !cell;
            if (isNew && pool.Spare.empty()) {
                cell = Layout::Create(layout, Object());
            } else if (isNew) {
                cell = pool.Spare.back();
                pool.Spare.pop_back();
                cell->SetActive(true);
            }
            cell->Transform.SetLocalRect(place.Area);
            // Listed before it is filled: if show throws, the object is still known and goes back
            // to the pool later.
            pool.Shown.push_back({place.Index, cell});
            // A cell that merely stays in view while scrolling isn't filled again.
            if (show && (isNew || hasChanged)) show(*cell, place.Index);
        } catch (...) { Log::Exception("\"" + Object()->Name + "\" failed to show an item", std::current_exception()); }
    }
}

void VirtualGrid::ScrollTo(int item, bool glides) {
    auto* scroll = Object()->GetComponentInParents<ScrollView>();
    if (!scroll) return;
    // New items may have made the content longer since it was last arranged.
    if (IsStale()) Rebuild();
    float top = 0;
    // Later sections overwrite the result until one begins after the item, so the item's own
    // section wins. For an item in the first row the section's top is taken, which brings the
    // header into view with it.
    EachSection([&](int, int first, float sectionTop, float rowsTop, float) {
        if (item < first) return;
        const int row = (item - first) / ColumnCount();
        top = row == 0 ? sectionTop : rowsTop + static_cast<float>(row) * (_cell.Y + _gap.Y);
    });
    // Without the padding taken off, item 0 would not lead to offset 0.
    const Vec2 offset{scroll->Offset().X, top - Padding.Top};
    if (glides)
        scroll->GlideTo(offset);
    else
        scroll->SetOffset(offset);
}

}
