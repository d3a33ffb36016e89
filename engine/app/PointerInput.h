#pragma once

#include "engine/objects/World.h"

namespace Engine {

// Brings the pointer's moves and presses to the objects under it. What lies on top is asked first.
class PointerInput {
public:
    // How far the pointer may slip, in units, before a press becomes a drag.
    static constexpr float DragThreshold = 12;

    void Move(Vec2 position, bool isTouch = false);
    void Press();
    void Release();
    void Turn(float wheel);
    // It left the window, or the finger the screen.
    void Leave();
    bool IsPressed() const { return _isPressed; }

    // The topmost object that stops the pointer there, or null.
    static GameObject* Pick(Vec2 position);

private:
    static GameObject* Pick(GameObject& object, Vec2 position);
    void Hover(GameObject* target);
    template <class Ask> static Component* AskUpwards(GameObject* object, Ask ask);

    Pointer _pointer;
    bool _isPressed = false;
    bool _isOver = false;
    std::vector<Ref<GameObject>> _hovered;
    Ref<GameObject> _hit;
    Ref<Component> _pressed;
    Ref<Component> _dragged;
};

}
