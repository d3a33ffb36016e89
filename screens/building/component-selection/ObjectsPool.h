#pragma once

#include "engine/scene/Layout.h"
#include "foundation/Names.h"

namespace Wirecat {

// Keeps a list of elements as long as it has to be, such as the slots of a board. Those that nobody needs now wait below an
// object of their own, which should be switched off, and come back before new ones are made.
template <class T> class ObjectsPool {
public:
    using Elements = std::vector<Ref<T>>;

    // Elements are made of this layout.
    ObjectsPool(std::string layout, GameObject* poolParent) : _template(std::move(layout)), _poolParent(poolParent) {}

    // Elements that wait, the longest first.
    const Elements& Pool() const { return _itemsPool; }

    // The elements that stay keep their places; more come behind them, below the parent.
    void SetList(int count, Elements& list, GameObject* parent) {
        const auto wanted = static_cast<std::size_t>(std::max(0, count));
        if (list.size() < wanted) std::ranges::copy(Get(static_cast<int>(wanted - list.size()), parent), std::back_inserter(list));
        ToPool({list.begin() + static_cast<std::ptrdiff_t>(wanted), list.end()});
        list.resize(wanted);
    }

    Elements Get(int count, GameObject* parent) {
        Elements elements;
        for (int i = 0; i < count; i++) {
            if (_itemsPool.empty()) {
                elements.push_back(Layout::Create(_template, parent)->template GetComponent<T>());
            } else {
                elements.push_back(_itemsPool.front());
                _itemsPool.erase(_itemsPool.begin());
                elements.back()->Object()->SetParent(parent);
            }
        }
        return elements;
    }

    void ToPool(const Elements& elements) {
        for (const Ref<T>& element : elements) {
            element->Object()->SetParent(_poolParent.Get());
            _itemsPool.push_back(element);
        }
    }

private:
    std::string _template;
    Ref<GameObject> _poolParent;
    Elements _itemsPool;
};

}
