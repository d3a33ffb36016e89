#pragma once

#include "engine/objects/GameObject.h"

namespace Engine {

// Puts the pictures of a composed scene into the world, each with an object of its own name, and numbers them from back to
// front: so far apart that others can be put between any two. A child that the layout already has takes the first picture of
// its name.
class SpriteScene : public Component {
public:
    static constexpr int Step = 100;

    std::string Scene;

    static void Members(auto& type) { type.Field("scene", &SpriteScene::Scene); }

protected:
    void OnCreate() override;
};

}
