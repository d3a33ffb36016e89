#pragma once

#include "engine/objects/World.h"

namespace Engine {

// Brings the pointer's moves and presses to the objects under it. What lies on top is asked first.
class PointerInput : public Listener {
public:
    // How far the pointer may slip, in units, before a press becomes a drag.
    static constexpr float DragThreshold = 12;

    // Presses that follow each other so soon, and no further apart than a fingertip is wide, are one habit and mean one thing. Whoever
    // still presses after a while has looked, unless they only hammer.
    static constexpr double HastySeconds = 0.5;
    static constexpr double HammeringSeconds = 0.3;
    static constexpr double LookingSeconds = 1;
    static constexpr float HastyReach = 64;

    PointerInput() { Instance = this; }
    PointerInput(const PointerInput&) = delete;
    // The one pointer of the program.
    static inline Ref<PointerInput> Instance;

    void Move(Vec2 position, bool isTouch = false);
    void Press();
    void Release();
    void Turn(float wheel);
    // The mouse's other button. It never drags, so that its press is all there is to it.
    void PressSecondary();
    // It left the window, or the finger the screen.
    void Leave();
    bool IsPressed() const { return _isPressed; }
    Vec2 Position() const { return _pointer.Position; }
    // Tells the player what they can do where the pointer is.
    Cursor HoverCursor() const;

    // Raised at each press, before anybody answers it, with the topmost object there or null.
    Event<GameObject*> OnPress;
    // A press has ended that was neither called off nor became a drag, after those under it have answered.
    Event<> OnClick;
    // Whether it is pressed, and went down on this object or on something that hangs on it.
    bool IsPressedOn(const GameObject& object) const;
    // Begins a drag of this component before the pointer has moved. Whatever was pressed is let go.
    void Grab(Component* component);
    // Whether there was anybody to answer the last press.
    bool IsAnswered() const { return _isAnswered; }
    // Whether a press there would be hasty: it is meant for what was pressed a moment ago, and something else has come there since. Nobody
    // answers it, but it may still become a drag.
    bool IsHasty(Vec2 place) const;
    // Nothing comes of the press that is under way, but it may still become a drag.
    void CallOff();
    // To be called after things have moved under a resting pointer: finds out what lies under it now.
    void LookAgain();

    // The topmost object that stops the pointer there, or null.
    static GameObject* Pick(Vec2 position);

private:
    static GameObject* Pick(GameObject& object, Vec2 position);
    void Hover(GameObject* target);
    void GiveDrag(Component* component);
    template <class Ask> static Component* AskUpwards(GameObject* object, Ask ask);

    Pointer _pointer;
    bool _isPressed = false;
    bool _isCalledOff = false;
    bool _isAnswered = false;
    bool _isOver = false;
    std::vector<Ref<GameObject>> _hovered;
    Ref<GameObject> _hit;
    Ref<Component> _pressed;
    Ref<Component> _dragged;
    double _lastPress = -HastySeconds;
    // The last press that wasn't hasty: what lay there on top, and who answered.
    struct {
        double Time = 0;
        Vec2 Place;
        Ref<GameObject> Hit, Answering;
    } _meant;
};

}
