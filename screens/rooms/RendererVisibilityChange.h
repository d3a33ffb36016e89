#pragma once

#include "engine/world/Camera.h"
#include "foundation/Names.h"

namespace Wirecat {

// Tells when its object comes into the camera's view and when it leaves it.
class RendererVisibilityChange : public Component {
public:
    Event<bool> OnVisibilityChanged;

    bool IsVisible() const { return _isVisible; }

    static void Members(auto& type) { type.Field("margin", &RendererVisibilityChange::_margin); }

protected:
    void OnLateUpdate() override {
        const bool isSeen = Camera::Of(*Object())->Sees(*Object(), _margin);
        if (std::exchange(_isVisible, isSeen) != isSeen) OnVisibilityChanged(isSeen);
    }

    // When it is switched on again, it tells anew.
    void OnDisable() override { _isVisible = false; }

private:
    // The part of the screen that doesn't count, at each edge.
    float _margin = 0;
    bool _isVisible = false;
};

}
