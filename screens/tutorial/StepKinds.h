#pragma once

#include "Core/Tutorial/TutorialStep.h"
#include "engine/ui/ScrollView.h"
#include "screens/tutorial/ObjectFind.h"
#include "screens/tutorial/TutorialArrow.h"
#include "screens/tutorial/TutorialSlideHand.h"

namespace Wirecat {

// A step that looks for things on the screen: again and again, since they come and go.
class LookingStep : public Core::Tutorial::TutorialStep {
protected:
    void Spawn() override { _looking = LookAgainAndAgain().Start(this); }
    void Despawn() override { _looking.Stop(); }
    virtual void Look() = 0;

    using Finder = std::shared_ptr<IFindable>;
    // Brings what lies in a list further down into view.
    static void Reveal(const GameObject& target);

private:
    Routine LookAgainAndAgain();

    RoutineHandle _looking;
};

// A step that is shown by an overlay. That is open only while there is something to show.
class OverlayStep : public LookingStep {
protected:
    void Despawn() override;
    void Look() override;
    // Null as long as there is nothing to show.
    virtual TutorialOverlay* Open() = 0;

private:
    Ref<TutorialOverlay> _overlay;
};

// Done as soon as its conditions hold.
class WaitStep : public Core::Tutorial::TutorialStep {
    void Spawn() override { ForceComplete(); }
};

// Keeps the player from pressing anything until what it waits for has come. If that doesn't come, it lets them go all the same.
class UIBlockStep : public Core::Tutorial::TutorialStep {
protected:
    void Spawn() override;
    void Despawn() override;

private:
    Routine LetGo();

    Ref<TutorialOverlay> _blocker;
    RoutineHandle _lettingGo;
};

// What steps that point at things have in common. Each thing needs its direction.
class ArrowStep : public OverlayStep {
public:
    std::vector<Finder> ObjectsSearch;
    std::vector<TutorialArrowDirection> ArrowDirections;
    // Arrows, where nothing is said.
    std::vector<ClickPointerType> PointerTypes;
    // Somebody who says why; nobody without words.
    StepExplanation Explanation;

    static void Members(auto& type) {
        TutorialStep::Members(type);
        type.Field("_objectsSearch", &ArrowStep::ObjectsSearch)
            .Field("_arrowDirections", &ArrowStep::ArrowDirections)
            .Field("_pointerTypes", &ArrowStep::PointerTypes)
            .Field("_explanation", &ArrowStep::Explanation);
    }

protected:
    // Finds what there is now.
    std::vector<TutorialArrow::Instruction> FindTargets() const;
    void Explain(TutorialArrow& overlay) const;
};

// The player presses something of the interface.
class UIClickStep : public ArrowStep {
public:
    Core::Tutorial::UIClickAction ClickAction;

    static void Members(auto& type) {
        ArrowStep::Members(type);
        type.Field("_clickAction", &UIClickStep::ClickAction);
    }

protected:
    TutorialOverlay* Open() override;
};

// The player presses something of the world.
class Object2DClickStep : public ArrowStep {
public:
    // Whether they may do other things meanwhile, such as moving the camera.
    bool AllowInput = false;
    float ArrowOffset = 1;

    static void Members(auto& type) {
        ArrowStep::Members(type);
        type.Field("_allowInput", &Object2DClickStep::AllowInput).Field("_arrowOffset", &Object2DClickStep::ArrowOffset);
    }

protected:
    TutorialOverlay* Open() override;
};

// Somebody explains something of the interface: the first of the things, when all of them are there.
class UIHighlightStep : public OverlayStep {
public:
    std::vector<Finder> ObjectsSearch;
    // The first one counts.
    std::vector<float> HighlightDelays{0};
    std::vector<StepExplanation> Explanations;

    static void Members(auto& type) {
        TutorialStep::Members(type);
        type.Field("_objectsSearch", &UIHighlightStep::ObjectsSearch)
            .Field("_highlightDelays", &UIHighlightStep::HighlightDelays)
            .Field("_explanations", &UIHighlightStep::Explanations);
    }

protected:
    TutorialOverlay* Open() override;
};

// The player scrolls something into view.
class UIScrollStep : public OverlayStep {
public:
    Finder ScrollSearch, TargetObjectSearch;
    // The part of it that has to be seen.
    float VisibilityThreshold = 0.1f;
    SlideType SlideType = SlideType::Auto;

    static void Members(auto& type) {
        TutorialStep::Members(type);
        type.Field("_scrollSearch", &UIScrollStep::ScrollSearch)
            .Field("_targetObjectSearch", &UIScrollStep::TargetObjectSearch)
            .Field("_visibilityThreshold", &UIScrollStep::VisibilityThreshold)
            .Field("_slideType", &UIScrollStep::SlideType);
    }

protected:
    TutorialOverlay* Open() override;
};

// The player presses one of some things by themselves; nothing is shown.
class WaitClickStep : public LookingStep {
public:
    std::vector<Finder> ClickTargets;

    static void Members(auto& type) {
        TutorialStep::Members(type);
        type.Field("_clickTargets", &WaitClickStep::ClickTargets);
    }

protected:
    void Despawn() override;
    void Look() override;

private:
    std::vector<Ref<GameObject>> _heard;
};

// Something comes into view.
class UiBecameVisible : public LookingStep {
public:
    Finder TargetObjectSearch;

    static void Members(auto& type) {
        TutorialStep::Members(type);
        type.Field("_targetObjectSearch", &UiBecameVisible::TargetObjectSearch);
    }

protected:
    void Look() override;
};

}
