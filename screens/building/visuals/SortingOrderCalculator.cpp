/*
 * Finds the base number to which CalculateSortingOrder adds the difference, and turns a change in
 * the followed component into OnSortingOrderChange, upon which the owner computes again.
 */
#include "screens/building/visuals/SetOrderInLayer.h"

namespace Wirecat {

void SortingOrderCalculator::Follow(SetOrderInLayer& other) {
    other.OnOrderInLayerChange.Add(this, [this] { OnSortingOrderChange(); });
}

AnotherSOIL::AnotherSOIL(SetOrderInLayer* other, int layerDifference) : SortingOrderCalculator(layerDifference), _other(other) {}

void AnotherSOIL::SubscribeToEvents(const SetOrderInLayer&) {
    if (_other) Follow(*_other);
}

int AnotherSOIL::SortingOrder() { return _other ? _other->OrderInLayer() : 0; }

void FromParentSOIL::SubscribeToEvents(const SetOrderInLayer& owner) {
    _parent = owner.Object()->GetComponentInParents<SetOrderInLayer>();
    if (_parent) Follow(*_parent);
}

int FromParentSOIL::SortingOrder() { return _parent ? _parent->OrderInLayer() : 0; }

int FindMaxSOIL::SortingOrder() {
    std::optional<int> highest;
    if (!_lookIn) return 0;
    for (SetOrderInLayer* other : _lookIn->GetComponentsInChildren<SetOrderInLayer>()) {
        if (other == _owner) continue;
        // Starting from the candidate itself instead of 0 keeps negative numbers right: -5 and -3
        // give -3.
        highest = std::max(highest.value_or(other->OrderInLayer()), other->OrderInLayer());
        // Listening begins here, when a computation first meets this one; _cached keeps it from
        // being subscribed again each time.
        if (std::ranges::find(_cached, other) == _cached.end()) Follow(*_cached.emplace_back(other));
    }
    return highest.value_or(0);
}

}
