#pragma once

#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Lies over the screen while the tutorial shows something there. It keeps the pointer from what it lies over, so it leaves as soon as
// there is nothing left to show; whoever opened it may look for that again.
class TutorialOverlay : public CBehaviour {
public:
    // The player has done what they were asked, or read what there was to read.
    Event<> OnDone;

    // Goes without a word, and is no longer in anybody's way.
    void Leave();

    // Whether the player sees the place of an object, and no window lies over it. It may be beyond the screen's edge.
    static bool IsInView(const GameObject& target);
    // Whether a press on it would get there, were it not for the tutorial, and would do something.
    static bool IsWithinReach(const GameObject& target);

    static void Members(auto&) {}

protected:
    void OnStart() override;
    // Whether there still is what it shows. It is asked a few times a second.
    virtual bool LookForTargets() { return true; }
    bool LetsPointerIn(Vec2) const override { return !_isLeaving && !_isLookingThrough; }
    void Finish();
    bool IsLeaving() const { return _isLeaving; }
    // Whether a press that met the one thing was meant for the other.
    static bool Meets(const GameObject* hit, const GameObject& target);

private:
    // What the pointer would find there without the tutorial.
    static GameObject* LookThrough(Vec2 place);

    // While it is looked for what lies below.
    static inline bool _isLookingThrough = false;
    bool _isLeaving = false;
    int _vainLooks = 0;
};

}
