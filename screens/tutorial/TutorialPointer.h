#pragma once

#include "engine/ui/Image.h"
#include "screens/tutorial/TutorialLight.h"

namespace Wirecat {

// Which way something points: one that points left stands at the right of its target.
enum class TutorialArrowDirection { Left, Right, Up, Down };
enum class ClickPointerType { Arrow, Finger };

// An arrow that bounces, or a paw that presses. It stands beside what it points at, on a side where it finds room.
class TutorialPointer : public Component {
public:
    void Init(ClickPointerType type, TutorialArrowDirection direction);
    // Goes on pointing at this place, with its tip so far from the edge. To be called once a frame. At what lies beyond the screen
    // it points from the screen's edge. It rather doesn't stand on these places, of which its own may be one.
    void PointAt(const Rect& place, float distance, const std::vector<Rect>& inSight);
    // All that it ever covers.
    const Rect& Covered() const { return _covered; }

    static void Members(auto& type) { type.Field("picture", &TutorialPointer::picture); }

private:
    using Direction = TutorialArrowDirection;

    // What an arrow, or a paw, covers whose tip is there.
    Rect CoveredFrom(Vec2 tip, Direction direction) const;
    Direction Choose(const Rect& place, float distance, const std::vector<Rect>& inSight) const;

    Ref<Image> picture;
    ClickPointerType _type = ClickPointerType::Arrow;
    // The one that was asked for, and the one that there is room for.
    Direction _wished = Direction::Down, _direction = Direction::Down;
    std::optional<SoftPlace> _tip;
    Rect _covered;
};

}
