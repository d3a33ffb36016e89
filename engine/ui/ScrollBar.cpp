/*
 * Turns the view's range, window and normalised position into the thumb's length and place on each
 * late update, and hides the bar's children when nothing scrolls. A drag goes the other way, from
 * the offset kept at its start to a new one. The next late update then moves the thumb.
 */
#include "engine/ui/ScrollBar.h"

namespace Engine {

namespace {

// A thumb for endless content can still be taken.
constexpr float ShortestThumb = 48;

}

void ScrollBar::OnLateUpdate() {
    if (!_view || !_thumb) return;
    const float range = Along(_view->Range()), window = Along(_view->Object()->Transform.Size());
    for (GameObject* part : Object()->Children()) part->SetActive(range > 0);
    if (range <= 0) return;
    const Vec2 size = Object()->Transform.Size();
    // A bar of 400, a window of 300 and a range of 900 give a thumb of 100.
    const float length = std::max(ShortestThumb, Along(size) * window / (window + range));
    const float place = (Along(size) - length) * Along(_view->NormalizedPosition());
    _thumb->Transform.SetLocalRect(_view->Vertical ? Rect{0, place, size.X, length} : Rect{place, 0, length, size.Y});
}

bool ScrollBar::OnBeginDrag(const Pointer& pointer) {
    if (!_view || Along(_view->Range()) <= 0) return false;
    _dragStart = pointer.Position;
    _dragOffset = _view->Offset();
    return true;
}

void ScrollBar::OnDrag(const Pointer& pointer) {
    const float room = Along(Object()->Transform.Size()) - Along(_thumb->Transform.Size());
    // The thumb's free room stands for the whole range: with 100 of room and a range of 400,
    // dragging by 10 scrolls 40.
    if (_view && room > 0) _view->SetOffset(_dragOffset + (pointer.Position - _dragStart) * (Along(_view->Range()) / room));
}

}
