#pragma once

#include "engine/objects/GameObject.h"

namespace Engine {

class Camera;
class Sprite;

// Lets a sprite of the world answer the pointer: where its shape covers nothing that lies above it, and as long as its
// camera lets its layer. A press that becomes a drag moves the camera instead.
class Collider : public Component {
public:
    // A number below 32.
    int Layer = 0;
    // Pressed and released on it.
    Event<> OnClick;
    // The pointer came upon it or left it.
    Event<bool> OnPointedAt;

    // The corners of its shape, from the sprite's pivot: "0 0, 64 32, -64 32". Without it, one presses what is seen of the picture.
    const std::string& Shape() const { return _shape; }
    void SetShape(const std::string& corners);
    bool Covers(Vec2 point) const;
    // A higher one lies on top.
    int Rank() const;

    static void Members(auto& type) { type.Field("layer", &Collider::Layer).Property("shape", &Collider::Shape, &Collider::SetShape); }

protected:
    void OnEnable() override;
    void OnDisable() override;
    bool IsHit(Vec2 point) const override;
    bool OnPointerDown(const Pointer&) override { return true; }
    void OnPointerClick(const Pointer&) override { OnClick(); }
    void OnPointerEnter(const Pointer&) override { OnPointedAt(true); }
    void OnPointerExit(const Pointer&) override { OnPointedAt(false); }
    Cursor HoverCursor() const override { return Cursor::Hand; }

private:
    friend class Sprite;
    // To be called when the sprite has another picture.
    void LearnShape() const;
    bool IsWithinCorners(Vec2 fromPivot) const;

    std::string _shape;
    std::vector<Vec2> _corners;
    Ref<Camera> _camera;
    Ref<Sprite> _sprite;
};

}
