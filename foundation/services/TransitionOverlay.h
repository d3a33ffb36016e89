#pragma once

#include "engine/objects/Component.h"
#include "engine/time/Task.h"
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
    // Covers the screen, changes to the scene of that name, if any, calls `atCut`, and opens again; then the task ends. An
    // error of `atCut` is logged, and the screen opens all the same. Throws while a transition plays.
    Task<> Play(const TransitionSettings& settings, const std::string& sceneName = {}, std::function<void()> atCut = {});
    bool IsPlaying() const { return _isPlaying; }

    static void Members(auto&) {}

protected:
    void OnDraw(Painter& painter) override;
    bool IsHit(Vec2) const override { return _isPlaying; }
    void OnDisable() override { _isPlaying = false; }

private:
    Routine Run(TransitionSettings settings, std::string sceneName, std::function<void()> atCut, TaskSource<> ended);
    // What nobody is to see.
    static void Change(const std::string& sceneName, const std::function<void()>& atCut);

    bool _isPlaying = false;
    bool _isDiagonal = true;
    // 0 is open, 1 covered.
    float _covered = 0;
};

}
