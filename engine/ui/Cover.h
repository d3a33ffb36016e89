#pragma once

#include "engine/objects/GameObject.h"

namespace Engine {

// Scales its object so that it just covers its parent, whatever the form of the window: for backdrops, which may lose an
// edge but never show one.
class Cover : public Component {
public:
    static void Members(auto&) {}

protected:
    void OnEnable() override { Fit(); }
    void OnLateUpdate() override { Fit(); }

private:
    void Fit();
};

}
