#pragma once

#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The root on which a scene's windows open, and their stack: the last one shows, those below it are hidden. Escape goes to the
// window on top, and without any to the scene's own keys.
class PrefabsController : public Component {
public:
    // The root of the scene that is shown, or null between two scenes.
    static inline Ref<PrefabsController> Instance;
    // Whether a window lies over the object, so that the keyboard isn't meant for it.
    static bool IsCovered(const GameObject& object);

    void AddToPool(CBehaviour* panel);
    void RmFromPool(CBehaviour* panel);
    // The stacked window that was opened by this key.
    CBehaviour* FoundPanel(std::string_view alias) const;
    const std::vector<CBehaviour*>& Panels() const { return _panels; }
    // Whether a window that comes by itself may come now: there is no other, and the scene is one to play in.
    bool IsFree() const;

    static void Members(auto& type) { type.Field("takesQueued", &PrefabsController::_takesQueued); }

protected:
    void OnCreate() override;

private:
    // The window that the player sees on top of all, or null.
    GameObject* TopWindow() const;

    std::vector<CBehaviour*> _panels;
    bool _takesQueued = true;
    // When Escape was last answered, and by which window.
    struct {
        double Time = -1;
        Ref<GameObject> Window;
    } _escape;
};

}
