#pragma once

#include "engine/objects/GameObject.h"

namespace Engine {

// Keeps an object of the interface where an object of the world is seen, in its own size from near and far.
class Pin : public Component {
public:
    Ref<GameObject> Target;

    static void Members(auto& type) { type.Field("pinnedTo", &Pin::Target); }

protected:
    void OnEnable() override { Follow(); }
    void OnLateUpdate() override { Follow(); }

private:
    void Follow() {
        if (Target) Object()->Transform.SetRootPosition(Target->Transform.RootPosition());
    }
};

}
