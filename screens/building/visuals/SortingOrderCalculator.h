#pragma once

#include "engine/world/Sprite.h"
#include "foundation/Names.h"

namespace Wirecat {

class SetOrderInLayer;

// Computes the number of what shall stay above something else, or below it: that one's number and a difference. It tells when the
// other has changed. Where there is no other, it counts from 0.
class SortingOrderCalculator : public Listener {
public:
    explicit SortingOrderCalculator(int layerDifference = 1) : _layerDifference(layerDifference) {}
    virtual ~SortingOrderCalculator() = default;

    Event<> OnSortingOrderChange;

    int CalculateSortingOrder() { return SortingOrder() + _layerDifference; }
    // Begins to listen. The owner is the one that gets the number.
    virtual void SubscribeToEvents(const SetOrderInLayer& owner) {}

protected:
    virtual int SortingOrder() = 0;
    void Follow(SetOrderInLayer& other);

private:
    int _layerDifference;
};

// Follows the one that it is given.
class AnotherSOIL : public SortingOrderCalculator {
public:
    explicit AnotherSOIL(SetOrderInLayer* other, int layerDifference = 1);
    void SubscribeToEvents(const SetOrderInLayer&) override;

protected:
    int SortingOrder() override;

private:
    Ref<SetOrderInLayer> _other;
};

// Follows the nearest that the owner's object hangs on.
class FromParentSOIL : public SortingOrderCalculator {
public:
    using SortingOrderCalculator::SortingOrderCalculator;
    void SubscribeToEvents(const SetOrderInLayer& owner) override;

protected:
    int SortingOrder() override;

private:
    Ref<SetOrderInLayer> _parent;
};

// Stays above all that there are on an object and below it. The owner itself doesn't count.
class FindMaxSOIL : public SortingOrderCalculator {
public:
    explicit FindMaxSOIL(GameObject* lookIn, int layerDifference = 1) : SortingOrderCalculator(layerDifference), _lookIn(lookIn) {}
    void SubscribeToEvents(const SetOrderInLayer& owner) override { _owner = &owner; }

protected:
    // Each time it looks for new ones.
    int SortingOrder() override;

private:
    Ref<GameObject> _lookIn;
    const SetOrderInLayer* _owner = nullptr;
    std::vector<Ref<SetOrderInLayer>> _cached;
};

// Counts from a picture, which tells nobody when its number changes.
class FromRenderer : public SortingOrderCalculator {
public:
    explicit FromRenderer(Sprite* renderer, int layerDifference = 1) : SortingOrderCalculator(layerDifference), _renderer(renderer) {}

protected:
    int SortingOrder() override { return _renderer ? _renderer->WholeOrder() : 0; }

private:
    Ref<Sprite> _renderer;
};

}
