#pragma once

#include "backend/service/SingletonService.h"
#include "engine/time/Task.h"
#include "foundation/services/TransitionOverlay.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Plays the transition overlay for a screen that changes its own content while it is covered.
class TransitionService : public QUELVOAPI::Service::SingletonService<TransitionService, CBehaviour> {
public:
    enum class TransitionNames { DiagonalRectangleGrid, RectangleGrid };

    // Calls `atCut` when the screen is covered, and ends when it is open again.
    static Task<> StartTransition(TransitionNames key, std::function<void()> atCut = {});
    // The same, with a change to the scene of that name.
    static Task<> LoadSceneWithTransition(const std::string& sceneName, TransitionNames key, std::function<void()> atCut = {});

    void Execute() override {}

protected:
    void OnCreate() override { _transitionManager = GetComponent<TransitionOverlay>(); }

private:
    Ref<TransitionOverlay> _transitionManager;
};

}
