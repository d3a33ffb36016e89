#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// What the monitor shows of the operating system: how it is installed, how it starts, and its desktop. Whoever presses the screen while
// it starts sees the next step at once.
class OSController : public CBehaviour {
public:
    // Null when the loaded scene has none.
    static inline Ref<OSController> Instance;

    // Installs the system that was bought, as the player sees it on the stage, and starts it.
    void InstallOS(GameObject& stage);
    // From the logo of the board's maker to the desktop.
    void StartOS(bool needToPlayLogoAnim);
    // It takes the place of whatever runs.
    void StartBIOS();
    // All that is on the drives goes with it.
    void RemoveOS();
    // Clears the screen, whatever it shows.
    void DestroyOS();
    // As all comes and goes while a system is installed or starts.
    static Tween Fade(const Ref<GameObject>& object, float alpha);

    static void Members(auto&) {}

protected:
    void OnCreate() override;

private:
    void Hurry();
    Routine Install(Ref<GameObject> stage);
    Routine Start(bool needToPlayLogoAnim);
    Routine EnterBIOS();
    Routine ShowLogo();
    // A step of the start, at the end of which its picture has faded, however far it came.
    Routine See(Ref<GameObject> picture, Tween step);
    static Tween Fade(const Ref<GameObject>& object, float alpha, float seconds);
    void OnInstall();

    // What runs now; there is only one thing at a time.
    RoutineHandle _running;
    Tween _step;
};

}
