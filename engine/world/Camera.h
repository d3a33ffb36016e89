#pragma once

#include "engine/objects/GameObject.h"

namespace Engine {

class Collider;
class Sprite;

// The eye through which the world is seen: all that hangs on its object, in a space of its own, as large as one likes. It
// looks straight on, without perspective. How much it sees is its size, half the height of a usual screen; the smaller it
// is, the nearer everything comes. Wider or higher screens see more to their sides.
class Camera : public Component {
public:
    // The one that this object hangs on, or null.
    static Camera* Of(const GameObject& object) { return object.GetComponentInParents<Camera>(); }

    float Size() const { return _size; }
    // The point of the world in the middle of the screen.
    Vec2 Position() const { return _position; }
    // Both may end up closer to the world's middle than asked, because nothing beyond its edges is ever shown.
    void Look(Vec2 position, float size);
    // How large a unit of the world is seen at that size.
    float ScaleAt(float size) const { return _ownSize / size; }
    // Comes nearer or goes away, while this place of the screen keeps showing the same.
    void Zoom(float size, Vec2 around);

    // These lead from the root's space to the world's and back.
    Vec2 ToRoot(Vec2 world) const { return Object()->Transform.ToRoot() * world; }
    Vec2 ToWorld(Vec2 root) const { return Object()->Transform.ToRoot().Inverse() * root; }
    // Whether any part of an object is on the screen, of whose edges so large a part may be left out.
    bool Sees(const GameObject& object, float margin = 0) const;

    // Once in each frame in which it came nearer or went away.
    Event<float> OnSizeChanged;

    // The objects that answer the pointer: those on these layers.
    static constexpr std::uint32_t AllLayers = ~0u;
    std::uint32_t ClickableLayers = AllLayers;
    // What answers at this place of the root, or null.
    const Collider* Pick(Vec2 point) const;

    // A sprite came, went or changed its number.
    void SortAgain();

    static void Members(auto& type) {
        type.Field("size", &Camera::_size).Field("ownSize", &Camera::_ownSize).Field("world", &Camera::_world);
    }

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDraw(Painter& painter) override;
    // Whatever lies between the objects belongs to it.
    bool IsHit(Vec2) const override { return true; }

private:
    friend class Collider;

    Vec2 Screen() const { return Object()->Parent()->Transform.Size(); }
    // The nearest size at which the world fills the screen.
    float Fit(float size) const;
    void Apply(bool onWholePixels);
    // What can be seen through it, from back to front.
    const std::vector<Sprite*>& Sprites() const;

    // The size at which pictures are seen as large as they were drawn.
    float _ownSize = 12;
    // The object whose rectangle is all that there is to see.
    Ref<GameObject> _world;
    float _size = 12;
    float _toldSize = 0;
    Vec2 _position;
    Vec2 _screen;
    Rect _edges;
    mutable std::vector<Sprite*> _sprites;
    mutable bool _isSorted = false;
    std::vector<const Collider*> _colliders;
};

}
