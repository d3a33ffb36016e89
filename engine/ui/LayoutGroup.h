#pragma once

#include "engine/objects/World.h"

namespace Engine {

// Room left free inside each edge.
struct Padding {
    float Left = 0, Top = 0, Right = 0, Bottom = 0;
    bool operator==(const Padding&) const = default;
    Vec2 Sum() const { return {Left + Right, Top + Bottom}; }
    static void Members(auto& type) {
        type.Field("left", &Padding::Left).Field("top", &Padding::Top).Field("right", &Padding::Right).Field("bottom", &Padding::Bottom);
    }
};

// Wishes of a single object towards the group that arranges it.
class LayoutItem : public Component {
public:
    // The share that it takes of the room left over.
    float Flex = 0;
    // The group passes it over.
    bool IgnoreLayout = false;
    // It is at least so large.
    float MinWidth = 0;
    float MinHeight = 0;

    static void Members(auto& type) {
        type.Field("flex", &LayoutItem::Flex)
            .Field("ignoreLayout", &LayoutItem::IgnoreLayout)
            .Field("minWidth", &LayoutItem::MinWidth)
            .Field("minHeight", &LayoutItem::MinHeight);
    }
};

// Arranges its active children, in their order. It does so once a frame, before the frame is drawn, when something has
// changed; Rebuild does it at once. Groups may hang in groups.
class LayoutGroup : public Component {
public:
    // Where the children lie in the room that they don't fill: 0 at the start, 1 at the end.
    float AlignX = 0;
    float AlignY = 0;
    Engine::Padding Padding;
    // Takes on the size that its children need. In another group it wishes for that size, and the other decides.
    bool FitWidth = false;
    bool FitHeight = false;

    // Whoever has changed an object's wishes calls this: it arranges again all groups that it hangs on.
    static void Mark(const GameObject& object);
    // Arranges it and the groups in it now.
    virtual void Rebuild();
    // Arranges all that are marked.
    static void RebuildMarked();

    std::optional<Vec2> PreferredSize(Vec2 room) const override;

    static void Members(auto& type) {
        type.Field("alignX", &LayoutGroup::AlignX)
            .Field("alignY", &LayoutGroup::AlignY)
            .Field("padding", &LayoutGroup::Padding)
            .Field("fitWidth", &LayoutGroup::FitWidth)
            .Field("fitHeight", &LayoutGroup::FitHeight);
    }

protected:
    struct Child {
        GameObject* Object;
        Vec2 Size;
        float Flex;
    };

    // The size of the content in the room, and the children's places in it when `place` is set.
    virtual Vec2 Arrange(std::vector<Child>& children, Vec2 room, bool place) const = 0;
    // Sizes of the children that count, for a room of this size.
    std::vector<Child> MeasureChildren(Vec2 room) const;
    void Put(const Child& child, Vec2 corner, Vec2 size) const;

    // Whether anything has changed since it was arranged last.
    virtual bool IsStale() const { return _isMarked || _arrangedSize != Object()->Transform.Size(); }
    void SetArranged();
    void MarkSelf() { _isMarked = true; }

    void OnEnable() override;
    void OnDisable() override;
    void OnChildrenChanged() override { Mark(*Object()); }

private:
    int Depth() const;
    // Whether another group gives it its size.
    bool IsArranged() const;

    bool _isMarked = true;
    Vec2 _arrangedSize{-1, -1};
};

// Children side by side, or one below the other.
class LinearGroup : public LayoutGroup {
public:
    float Gap = 0;
    // Children take on the whole height of a row, or width of a column.
    bool Stretch = false;

    static void Members(auto& type) {
        LayoutGroup::Members(type);
        type.Field("gap", &LinearGroup::Gap).Field("stretch", &LinearGroup::Stretch);
    }

protected:
    explicit LinearGroup(bool isRow) : _isRow(isRow) {}
    Vec2 Arrange(std::vector<Child>& children, Vec2 room, bool place) const override;

private:
    bool _isRow;
};

class Row : public LinearGroup {
public:
    Row() : LinearGroup(true) {}
    static void Members(auto& type) { LinearGroup::Members(type); }
};

class Column : public LinearGroup {
public:
    Column() : LinearGroup(false) {}
    static void Members(auto& type) { LinearGroup::Members(type); }
};

// Children of one size in rows, as many in each as find room.
class Grid : public LayoutGroup {
public:
    Vec2 Cell{100, 100};
    Vec2 Gap;
    // How many stand in a row; 0 is as many as find room.
    int Columns = 0;

    static int ColumnsIn(float width, float cell, float gap);

    static void Members(auto& type) {
        LayoutGroup::Members(type);
        type.Field("cell", &Grid::Cell).Field("gap", &Grid::Gap).Field("columns", &Grid::Columns);
    }

protected:
    Vec2 Arrange(std::vector<Child>& children, Vec2 room, bool place) const override;
};

}
