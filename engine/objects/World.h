#pragma once

#include "engine/objects/GameObject.h"

namespace Engine {

// All objects that there are, and the calls that they get in each frame. There is one world; tests clear it.
class World {
public:
    // What a change of scene replaces, and what it leaves alone. Both are as large as the canvas.
    static GameObject* SceneRoot();
    static GameObject* KeptRoot();
    static const std::string& SceneName();
    // Destroys the old scene's objects and begins an empty scene.
    static void BeginScene(std::string name);

    static void SetSize(Vec2 size);
    static Vec2 Size();

    // One frame of all components: starts, updates, routines, late updates, ends of frame. Errors are logged.
    static void Update();
    // Lets the destroyed objects hear of it and frees them.
    static void Bury();
    static void Clear();

    static void Draw(Painter& painter);
    // Something that shows has changed. A screen on which nothing changes is not drawn again.
    static void RequestDraw();
    static bool TakeDrawRequest();

private:
    friend class GameObject;
    friend class Component;

    static GameObject* MakeRoot(std::string name);
    static void Began(Component* component);
    static void BuryLater(GameObject* destroyed);
    static void StartNew();
    static void Draw(const GameObject& object, Painter& painter);
};

}
