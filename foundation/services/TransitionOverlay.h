#pragma once

#include "engine/objects/Component.h"
#include "foundation/Names.h"

namespace Wirecat {

// How a transition looks: keys that grow from the middle of their places until they cover the screen, and shrink again.
struct TransitionSettings {
    // They follow each other from the upper left to the lower right, instead of coming all at once.
    bool IsDiagonal = true;
    float CoverSeconds = 0.45f;
    float OpenSeconds = 0.45f;
};

// Covers the whole screen for a moment, so that what lies below can change unseen. It plays one transition at a time and
// stops the pointer while it does.
class TransitionOverlay : public Component {
public:
    // Covers the screen, reports the cut point, and opens again.
    void Transition(const TransitionSettings& settings, float startDelay = 0);
    // The same, with a change to the scene of that name at the cut point.
    void Transition(const std::string& sceneName, const TransitionSettings& settings, float startDelay = 0);
    bool IsPlaying() const { return _isPlaying; }

    Event<> OnCutPointReached;
    Event<> OnTransitionEnded;

    static void Members(auto&) {}

protected:
    void OnDraw(Painter& painter) override;
    bool IsHit(Vec2) const override { return _isPlaying; }
    void OnDisable() override { _isPlaying = false; }

private:
    Routine Play(std::string sceneName, TransitionSettings settings, float startDelay);

    bool _isPlaying = false;
    bool _isDiagonal = true;
    // 0 is open, 1 covered.
    float _covered = 0;
};

}
