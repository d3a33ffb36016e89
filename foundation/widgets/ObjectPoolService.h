#pragma once

#include "engine/scene/Layout.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

// Copies of a layout that come and go often. They are made beforehand and wait switched off; when all are in use, another one is
// made. T is the component that stands for a copy.
template <class T> class ObjectPoolService : public QUELVOAPI::Service::SingletonService<ObjectPoolService<T>, CBehaviour> {
public:
    ObjectPoolService(std::string layout, int initialSize, GameObject* parent) : _template(std::move(layout)), _parent(parent) {
        for (int i = 0; i < initialSize; i++) CreateObject();
    }

    // Switches it on.
    T* GetObject() {
        const auto free = std::ranges::find_if(_pool, [](const Ref<T>& copy) { return copy && !copy->Object()->IsActive(); });
        T* copy = free != _pool.end() ? free->Get() : CreateObject();
        copy->Object()->SetActive(true);
        return copy;
    }
    void ReturnObject(T* copy) { copy->Object()->SetActive(false); }
    void ResetPool() {
        for (const Ref<T>& copy : _pool) {
            if (copy) ReturnObject(copy.Get());
        }
    }

    void Execute() override {}

private:
    T* CreateObject() {
        T* copy = Layout::Create(_template, _parent.Get())->template GetComponent<T>();
        copy->Object()->SetActive(false);
        return _pool.emplace_back(copy).Get();
    }

    std::string _template;
    Ref<GameObject> _parent;
    std::vector<Ref<T>> _pool;
};

}
