#pragma once

#include "screens/tutorial/TutorialDialog.h"
#include "screens/tutorial/TutorialOverlay.h"
#include "screens/tutorial/TutorialPointer.h"

namespace Wirecat {

// Shows what to press, and keeps the pointer from everything else until that is done.
class TutorialArrow : public TutorialOverlay {
public:
    struct Instruction {
        Ref<GameObject> Target;
        TutorialArrowDirection Direction = TutorialArrowDirection::Down;
        ClickPointerType Pointer = ClickPointerType::Arrow;
    };

    // The press does what it always does, or only ends this.
    void Set(const std::vector<Instruction>& instructions, bool letsPressThrough = true);
    // What it points at now; null while nothing of it is there.
    GameObject* Target() const;
    // Somebody says why.
    void Explain(const StepExplanation& explanation);

    static void Members(auto& type) {
        TutorialOverlay::Members(type);
        type.Field("blure", &TutorialArrow::blure).Field("pointers", &TutorialArrow::pointers).Field("dialog", &TutorialArrow::dialog);
    }

protected:
    void OnStart() override;
    void OnLateUpdate() override;
    bool LookForTargets() override;
    virtual bool IsThere(const GameObject& target) const { return IsWithinReach(target); }

    Ref<TutorialLight> blure;
    // The way from the light to the tip of an arrow.
    float offset = 25;

private:
    struct TargetData {
        Ref<GameObject> Target;
        ClickPointerType Type;
        Ref<TutorialPointer> Pointer;
        bool IsThere;
        SoftLight Light{};
    };

    // What must not be covered.
    std::vector<Rect> InSight() const;
    // The place of the target that a press was meant for.
    std::optional<Rect> PlaceOf(const GameObject* hit, Vec2 press) const;
    // It is enough to have seen it. Where it points at a key that Escape stands for, that is pressed.
    void Escape();

    Ref<GameObject> pointers;
    Ref<TutorialDialog> dialog;
    std::vector<TargetData> _targets;
    std::optional<StepExplanation> _explanation;
    bool _letsPressThrough = true;
    std::optional<Rect> _pressed;
};

// The same for things of the world, where the player may be let to do as they like meanwhile.
class Arrow2D : public TutorialArrow {
public:
    // The offset counts in usual distances.
    void Set(bool allowInput, float newOffset, const std::vector<Instruction>& instructions);

    static void Members(auto& type) { TutorialArrow::Members(type); }

protected:
    // A player who may move the camera is shown the way.
    bool IsThere(const GameObject& target) const override { return _allowInput ? IsInView(target) : IsWithinReach(target); }

private:
    bool _allowInput = false;
};

}
