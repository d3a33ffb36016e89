/*
 * Shows a hand that drags across a list again and again until enough of a target has come into
 * view. SetTarget must come before the routine first runs, since without a list and a target Slide
 * ends at once. Slide moves the hand, while OnLateUpdate moves the light and asks VisiblePart
 * whether to finish.
 */
#include "screens/tutorial/TutorialSlideHand.h"

#include "engine/app/PointerInput.h"
#include "engine/motion/Tween.h"

namespace Wirecat {

namespace {

constexpr float RoomInLight = 25;
// How far the hand slides, and in how narrow a list it slides less.
constexpr float LongWay = 360, ShortWay = 200, NarrowList = 600;
constexpr float PressedScale = 0.85f, PressSeconds = 0.2f, SlideSeconds = 0.8f, RestSeconds = 0.5f;

bool IsAlongX(SlideType type) { return type != SlideType::Vertical; }

}

SlideType TutorialSlideHand::SlideTypeOf(const ScrollView& list) {
    // A list that scrolls both ways, or neither, counts as horizontal.
    if (list.Vertical && !list.Horizontal) return SlideType::Vertical;
    return list.Object()->Transform.Size().X < NarrowList ? SlideType::SmallHorizontal : SlideType::Horizontal;
}

float TutorialSlideHand::VisiblePart(const ScrollView& list, const GameObject& target) {
    const Rect window = list.Object()->Transform.RootRect(), place = target.Transform.RootRect(), seen = place.Cut(window);
    const bool isAlongX = IsAlongX(SlideTypeOf(list));
    const float whole = isAlongX ? place.Width : place.Height;
    // With 50 of a 200 wide target inside a horizontal list this gives 0.25. A target without size
    // gives 0 instead of a division by zero.
    return whole <= 0 ? 0 : (isAlongX ? seen.Width : seen.Height) / whole;
}

void TutorialSlideHand::SetTarget(ScrollView* list, GameObject* target, SlideType slideType, float threshold) {
    _list = list;
    _target = target;
    _slideType = slideType == SlideType::Auto ? SlideTypeOf(*list) : slideType;
    _threshold = threshold;
}

void TutorialSlideHand::OnStart() {
    TutorialOverlay::OnStart();
    StartRoutine(Slide());
}

void TutorialSlideHand::OnLateUpdate() {
    if (!_list || !_target || IsLeaving()) return;
    const Rect place = _list->Object()->Transform.RootRect();
    blure->Light({_light.Follow(TutorialLight::Frame(place, RoomInLight))});
    blure->Open({place});
    auto& pointer = *PointerInput::Instance;
    if (pointer.IsPressedOn(*_list->Object())) pointer.CallOff();
    if (VisiblePart(*_list, *_target) >= _threshold) Finish();
}

Vec2 TutorialSlideHand::Beginning() const {
    const Vec2 toTarget = _target->Transform.RootRect().Center() - _list->Object()->Transform.RootRect().Center();
    const float half = (_slideType == SlideType::SmallHorizontal ? ShortWay : LongWay) / 2;
    // The hand begins on the target's side, as a finger drags content in. For a target to the
    // right it goes from 180 right of the middle to 180 left of it, or from 100 to 100 with
    // SmallHorizontal.
    return IsAlongX(_slideType) ? Vec2{std::copysign(half, toTarget.X), 0} : Vec2{0, std::copysign(half, toTarget.Y)};
}

Routine TutorialSlideHand::Slide() {
    GameObject* moved = hand->Object();
    const auto fade = [this](float to) { return Tween::To(hand.Get(), &Graphic::Alpha, &Graphic::SetAlpha, to, PressSeconds); };
    for (; _list && _target; co_await Seconds(RestSeconds)) {
        // Read once a round and kept as values, so the waits below need neither the list nor the
        // target.
        const Vec2 middle = _list->Object()->Transform.RootRect().Center(), beginning = Beginning();
        moved->Transform.SetRootPosition(middle + beginning);
        // Not awaited, so it runs along with the press. A round takes 0.2 + 0.8 + 0.2 seconds, and
        // 0.5 of rest.
        fade(1);
        co_await Tween::Scale(moved, PressedScale, PressSeconds);
        co_await Tween::Move(moved, middle - beginning, SlideSeconds, Tween::Space::Root).Ease(Easing::InOutSine);
        fade(0);
        co_await Tween::Scale(moved, 1, PressSeconds);
    }
}

}
