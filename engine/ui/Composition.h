#pragma once

#include "engine/objects/GameObject.h"

namespace Engine {

// Puts the pictures of a composed scene on its object, from back to front, each with an object of its own name. Their
// places count from the object's top left corner.
class Composition : public Component {
public:
    std::string Scene;

    static void Members(auto& type) { type.Field("scene", &Composition::Scene); }

protected:
    void OnCreate() override;
};

}
