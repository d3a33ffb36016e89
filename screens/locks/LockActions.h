#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Control.h"
#include "engine/world/Sprite.h"
#include "screens/city/PointInteraction.h"
#include "screens/rooms/RoomMarker.h"

// What can change on a screen when a part of the game is closed to the player, or opened. A LockGate lists such actions, and each
// names what it changes.
namespace Wirecat {

class LockAction : public Component {
public:
    virtual void Apply(bool isLocked) = 0;
};

// Switches a component off while its part of the game is closed.
class BehaviourEnableAction : public LockAction {
public:
    void Apply(bool isLocked) override { _behaviour->SetEnabled(!isLocked); }

    static void Members(auto& type) { type.Field("_behaviour", &BehaviourEnableAction::_behaviour); }

private:
    Ref<Component> _behaviour;
};

class CanvasValueAction : public LockAction {
public:
    void Apply(bool isLocked) override { _selectable->SetAlpha(isLocked ? 0.2f : 1); }

    static void Members(auto& type) { type.Field("_selectable", &CanvasValueAction::_selectable); }

private:
    Ref<CanvasGroup> _selectable;
};

class ChangeBoolMarkerInteraction : public LockAction {
public:
    void Apply(bool isLocked) override { _roomMarker->SetLocked(isLocked); }

    static void Members(auto& type) { type.Field("roomMarkerInteraction", &ChangeBoolMarkerInteraction::_roomMarker); }

private:
    Ref<RoomMarker> _roomMarker;
};

class ChangeBoolPointInteraction : public LockAction {
public:
    void Apply(bool isLocked) override { _point->SetLocked(isLocked); }

    static void Members(auto& type) { type.Field("pointInteraction", &ChangeBoolPointInteraction::_point); }

private:
    Ref<PointInteraction> _point;
};

class ObjectActiveAction : public LockAction {
public:
    void Apply(bool isLocked) override { _target->SetActive(isLocked == _isInverted); }

    static void Members(auto& type) {
        type.Field("_target", &ObjectActiveAction::_target).Field("_iverted", &ObjectActiveAction::_isInverted);
    }

private:
    Ref<GameObject> _target;
    // For what is seen only while its part of the game is closed.
    bool _isInverted = false;
};

class SelectableInteractableAction : public LockAction {
public:
    void Apply(bool isLocked) override { _selectable->SetInteractable(!isLocked); }

    static void Members(auto& type) { type.Field("_selectable", &SelectableInteractableAction::_selectable); }

private:
    Ref<Control> _selectable;
};

// Shows its picture in either case. So there is one for the closed part, and another for the open one.
class SpriteRendererSpriteChangeAction : public LockAction {
public:
    void Apply(bool) override { _renderer->SetName(_sprite); }

    static void Members(auto& type) {
        type.Field("_renderer", &SpriteRendererSpriteChangeAction::_renderer).Field("_sprite", &SpriteRendererSpriteChangeAction::_sprite);
    }

private:
    Ref<Sprite> _renderer;
    std::string _sprite;
};

}
