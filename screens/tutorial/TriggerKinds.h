#pragma once

#include "Core/Catalogue/ItemCategory.h"
#include "Core/Tutorial/Trigger.h"
#include "engine/time/Routine.h"
#include "foundation/services/SceneService.h"
#include "screens/tutorial/ObjectFind.h"

// What the tutorial can wait for on the screen.
namespace Wirecat {

using Core::Tutorial::FollowingTrigger;

// A window. Whether it is open: once it is, for good. Whether it is closed: as long as it is.
class ActivePanelTrigger : public FollowingTrigger {
public:
    // The key by which it is opened.
    std::string Alias;
    // Open.
    bool State = true;

    static void Members(auto& type) { type.Field("alias", &ActivePanelTrigger::Alias).Field("panelState", &ActivePanelTrigger::State); }

private:
    void Follow() override;
    void Report();
    Routine WaitForClosing(Ref<GameObject> window);
};

// A window that opens from now on, until it is closed.
class PrefabServiceSpawnTrigger : public FollowingTrigger {
public:
    std::string AddressableKey;

    static void Members(auto& type) { type.Field("_addressableKey", &PrefabServiceSpawnTrigger::AddressableKey); }

private:
    void Follow() override;
    Routine Watch(Ref<GameObject> window);
};

// Something that comes about, and stays so.
class WaitingTrigger : public FollowingTrigger {
protected:
    void Follow() override { Wait().Start(Attached()); }
    virtual bool IsSo() const = 0;

private:
    Routine Wait();
};

class DelayTrigger : public WaitingTrigger {
public:
    // In seconds.
    float Delay = 0;

    static void Members(auto& type) { type.Field("_delay", &DelayTrigger::Delay); }

private:
    void Follow() override;
    bool IsSo() const override;

    double _end = 0;
};

// Nobody speaks.
class DialogPanelInstanceTrigger : public WaitingTrigger {
    bool IsSo() const override;
};

// No new level is being celebrated.
class LevelUpInstanceTrigger : public WaitingTrigger {
    bool IsSo() const override;
};

// A customer's computer is as they want it, and can be handed over.
class OrderReadyTrigger : public FollowingTrigger {
    void Follow() override;
};

// Something on the screen, from when it is seen until it is gone. It may come at any time, so it is looked for again and again.
class ObjectSearchTrigger : public FollowingTrigger {
public:
    std::shared_ptr<IFindable> ObjectSearch;

    static void Members(auto& type) { type.Field("_objectSearch", &ObjectSearchTrigger::ObjectSearch); }

protected:
    virtual bool IsThere(const GameObject& object) const { return object.IsActive(); }

private:
    void Follow() override { Search().Start(Attached()); }
    Routine Search();
};

// A key that can be pressed.
class WaitInteractableTrigger : public ObjectSearchTrigger {
    bool IsThere(const GameObject& object) const override;
};

class SceneTrigger : public FollowingTrigger {
public:
    Scene SceneName = Scene::MainNew;

    static void Members(auto& type) { type.Field("_sceneName", &SceneTrigger::SceneName); }

private:
    void Follow() override;
};

class BuildingTrigger : public FollowingTrigger {};

// The kinds of parts that the player chooses from on the bench.
class BuildingCategoryOpenTrigger : public BuildingTrigger {
public:
    Core::Databases::ItemCategory Target = Core::Databases::ItemCategory::None;

    static void Members(auto& type) { type.Field("_target", &BuildingCategoryOpenTrigger::Target); }

private:
    void Follow() override;
};

// A part whose tile comes into view beside the bench.
class InventoryRURViewsChanged : public BuildingTrigger {
public:
    // The part's, in the catalogue.
    std::string TargetItemId;

    static void Members(auto& type) { type.Field("_targetItemId", &InventoryRURViewsChanged::TargetItemId); }

private:
    void Follow() override;
};

}
