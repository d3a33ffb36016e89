#pragma once

#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/ObjectsRegistry.h"
#include "screens/profile/ProfilePictureView.h"

namespace Wirecat {

// The layer of keys and counters over the workshop. It is away for as long as anybody asks for that, and tells the player of each
// new level once no window is open.
class MainUIController : public CBehaviour {
public:
    // The live one; there is none outside the main scene.
    static inline Ref<MainUIController> Instance;

    // Screens that want all the room for themselves are in it. Null outside the main scene.
    static ObjectsRegistrySystem::ObjectsRegistry* Registry() { return Instance ? &Instance->_uiHiders : nullptr; }
    // Enters or withdraws such a wish.
    static void SetActiveMainUI(bool active, const Listener* object);

    void ToggleMainUI(bool active);
    void ShowMainUI();
    void HideMainUi();

    void HandleLevelUp(int oldLevel, int newLevel, int experienceBeforeLevelChange);
    void HandleLevelDown(int oldLevel, int newLevel, int experienceBeforeLevelChange);

    AnimationClips Clips() const override { return {"UniversalPanelShow", "HideMainUI"}; }

    static void Members(auto& type) {
        type.Field("_profilePictureView", &MainUIController::_profilePictureView).Field("_nickName", &MainUIController::_nickName);
    }

protected:
    void OnCreate() override { Instance = this; }
    void OnStart() override;

private:
    void ShowName();
    void TellOfMissedLevel();
    Routine TellOfLevel(int oldLevel, int newLevel);

    Ref<ProfilePictureView> _profilePictureView;
    Ref<Label> _nickName;
    ObjectsRegistrySystem::ObjectsRegistry _uiHiders;
    bool _isHidden = false;
};

}
