#pragma once

#include "engine/motion/Tween.h"
#include "engine/world/Camera.h"
#include "engine/world/CameraDrag.h"
#include "foundation/widgets/ObjectsRegistry.h"
#include "screens/city/CustomZoomController.h"
#include "screens/city/FocusData.h"

namespace Wirecat {

// Sits on the camera of the main scene and glides it to whatever the game wants to show. Meanwhile the player can't move it,
// nor as long as somebody is in its registry.
class MainCameraFocus : public Component {
public:
    static constexpr float GlideSeconds = 0.5f;

    // Null when the loaded scene has none.
    static inline Ref<MainCameraFocus> Instance;

    // Objects that want the camera to stand still. Null outside the main scene.
    static ObjectsRegistrySystem::ObjectsRegistry* Registry() { return Instance ? &Instance->_panAndZoomBlockers : nullptr; }

    Camera* GetCamera() const { return GetComponent<Camera>(); }
    // A glide that is under way ends where it is, and whether it would have given the controls back no longer counts. One of no
    // length is a jump.
    void Focus(const FocusData& focusData, bool forceFocus = false, float localDuration = GlideSeconds, bool enableCameraControls = true);

    void DisableCameraControls();
    void EnableCameraControls();
    // If nobody is in the registry.
    void TryEnableCameraControls();
    void ToggleInteractionTrackers(bool enabled);

    // The layers of the world that can be tapped.
    void SetClickableMask(std::uint32_t layerMask) { GetCamera()->ClickableLayers = layerMask; }
    void SetDefaultClickableMask() { SetClickableMask(_defaultMask); }

    // Once in each frame in which the camera came nearer or went away.
    Event<float> OnOrtoSizeChange;

    static void Members(auto& type) {
        type.Field("_defaultMask", &MainCameraFocus::_defaultMask).Field("_interactionTrackers", &MainCameraFocus::_interactionTrackers);
    }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void ToggleControls();

    std::uint32_t _defaultMask = Camera::AllLayers;
    // What is switched off during a glide.
    std::vector<Ref<Component>> _interactionTrackers;
    ObjectsRegistrySystem::ObjectsRegistry _panAndZoomBlockers;
    Tween _focusingSequence;
    bool _areControlsOn = true;
    bool _isWindowOpen = false;
};

// Keeps the player from moving the camera for as long as it is active.
class CameraRegistryObject : public ObjectsRegistrySystem::RegistryObject {
public:
    static void Members(auto&) {}

protected:
    ObjectsRegistrySystem::ObjectsRegistry* Registry() const override { return MainCameraFocus::Registry(); }
};

}
