/*
 * Keeps a list in which one listener may stand several times, and a component that enters itself
 * there once while it is enabled.
 */
#include "foundation/widgets/ObjectsRegistry.h"

namespace Wirecat::ObjectsRegistrySystem {

void ObjectsRegistry::Add(const Listener* object) { Add({&object, 1}); }

void ObjectsRegistry::Add(std::span<const Listener* const> objects) {
    _registeredObjects.insert(_registeredObjects.end(), objects.begin(), objects.end());
    OnObjectsCountChanged(Count());
}

void ObjectsRegistry::Remove(const Listener* object) {
    // Only the first match goes, so one added twice still counts once. The event is sent even if
    // nothing was found.
    const auto found = std::ranges::find(_registeredObjects, object);
    if (found != _registeredObjects.end()) _registeredObjects.erase(found);
    OnObjectsCountChanged(Count());
}

void RegistryObject::OnEnable() {
    ObjectsRegistry* registry = Registry();
    if (registry && !std::exchange(_isAsking, true)) registry->Add(this);
}

void RegistryObject::TakeBack() {
    ObjectsRegistry* registry = Registry();
    // The flag is cleared even without a registry, and a second call, as from OnDisable after
    // TakeBack, removes nothing.
    if (std::exchange(_isAsking, false) && registry) registry->Remove(this);
}

}
