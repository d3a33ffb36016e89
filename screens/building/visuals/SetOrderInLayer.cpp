/*
 * Spreads one sorting number over the sprites on an object and below it. A child with its own
 * SetOrderInLayer is not entered: it gets the number through SetOrder and passes it on itself,
 * unless it follows a calculator and so ignores it. OnOrderInLayerChange is raised after the
 * pictures are numbered, so whoever listens reads the finished number.
 */
#include "screens/building/visuals/SetOrderInLayer.h"

namespace Wirecat {

void SetOrderInLayer::SetOrder(int orderInLayer) {
    if (_sortingOrderCalculator || std::exchange(_orderInLayer, orderInLayer) == orderInLayer) return;
    SetSortingOrderForChildren();
    OnOrderInLayerChange(_orderInLayer);
}

void SetOrderInLayer::Follow(std::unique_ptr<SortingOrderCalculator> calculator) {
    _sortingOrderCalculator = std::move(calculator);
    _sortingOrderCalculator->OnSortingOrderChange.Add(this, &SetOrderInLayer::SetSortingOrderForChildren);
    _sortingOrderCalculator->SubscribeToEvents(*this);
    SetSortingOrderForChildren();
}

void SetOrderInLayer::SetSortingOrderForChildren() {
    if (std::exchange(_isPassing, true)) return;
    const int before = _orderInLayer;
    if (_sortingOrderCalculator) _orderInLayer = _sortingOrderCalculator->CalculateSortingOrder();
    // The own picture goes first, because Apply subtracts the WholeOrder of a group above, which
    // must be up to date before the children are numbered.
    if (auto* own = GetComponent<Sprite>()) Apply(*own, _orderInLayer);
    ProcessChildren(*Object(), _orderInLayer);
    if (_sortingOrderCalculator && _orderInLayer != before) OnOrderInLayerChange(_orderInLayer);
    _isPassing = false;
}

void SetOrderInLayer::ProcessChildren(const GameObject& object, int order) const {
    for (const GameObject* child : object.Children()) {
        if (auto* other = child->GetComponent<SetOrderInLayer>()) {
            other->SetOrder(order);
            continue;
        }
        if (auto* picture = child->GetComponent<Sprite>()) Apply(*picture, order);
        ProcessChildren(*child, order);
    }
}

void SetOrderInLayer::Apply(Sprite& picture, int order) const {
    // A picture counts from the group that it hangs in.
    const auto* group = picture.Object()->GetComponentInParents<Sprite>();
    // Order 7 under a group whose WholeOrder is 5 becomes 2; without a group it stays 7.
    picture.SetOrder(group ? order - group->WholeOrder() : order);
}

}
