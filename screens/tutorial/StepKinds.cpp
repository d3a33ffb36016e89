/*
 * Runs the steps of the tutorial that wait for the player or show them something. Most of them
 * look at the scene again and again until their targets are there. An overlay step then opens its
 * overlay once and completes when that is done; others complete from a press or from what a look
 * finds. UIBlockStep doesn't look at all, but covers the screen and runs a timer. Despawn undoes
 * what a step has set up, so that nothing calls into it later.
 */
#include "screens/tutorial/StepKinds.h"

#include "engine/app/PointerInput.h"
#include "engine/ui/LongShortTapButton.h"
#include "engine/world/Collider.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/tutorial/TutorialOutline.h"

namespace Wirecat {

namespace {

constexpr double LookSeconds = 0.25;
// A player who waits any longer thinks that the game has stopped.
constexpr double LongestBlock = 10;

// What is raised when the player presses it; null for what can't be pressed.
Event<>* PressOf(const GameObject& object) {
    // The order decides when an object bears several of these: a Button goes before a
    // LongShortTapButton, and both before a Collider.
    if (auto* button = object.GetComponent<Button>()) return &button->OnClick;
    if (auto* button = object.GetComponent<LongShortTapButton>()) return &button->OnShortTap;
    if (auto* collider = object.GetComponent<Collider>()) return &collider->OnClick;
    return nullptr;
}

template <class Overlay> Overlay* OpenOverlay(const char* key, GameObject* parent = nullptr) {
    return PrefabsService::OpenUI<Overlay>(key, PrefabType::Global, parent);
}

}

Routine LookingStep::LookAgainAndAgain() {
    for (;;) {
        // May complete the step and its stage, which ends this routine.
        Look();
        co_await Seconds(LookSeconds);
    }
}

void LookingStep::Reveal(const GameObject& target) {
    // Does nothing for a target that stands in no list.
    if (auto* list = target.GetComponentInParents<ScrollView>()) list->Reveal(target);
}

void OverlayStep::Look() {
    // Waits while something is pressed: an overlay would take the release, and the press would do nothing.
    if (_overlay || PointerInput::Instance->IsPressed()) return;
    // Open returns null while the targets aren't ready, and the next look, 0.25 seconds later,
    // tries again. Once there is an overlay, later looks return above.
    _overlay = Open();
    if (_overlay) _overlay->OnDone.Add(this, &OverlayStep::InvokeStepCompleted);
}

void OverlayStep::Despawn() {
    LookingStep::Despawn();
    // The step may be taken away before a look has opened anything.
    if (_overlay) _overlay->Leave();
}

void UIBlockStep::Spawn() {
    _blocker = OpenOverlay<TutorialOverlay>("UIBlock");
    // Tells blockers apart in the scene: a step with the name Intro and the ID 2 gives
    // "UIBlock-Intro-2".
    if (_blocker) _blocker->Object()->Name = Format("UIBlock-{0}-{1}", Name, Id);
    _lettingGo = LetGo().Start(this);
}

void UIBlockStep::Despawn() {
    // Must be stopped, or it would complete the step after it has been taken away.
    _lettingGo.Stop();
    if (_blocker) _blocker->Leave();
}

Routine UIBlockStep::LetGo() {
    co_await Seconds(LongestBlock);
    ForceComplete();
}

std::vector<TutorialArrow::Instruction> ArrowStep::FindTargets() const {
    std::vector<TutorialArrow::Instruction> targets;
    // A target needs both a finder and a direction: with three finders and two directions, the
    // third finder is never asked.
    for (std::size_t i = 0; i < std::min(ObjectsSearch.size(), ArrowDirections.size()); i++) {
        // The types may be fewer than the targets; those without one get an arrow.
        const auto type = i < PointerTypes.size() ? PointerTypes[i] : ClickPointerType::Arrow;
        // What isn't found is left out, so the result can be shorter than the lists and even
        // empty.
        if (GameObject* found = ObjectsSearch[i]->Find()) targets.push_back({found, ArrowDirections[i], type});
    }
    return targets;
}

void ArrowStep::Explain(TutorialArrow& overlay) const {
    if (!Explanation.ShownText().empty()) overlay.Explain(Explanation);
}

TutorialOverlay* UIClickStep::Open() {
    const auto targets = FindTargets();
    // One target within reach is enough to open the overlay, and the others found are passed on
    // with it.
    if (std::ranges::none_of(targets, [](const auto& one) { return TutorialOverlay::IsWithinReach(*one.Target); })) {
        // Scrolls to the first target found, so that a later look may find it within reach.
        if (!targets.empty()) Reveal(*targets.front().Target);
        return nullptr;
    }
    auto* overlay = OpenOverlay<TutorialArrow>("TutorialArrow");
    if (!overlay) return nullptr;
    overlay->Set(targets, !ClickAction.OverrideActions);
    // Added while opening, before Look adds the step's completion to the same event.
    overlay->OnDone.Add(this, [this] { Execute(ClickAction.Actions); });
    Explain(*overlay);
    return overlay;
}

TutorialOverlay* Object2DClickStep::Open() {
    const auto targets = FindTargets();
    if (std::ranges::none_of(targets, [](const auto& one) { return TutorialOverlay::IsInView(*one.Target); })) return nullptr;
    // What lies beyond the edge of the screen can be reached only by those who may move the camera.
    const bool isFar = std::ranges::none_of(targets, [](const auto& one) { return TutorialOverlay::IsWithinReach(*one.Target); });
    // With AllowInput off, a target in view but out of reach still lets input through; one within
    // reach doesn't.
    const bool allowsInput = AllowInput || isFar;
    // While a window is open the camera stands still.
    auto* overlay = OpenOverlay<Arrow2D>("PanelArrows2D", allowsInput ? World::SceneRoot() : nullptr);
    if (!overlay) return nullptr;
    overlay->Set(allowsInput, ArrowOffset, targets);
    Explain(*overlay);
    return overlay;
}

TutorialOverlay* UIHighlightStep::Open() {
    std::vector<GameObject*> found;
    for (const Finder& finder : ObjectsSearch) found.push_back(finder->Find());
    // Unlike the arrow steps, this one waits until everything on its list is there. An empty list
    // never opens an overlay.
    if (found.empty() || std::ranges::find(found, nullptr) != found.end()) return nullptr;
    // The first object is the one outlined; the others merely have to exist.
    GameObject* target = found.front();
    Reveal(*target);
    // Tested after the scrolling. If the target still isn't in view, the next look tries again.
    if (!TutorialOverlay::IsInView(*target)) return nullptr;
    auto* overlay = OpenOverlay<TutorialOutline>("TutorialOutline");
    if (!overlay) return nullptr;
    overlay->Set(target, HighlightDelays.empty() ? 0 : HighlightDelays.front());
    overlay->SetDialog(Explanations);
    return overlay;
}

TutorialOverlay* UIScrollStep::Open() {
    const GameObject* area = ScrollSearch->Find();
    auto* list = area ? area->GetComponentInChildren<ScrollView>() : nullptr;
    GameObject* target = TargetObjectSearch->Find();
    if (!list || !target || !TutorialOverlay::IsInView(*list->Object())) return nullptr;
    // Nothing is left to show when enough can be seen already: with a threshold of 0.5, a visible
    // part of 0.6 completes the step without an overlay.
    if (TutorialSlideHand::VisiblePart(*list, *target) >= VisibilityThreshold) {
        ForceComplete();
        return nullptr;
    }
    auto* overlay = OpenOverlay<TutorialSlideHand>("TutorialSlideHandPanel");
    if (overlay) overlay->SetTarget(list, target, SlideType, VisibilityThreshold);
    return overlay;
}

void WaitClickStep::Look() {
    for (const Finder& finder : ClickTargets) {
        GameObject* target = finder->Find();
        // Skips those already listened to, since looks repeat and would add the handler again. A
        // target that appears later is picked up by a later look.
        if (!target || std::ranges::find(_heard, target) != _heard.end()) continue;
        Event<>* press = PressOf(*target);
        if (!press) continue;
        press->Add(this, &WaitClickStep::InvokeStepCompleted);
        // What can't be pressed never gets into this list. Despawn relies on that when it uses the
        // result of PressOf without a check.
        _heard.emplace_back(target);
    }
}

void WaitClickStep::Despawn() {
    LookingStep::Despawn();
    for (const Ref<GameObject>& target : _heard) {
        // Targets outlive the step, so its handlers have to be taken off them; one that has gone
        // meanwhile is skipped.
        if (target) PressOf(*target)->RemoveAll(this);
    }
    _heard.clear();
}

void UiBecameVisible::Look() {
    const GameObject* target = TargetObjectSearch->Find();
    const Vec2 size = World::Size();
    // Touching the screen's area is enough, the target needn't lie wholly inside it. No overlay is
    // opened: the step just completes.
    if (target && TutorialOverlay::IsInView(*target) && target->Transform.RootRect().Overlaps({0, 0, size.X, size.Y})) ForceComplete();
}

}
