/*
 * Points at targets, lights them up and ends once one of them is pressed. Set builds one entry and
 * one pointer for each instruction; LookForTargets refreshes which targets are there, and
 * OnLateUpdate uses these flags to place pointers, lights, openings and the dialog. A press is
 * remembered first and counts only when the click follows in the same place. Escape ends it too,
 * if the dimming is active.
 */
#include "screens/tutorial/TutorialArrow.h"

#include "engine/app/Keyboard.h"
#include "engine/app/PointerInput.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Button.h"

namespace Wirecat {

namespace {

// The name of the keys that Escape stands for.
constexpr std::string_view KeyOfEscape = "Close";
// From the middle of a paw to what it presses, of which it touches only the edge.
constexpr float PawDistance = 30;

}

void TutorialArrow::OnStart() {
    TutorialOverlay::OnStart();
    auto& pointer = *PointerInput::Instance;
    // The target's rectangle is kept as it was at the press, so the click is checked against that
    // even if the target has moved since. A press elsewhere clears it.
    pointer.OnPress.Add(this, [this, &pointer](const GameObject* hit) { _pressed = PlaceOf(hit, pointer.Position()); });
    pointer.OnClick.Add(this, [this, &pointer] {
        if (_pressed && _pressed->Contains(pointer.Position())) Finish();
    });
    Keyboard::OnKey().Add(this, [this](const Key& key) {
        if (key.Name == "Escape") Escape();
    });
}

void TutorialArrow::Set(const std::vector<Instruction>& instructions, bool letsPressThrough) {
    _letsPressThrough = letsPressThrough;
    _targets.clear();
    pointers->DestroyChildren();
    for (const auto& [target, direction, type] : instructions) {
        auto* pointer = Layout::Create("parts/TutorialPointer", pointers.Get())->GetComponent<TutorialPointer>();
        pointer->Init(type, direction);
        // Each target is dereferenced here, so none may be null when Set is called.
        _targets.push_back({target, type, pointer, IsThere(*target)});
    }
}

GameObject* TutorialArrow::Target() const {
    const auto there = std::ranges::find(_targets, true, &TargetData::IsThere);
    return IsLeaving() || there == _targets.end() ? nullptr : there->Target.Get();
}

void TutorialArrow::Explain(const StepExplanation& explanation) { _explanation = explanation; }

bool TutorialArrow::LookForTargets() {
    // Goes through all targets instead of stopping at the first one found, since OnLateUpdate
    // reads every flag.
    for (TargetData& data : _targets) data.IsThere = data.Target && IsThere(*data.Target);
    return std::ranges::any_of(_targets, &TargetData::IsThere);
}

void TutorialArrow::OnLateUpdate() {
    if (IsLeaving()) return;
    std::vector<Dim::Hole> holes;
    std::vector<Rect> openings, places;
    // Gathered in a loop of its own, because each pointer is given the places of all targets,
    // later ones included.
    for (const TargetData& data : _targets) {
        if (data.IsThere && data.Target) places.push_back(data.Target->Transform.RootRect());
    }
    for (TargetData& data : _targets) {
        data.Pointer->Object()->SetActive(data.IsThere && data.Target);
        if (!data.IsThere || !data.Target) continue;
        const Rect place = data.Target->Transform.RootRect();
        // A target of 80 by 60 has a half diagonal of 50 and gets a circle of radius 56. One of
        // 400 by 100 would need about 212, more than 150, and gets a frame of 424 by 124.
        const Dim::Hole light = TutorialLight::Around(place);
        if (data.Type == ClickPointerType::Arrow)
            data.Pointer->PointAt(light.Place, offset, places);
        else
            data.Pointer->PointAt(place, PawDistance, places);
        holes.push_back(data.Light.Follow(light));
        if (_letsPressThrough) openings.push_back(place);
    }
    blure->Light(std::move(holes));
    blure->Open(std::move(openings));
    if (_targets.empty()) return;
    // The exchange empties _explanation, so the dialog is opened once and later frames only keep
    // it out of the way. This comes after the pointers are placed, since InSight asks what they
    // cover.
    if (_explanation)
        dialog->ShowDialog(*std::exchange(_explanation, {}), InSight());
    else
        dialog->KeepInSight(InSight());
}

std::vector<Rect> TutorialArrow::InSight() const {
    std::vector<Rect> places;
    for (const TargetData& data : _targets) {
        if (!data.Target) continue;
        places.push_back(TutorialLight::Around(data.Target->Transform.RootRect()).Place);
        places.push_back(data.Pointer->Covered());
    }
    return places;
}

std::optional<Rect> TutorialArrow::PlaceOf(const GameObject* hit, Vec2 press) const {
    for (const TargetData& data : _targets) {
        if (IsLeaving() || !data.IsThere || !data.Target || !data.Target->Transform.RootRect().Contains(press)) continue;
        // The point alone isn't enough: what was hit must meet the target or belong to this
        // overlay, so something else lying over the target doesn't count.
        if (Meets(hit, *data.Target) || (hit && hit->IsWithin(*Object()))) return data.Target->Transform.RootRect();
    }
    return std::nullopt;
}

void TutorialArrow::Escape() {
    // Where nothing is kept from the player, Escape isn't either.
    if (!blure->Object()->IsActive()) return;
    for (const TargetData& data : _targets) {
        auto* button = data.Target && data.IsThere ? data.Target->GetComponent<Button>() : nullptr;
        if (_letsPressThrough && button && button->Object()->Name == KeyOfEscape) return button->Press(), Finish();
    }
    Finish();
}

void Arrow2D::Set(bool allowInput, float newOffset, const std::vector<Instruction>& instructions) {
    // Must come before the base's Set, whose call of IsThere reads it.
    _allowInput = allowInput;
    offset *= newOffset;
    blure->Object()->SetActive(!allowInput);
    TutorialArrow::Set(instructions);
}

}
