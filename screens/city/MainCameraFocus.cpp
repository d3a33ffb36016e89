/*
 * Glides the camera by two overlapping tweens, one for the place and one for the size, and decides
 * when the player may steer it. Two flags, one for glides and the registry, one for open windows,
 * meet in ToggleControls, which switches dragging and zooming together.
 */
#include "screens/city/MainCameraFocus.h"

#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

namespace {

// The camera turns to its target a moment after it has begun to come nearer.
constexpr float MoveDelay = 0.03f;

}

void MainCameraFocus::OnCreate() {
    Instance = this;
    SetDefaultClickableMask();
    _panAndZoomBlockers.OnObjectsCountChanged.Add(this, [this](int count) { count ? DisableCameraControls() : EnableCameraControls(); });
    GetCamera()->OnSizeChanged.Add(this, [this](float size) { OnOrtoSizeChange(size); });
}

void MainCameraFocus::OnStart() {
    PrefabsService::OnPrefabsChildCountChange.Add(this, [this](int count) {
        _isWindowOpen = count > 0;
        ToggleControls();
    });
}

// Start and goal are worked out once, so a target that moves during the glide isn't followed.
void MainCameraFocus::Focus(const FocusData& focusData, bool, float localDuration, bool enableCameraControls) {
    Camera* const camera = GetCamera();
    const Vec2 from = camera->Position(), to = camera->ToWorld(focusData.Target->Transform.RootPosition()) + focusData.Offset;
    const float fromSize = camera->Size(), toSize = focusData.OrthoSize;
    _focusingSequence.Kill();
    DisableCameraControls();
    ToggleInteractionTrackers(false);
    // Serves jumps and glides alike. A glide needs the exact Look too: the tween that draws the
    // camera ends MoveDelay before the one that counts the move, so a last bit of the way is left.
    const auto end = [this, to, toSize, enableCameraControls] {
        GetCamera()->Look(to, toSize);
        if (enableCameraControls) TryEnableCameraControls();
        ToggleInteractionTrackers(true);
    };
    if (localDuration <= 0) {
        end();
        return;
    }
    // Shared by both tweens: the first only notes how far the move has come, and the second reads
    // it when it places the camera.
    const auto moved = std::make_shared<float>(0);
    const auto part = [this](float seconds, std::function<void(float)> set) {
        return Tween::To(this, 0, 1, seconds, std::move(set)).Ease(Easing::InOutCubic);
    };
    _focusingSequence = Sequence(this)
                            .Insert(MoveDelay, part(localDuration, [moved](float done) { *moved = done; }))
                            .Insert(0, part(localDuration,
                                            [=, this](float done) {
                                                GetCamera()->Look(from * (1 - *moved) + to * *moved, fromSize * (1 - done) + toSize * done);
                                            }))
                            .OnComplete(end);
}

void MainCameraFocus::DisableCameraControls() {
    _areControlsOn = false;
    ToggleControls();
}

void MainCameraFocus::EnableCameraControls() {
    _areControlsOn = true;
    ToggleControls();
}

void MainCameraFocus::TryEnableCameraControls() {
    if (_panAndZoomBlockers.Count() == 0) EnableCameraControls();
}

// Both flags must agree. Closing a window while _areControlsOn is false, as during a glide,
// therefore doesn't give the camera back too early.
void MainCameraFocus::ToggleControls() {
    const bool areOn = _areControlsOn && !_isWindowOpen;
    GetComponent<CameraDrag>()->SetEnabled(areOn);
    GetComponent<CustomZoomController>()->SetEnabled(areOn);
}

void MainCameraFocus::ToggleInteractionTrackers(bool enabled) {
    for (const Ref<Component>& tracker : _interactionTrackers) {
        if (tracker) tracker->SetEnabled(enabled);
    }
}

}
