#pragma once

#include "engine/ui/Graphic.h"

namespace Engine {

class Camera;
struct Picture;

// A picture that stands in the world and is seen through the camera that it hangs on. Its object is as large as the picture
// and hangs by the picture's pivot. What has the higher number lies on top; among equals, what comes later in the scene.
//
// What hangs on another sprite counts its number from that one's and takes on its colour. Such a group needs no picture.
class Sprite : public Graphic {
public:
    Sprite() { BlocksPointer = false; }

    const std::string& Name() const { return _name; }
    void SetName(const std::string& name);
    // Its own number.
    int Order() const { return _order; }
    void SetOrder(int order);
    // The number that results, and the colour.
    int WholeOrder() const { return _group ? _order + _group->WholeOrder() : _order; }
    Color WholeTint() const { return _group ? Tint() * _group->WholeTint() : Tint(); }
    const Picture* Shown() const { return _picture; }

    static void Members(auto& type) {
        Graphic::Members(type);
        type.Property("sprite", &Sprite::Name, &Sprite::SetName).Property("order", &Sprite::Order, &Sprite::SetOrder);
    }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class Camera;
    friend class Collider;
    void TellCamera();

    std::string _name;
    const Picture* _picture = nullptr;
    int _order = 0;
    // Its place among all that the camera sees.
    int _rank = 0;
    Ref<Sprite> _group;
    Ref<Camera> _camera;
};

}
