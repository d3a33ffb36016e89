#pragma once

#include "screens/locks/LockActions.h"

namespace Wirecat {

// Changes a screen while something is closed to the player, by the actions that it lists.
class LockGate : public Component {
public:
    static void Members(auto& type) {
        type.Field("_lockActions", &LockGate::_lockActions).Field("_unlockActions", &LockGate::_unlockActions);
    }

protected:
    // Acts whenever that one is closed or opened.
    void Follow(const std::string& name, Event<const std::string&>& onLocked, Event<const std::string&>& onUnlocked);
    void Apply(bool isLocked);

private:
    std::vector<Ref<LockAction>> _lockActions, _unlockActions;
};

// For a part of the game. What a layout shows is how it looks while that is open.
class LockObject : public LockGate {
public:
    static void Members(auto& type) {
        LockGate::Members(type);
        type.Field("_systemId", &LockObject::_systemId);
    }

protected:
    void OnCreate() override;

private:
    // The name by which the player's record knows that part.
    std::string _systemId;
};

// For what the player has to buy before they can use it.
class MechanicLockObject : public LockGate {
public:
    static void Members(auto& type) {
        LockGate::Members(type);
        type.Field("_mechanicId", &MechanicLockObject::_mechanicId);
    }

protected:
    void OnCreate() override;

private:
    std::string _mechanicId;
};

}
