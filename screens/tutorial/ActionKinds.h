#pragma once

#include "Core/Tutorial/Action.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/tutorial/ObjectFind.h"

// What the tutorial does on the screen.
namespace Wirecat {

using Core::Tutorial::Action;

// Takes a step as done, whatever it shows.
class CompleteStep : public Action {
public:
    std::string StageId;
    std::string StepId;

    void Execute() const override;

    static void Members(auto& type) { type.Field("_stageId", &CompleteStep::StageId).Field("_stepId", &CompleteStep::StepId); }
};

// Brings the camera to something of the world, or high above the room in which the player is.
class CameraFocusState : public Action {
public:
    std::shared_ptr<IFindable> Findable;
    bool ForceFocus = false;
    bool UseMapData = false;

    void Execute() const override;

    static void Members(auto& type) {
        type.Field("_findable", &CameraFocusState::Findable)
            .Field("_forceFocus", &CameraFocusState::ForceFocus)
            .Field("_useMapData", &CameraFocusState::UseMapData);
    }
};

// Lets all keys on an object work, or none.
class EventSystemToggle : public Action {
public:
    std::shared_ptr<IFindable> EventSystemPath;
    bool Enabled = false;

    void Execute() const override;

    static void Members(auto& type) {
        type.Field("_eventSystemPath", &EventSystemToggle::EventSystemPath).Field("_enabled", &EventSystemToggle::Enabled);
    }
};

// Rolls up the wishes of the order that the player has pinned.
class PinPanelHide : public Action {
    void Execute() const override;
};

class SpawnPrefab : public Action {
public:
    std::string PrefabName;
    Wirecat::PrefabType PrefabType = Wirecat::PrefabType::Local;

    void Execute() const override;

    static void Members(auto& type) { type.Field("_prefabName", &SpawnPrefab::PrefabName).Field("_prefabType", &SpawnPrefab::PrefabType); }
};

// Shows what lies over a part of the city, or takes it away.
class FogsActive : public Action {
public:
    std::shared_ptr<IFindable> FogFinder;
    bool SetActive = true;

    void Execute() const override;

    static void Members(auto& type) { type.Field("fogFinder", &FogsActive::FogFinder).Field("setActive", &FogsActive::SetActive); }
};

}
