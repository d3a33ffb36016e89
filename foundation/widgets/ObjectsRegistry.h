#pragma once

#include "engine/objects/Component.h"
#include "foundation/Names.h"

namespace Wirecat::ObjectsRegistrySystem {

// Counts those who ask for something, such as that the camera stands still. Its owner looks only whether there is anybody. One
// who asks twice has to take it back twice.
class ObjectsRegistry {
public:
    // After each call, with the number that there is then.
    Event<int> OnObjectsCountChanged;

    int Count() const { return static_cast<int>(_registeredObjects.size()); }
    void Add(const Listener* object);
    void Add(std::span<const Listener* const> objects);
    void Remove(const Listener* object);

private:
    // Only compared: one takes itself off when it is being destroyed.
    std::vector<const Listener*> _registeredObjects;
};

// Asks a registry for as long as it is active. What derives from it says which one.
class RegistryObject : public Component {
public:
    // It asks no longer, although it is still there: its window is leaving.
    void TakeBack();

protected:
    // Null when there is none at the moment.
    virtual ObjectsRegistry* Registry() const = 0;

    void OnEnable() override;
    void OnDisable() override { TakeBack(); }

private:
    bool _isAsking = false;
};

}
