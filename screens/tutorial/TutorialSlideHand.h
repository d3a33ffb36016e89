#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "screens/tutorial/TutorialLight.h"
#include "screens/tutorial/TutorialOverlay.h"

namespace Wirecat {

// How the hand shows to scroll. Auto: as the list can be scrolled.
enum class SlideType { Auto, Horizontal, Vertical, SmallHorizontal };

// A paw that shows how to scroll something into view. The list below can be scrolled, but nothing in it can be pressed.
class TutorialSlideHand : public TutorialOverlay {
public:
    // It is done when so large a part of the target can be seen.
    void SetTarget(ScrollView* list, GameObject* target, SlideType slideType, float threshold);

    static float VisiblePart(const ScrollView& list, const GameObject& target);
    // What Auto means there.
    static SlideType SlideTypeOf(const ScrollView& list);

    static void Members(auto& type) {
        TutorialOverlay::Members(type);
        type.Field("blure", &TutorialSlideHand::blure).Field("hand", &TutorialSlideHand::hand);
    }

protected:
    void OnStart() override;
    void OnLateUpdate() override;
    bool LookForTargets() override { return _list && _target && IsInView(*_list->Object()); }

private:
    Routine Slide();
    // From the middle of the list to where the hand begins.
    Vec2 Beginning() const;

    Ref<TutorialLight> blure;
    Ref<Image> hand;
    Ref<ScrollView> _list;
    Ref<GameObject> _target;
    SlideType _slideType = SlideType::Auto;
    float _threshold = 0;
    SoftLight _light;
};

}
