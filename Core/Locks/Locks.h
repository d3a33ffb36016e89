#pragma once

#include "engine/collections/OrderedSet.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// The parts of the game that are closed for now, by their names. All others are open.
class LockedSystemsData {
public:
    Event<const std::string&> OnSystemUnlock;
    Event<const std::string&> OnSystemLocked;

    bool IsUnlocked(const std::string& name) const { return !_lockedSystems.Contains(name); }
    void Unlock(const std::string& name) {
        if (_lockedSystems.Remove(name)) OnSystemUnlock(name);
    }
    // Raises the event even if it was closed before.
    void Lock(const std::string& name) {
        _lockedSystems.Add(name);
        OnSystemLocked(name);
    }

    static void Members(auto& type) { type.Field("lockedSystems", &LockedSystemsData::_lockedSystems); }

private:
    OrderedSet<std::string> _lockedSystems;
};

// The mechanics that the player has bought. At present nobody has to buy any: they are all open, bought or not.
class UnlockedMechanincsData {
public:
    Event<const std::string&> OnMechanicUnlocked;
    Event<const std::string&> OnMechanicLocked;

    bool IsUnlocked(const std::string&) const { return true; }
    void Unlock(const std::string& name) {
        _unlockedMechanics.Add(name);
        OnMechanicUnlocked(name);
    }
    void Lock(const std::string& name) {
        _unlockedMechanics.Remove(name);
        OnMechanicLocked(name);
    }

    static void Members(auto& type) { type.Field("unlockedMechanics", &UnlockedMechanincsData::_unlockedMechanics); }

private:
    OrderedSet<std::string> _unlockedMechanics;
};

}
