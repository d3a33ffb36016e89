#pragma once

#include "screens/building/visuals/SortingOrderCalculator.h"

namespace Wirecat {

// Gives all pictures on its object and below it one number, down to the next object with a component like this, which numbers
// what is below that. So whole groups can be put between the layers of others:
//
//     part->AddComponent<SetOrderInLayer>()->Follow(std::make_unique<FromParentSOIL>(5));
class SetOrderInLayer : public Component {
public:
    // Tells the new number.
    Event<int> OnOrderInLayerChange;

    int OrderInLayer() const { return _orderInLayer; }
    // Changes nothing while it follows another.
    void SetOrder(int orderInLayer);
    // From now on its number is computed.
    void Follow(std::unique_ptr<SortingOrderCalculator> calculator);

    static void Members(auto& type) { type.Property("orderInLayer", &SetOrderInLayer::OrderInLayer, &SetOrderInLayer::SetOrder); }

protected:
    void OnEnable() override { SetSortingOrderForChildren(); }
    // Numbered later in the frame, since a new child has no picture yet.
    void OnChildrenChanged() override { _isStale = true; }
    void OnLateUpdate() override {
        if (std::exchange(_isStale, false)) SetSortingOrderForChildren();
    }
    virtual void Apply(Sprite& picture, int order) const;

private:
    void SetSortingOrderForChildren();
    void ProcessChildren(const GameObject& object, int order) const;

    int _orderInLayer = 0;
    std::unique_ptr<SortingOrderCalculator> _sortingOrderCalculator;
    // Guards against endless calls when two of them follow each other.
    bool _isPassing = false;
    bool _isStale = false;
};

// The same for groups only: the pictures in them keep their own numbers.
class SetOrderInLayerSortingGroup : public SetOrderInLayer {
public:
    static void Members(auto& type) { SetOrderInLayer::Members(type); }

protected:
    void Apply(Sprite& picture, int order) const override {
        if (picture.Name().empty()) SetOrderInLayer::Apply(picture, order);
    }
};

}
