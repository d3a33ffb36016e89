/*
 * Sizes and places the children of rows, columns and grids. Changes only mark groups;
 * RebuildMarked later works through the stale ones from the outside in. Each Rebuild first settles
 * the group's own size, then measures the children, lets the subclass place them through Arrange,
 * and goes on into the groups among them. PreferredSize runs the same measuring and Arrange
 * without placing, so a wish and the later result agree.
 */
#include "engine/ui/LayoutGroup.h"

namespace Engine {

namespace {

// The room on an axis that fits its content. Arrange must not share out or align in it, as the
// results would be infinite.
constexpr float Endless = std::numeric_limits<float>::infinity();
// Groups in groups settle in one pass from the outside in; a second one serves those that fit their content.
constexpr int MaxPasses = 4;

// All groups that are switched on.
std::vector<LayoutGroup*> Groups;

}

void LayoutGroup::OnEnable() {
    Groups.push_back(this);
    _isMarked = true;
}

void LayoutGroup::OnDisable() { std::erase(Groups, this); }

// Always reaches the object's own group and its parent's, then climbs only through groups that fit
// their content. A text in a fitting column inside a fixed row marks the column and the row, and
// stops there.
void LayoutGroup::Mark(const GameObject& object) {
    for (const GameObject* above = &object; above; above = above->Parent()) {
        auto* group = above->GetComponent<LayoutGroup>();
        if (group) group->_isMarked = true;
        // A group of fixed size keeps the change to itself: groups further up needn't be arranged again.
        if (above != &object && !(group && (group->FitWidth || group->FitHeight))) return;
    }
}

int LayoutGroup::Depth() const {
    int depth = 0;
    for (const GameObject* above = Object(); above; above = above->Parent()) depth++;
    return depth;
}

void LayoutGroup::RebuildMarked() {
    // The limit keeps groups that go on changing each other from holding up the frame; what is
    // still stale waits for the next call.
    for (int pass = 0; pass < MaxPasses; pass++) {
        // Collected before anything is rebuilt, since rebuilding may switch groups on or off and
        // so change Groups. The Ref tells whether a group is still there when its turn comes.
        std::vector<std::pair<int, Ref<LayoutGroup>>> marked;
        for (LayoutGroup* group : Groups) {
            if (group->IsStale()) marked.emplace_back(group->Depth(), group);
        }
        if (marked.empty()) return;
        // Outer groups come first because they give the inner ones their size.
        std::ranges::stable_sort(marked, {}, [](const auto& entry) { return entry.first; });
        for (const auto& [depth, group] : marked) {
            if (group) group->Rebuild();
        }
    }
}

void LayoutGroup::SetArranged() {
    _isMarked = false;
    _arrangedSize = Object()->Transform.Size();
}

// Such a group must not fit itself in Rebuild: the group around it has already taken its wish into
// account and set its size.
bool LayoutGroup::IsArranged() const {
    const auto* around = Object()->Parent() ? Object()->Parent()->GetComponent<LayoutGroup>() : nullptr;
    const auto* item = GetComponent<LayoutItem>();
    return around && around->IsActive() && !(item && item->IgnoreLayout);
}

void LayoutGroup::Rebuild() {
    Transform& transform = Object()->Transform;
    if ((FitWidth || FitHeight) && !IsArranged()) {
        const Vec2 room{FitWidth ? Endless : transform.Size().X, FitHeight ? Endless : transform.Size().Y};
        const Vec2 wanted = *PreferredSize(room);
        const Vec2 size{FitWidth ? wanted.X : transform.Size().X, FitHeight ? wanted.Y : transform.Size().Y};
        if (size != transform.Size()) {
            // It grows away from the edge that it hangs on.
            const Vec2 hold = (transform.AnchorMin() + transform.AnchorMax()) / 2;
            const Rect before = transform.LocalRect();
            transform.SetSize(size);
            const Rect after = transform.LocalRect();
            // Keeps the held point where it was. With hold 0.5 and the left edge fixed by the
            // pivot, growing from 100 to 140 moves that point from 50 to 70, so the position goes
            // back by 20.
            transform.SetPosition(transform.Position() + before.Position() + before.Size() * hold - after.Position() - after.Size() * hold);
            // Groups that arrange this one have to look again.
            if (Object()->Parent()) Mark(*Object()->Parent());
        }
    }
    // Comes after the fitting, as the room below is taken from the size noted here, and before the
    // arranging, so that a mark set meanwhile stays for the next pass.
    SetArranged();
    const Vec2 room = _arrangedSize - Padding.Sum();
    std::vector<Child> children = MeasureChildren(room);
    Arrange(children, room, true);
    for (const Child& child : children) {
        // Done whether or not the child is stale, for its size may just have been changed.
        if (auto* group = child.Object->GetComponent<LayoutGroup>(); group && group->IsActive()) group->Rebuild();
    }
}

std::optional<Vec2> LayoutGroup::PreferredSize(Vec2 room) const {
    // Padding larger than the room leaves nothing rather than a negative room; an endless room
    // stays endless.
    const Vec2 inner{std::max(0.0f, room.X - Padding.Sum().X), std::max(0.0f, room.Y - Padding.Sum().Y)};
    std::vector<Child> children = MeasureChildren(inner);
    const Vec2 size = Arrange(children, inner, false) + Padding.Sum();
    const auto* item = GetComponent<LayoutItem>();
    return item ? Vec2{std::max(size.X, item->MinWidth), std::max(size.Y, item->MinHeight)} : size;
}

std::vector<LayoutGroup::Child> LayoutGroup::MeasureChildren(Vec2 room) const {
    std::vector<Child> children;
    for (GameObject* object : Object()->Children()) {
        if (!object->IsSelfActive()) continue;
        const auto* item = object->GetComponent<LayoutItem>();
        if (item && item->IgnoreLayout) continue;
        // The present size holds until a component has a wish, and the last one with a wish wins.
        // A group counts only on the axes it fits: wanting 200 x 80 with only FitHeight, at a
        // width of 150, gives 150 x 80.
        Vec2 size = object->Transform.Size();
        for (const Component* component : object->Components()) {
            const auto* group = dynamic_cast<const LayoutGroup*>(component);
            // A group that keeps its size has no wish.
            if (group && !group->FitWidth && !group->FitHeight) continue;
            if (const auto wanted = component->PreferredSize(room)) {
                size = group ? Vec2{group->FitWidth ? wanted->X : size.X, group->FitHeight ? wanted->Y : size.Y} : *wanted;
            }
        }
        if (item) size = {std::max(size.X, item->MinWidth), std::max(size.Y, item->MinHeight)};
        children.push_back({object, size, item ? item->Flex : 0});
    }
    return children;
}

void LayoutGroup::Put(const Child& child, Vec2 corner, Vec2 size) const {
    // Corners from Arrange are counted from inside the padding, which is added only here.
    child.Object->Transform.SetLocalRect({corner.X + Padding.Left, corner.Y + Padding.Top, size.X, size.Y});
}

Vec2 LinearGroup::Arrange(std::vector<Child>& children, Vec2 room, bool place) const {
    // Along the group, and across it.
    const auto along = [this](Vec2& size) -> float& { return _isRow ? size.X : size.Y; };
    const auto across = [this](Vec2& size) -> float& { return _isRow ? size.Y : size.X; };
    float used = children.empty() ? 0 : Gap * static_cast<float>(children.size() - 1), widest = 0, flex = 0;
    for (Child& child : children) {
        if (child.Flex > 0)
            flex += child.Flex;
        else
            used += along(child.Size);
        widest = std::max(widest, across(child.Size));
    }
    // Shares what the fixed children and gaps leave. In 290 with a gap of 10, a child of 50 and
    // shares of 1 and 3, used is 70 and 220 is left, giving 55 and 165. In an endless room
    // flexible children add nothing to the length.
    if (flex > 0 && std::isfinite(along(room))) {
        const float left = std::max(0.0f, along(room) - used);
        for (Child& child : children) {
            if (child.Flex > 0) along(child.Size) = left * child.Flex / flex;
        }
        used += left;
    }
    if (place) {
        // Negative when the children need more than there is: 140 in 100, aligned at 0.5, starts
        // at -20 and sticks out evenly on both sides.
        float next = (along(room) - used) * (_isRow ? AlignX : AlignY);
        for (Child& child : children) {
            if (Stretch) across(child.Size) = across(room);
            Vec2 corner;
            along(corner) = next;
            across(corner) = (across(room) - across(child.Size)) * (_isRow ? AlignY : AlignX);
            Put(child, corner, child.Size);
            next += along(child.Size) + Gap;
        }
    }
    Vec2 size;
    along(size) = used;
    across(size) = widest;
    return size;
}

// n cells have only n - 1 gaps, hence the extra gap on top: 320 with cells of 100 and gaps of 10
// gives 330 / 110 = 3. The 0.01 keeps rounding from losing a column that just fits. Cell and gap
// together must be above 0.
int Grid::ColumnsIn(float width, float cell, float gap) { return std::max(1, static_cast<int>((width + gap + 0.01f) / (cell + gap))); }

Vec2 Grid::Arrange(std::vector<Child>& children, Vec2 room, bool place) const {
    if (children.empty()) return {};
    const int count = static_cast<int>(children.size());
    const int columns = Columns > 0 ? Columns : std::isfinite(room.X) ? ColumnsIn(room.X, Cell.X, Gap.X) : count;
    // Rounds up, so 7 children in 3 columns take 3 rows.
    const int rows = (count + columns - 1) / columns;
    const Vec2 step = Cell + Gap, size = step * Vec2{static_cast<float>(std::min(columns, count)), static_cast<float>(rows)} - Gap;
    // Of use only when placing; for an endless room it isn't finite, but then the loop below
    // doesn't run.
    const Vec2 start = (room - size) * Vec2{AlignX, AlignY};
    for (int i = 0; place && i < count; i++) {
        Put(children[static_cast<std::size_t>(i)], start + step * Vec2{static_cast<float>(i % columns), static_cast<float>(i / columns)},
            Cell);
    }
    return size;
}

}
