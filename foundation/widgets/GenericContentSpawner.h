#pragma once

#include "engine/scene/Layout.h"
#include "foundation/Names.h"

namespace Wirecat {

// Puts copies of layouts into the content of a scroll view, in a column or a row with fixed steps, and lets the content grow
// with them. A copy's place is counted from the corner that its layout hangs on. T is the component that stands for a copy.
template <class T> class GenericContentSpawner {
public:
    // A column moves on by both steps.
    GenericContentSpawner(GameObject* contentParent, Vec2 offset, bool verticalLayout, float initialPosX = 0)
        : _contentParent(contentParent), _offset(offset), _verticalLayout(verticalLayout), _initialPosX(initialPosX) {}

    T* SpawnElement(const std::string& layout) {
        T* element = Layout::Create(layout, _contentParent.Get())->template GetComponent<T>();
        Transform& place = element->Object()->Transform;
        place.SetPosition({_current.X, _verticalLayout ? _current.Y : place.Position().Y});
        _current += _offset;
        FitContent();
        return _spawnedElements.emplace_back(element).Get();
    }

    void ClearAllElements() {
        for (const Ref<T>& element : _spawnedElements) {
            if (element) element->Object()->Destroy();
        }
        _spawnedElements.clear();
        _current = {_initialPosX, 0};
        FitContent();
    }

private:
    void FitContent() {
        Transform& content = _contentParent->Transform;
        _verticalLayout ? content.SetHeight(_current.Y) : content.SetWidth(_current.X);
    }

    Ref<GameObject> _contentParent;
    Vec2 _offset;
    bool _verticalLayout;
    float _initialPosX;
    // Where the next one goes.
    Vec2 _current{_initialPosX, 0};
    std::vector<Ref<T>> _spawnedElements;
};

}
