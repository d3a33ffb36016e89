#pragma once

#include "engine/app/PointerInput.h"
#include "engine/app/Screen.h"
#include "engine/draw/Canvas.h"

namespace Engine {

// The running program: its screen, its pointer, and the frames. In a window, frames follow the wall clock; headless, each
// lasts the same and costs only what its work costs.
class App : public Listener {
public:
    struct Settings {
        Screen::Settings Screen;
        // Where the packed contents lie.
        std::string Assets;
        // The name of the picture that stands for the game on the desktop.
        std::string Icon;
    };

    explicit App(const Settings& settings);
    ~App();
    App(const App&) = delete;
    // The one that runs.
    static inline Ref<App> Instance;

    // Runs frames until the window is closed or somebody quits.
    void Run();
    // One frame. Returns false when the game is to end.
    bool RunFrame();
    void Quit() { _quits = true; }
    // For an error after which the game can't go on: it is thrown out of the frame that runs.
    void Fail(std::exception_ptr error) { _failure = std::move(error); }
    bool IsHeadless() const { return _headless; }

    void SetTargetFrameRate(int framesPerSecond) { _frameRate = framesPerSecond; }

    Engine::Screen& Screen() { return *_screen; }
    PointerInput& Pointer() { return _pointer; }
    const std::string& Assets() const { return _assets; }

    // Called in each frame before the objects are, for what has to look outside: requests, sound.
    Event<> OnPoll;
    // The window got the player's attention, or lost it.
    Event<bool> OnFocus;
    // The window was minimised, or came back.
    Event<bool> OnHide;
    // Raised before the process ends, while everything still stands: the time to save.
    Event<> OnQuit;

private:
    // Waits for the next frame and says how many real seconds have passed.
    double Pace();

    std::string _assets;
    bool _headless;
    std::unique_ptr<Engine::Screen> _screen;
    std::unique_ptr<Canvas> _canvas;
    PointerInput _pointer;
    int _frameRate = 120;
    bool _quits = false;
    std::exception_ptr _failure;
    bool _hasFocus = false;
    bool _isHidden = false;
    double _lastFrame;
    // Whether the last frame changed the screen, and when two in a row did.
    bool _isDrawn = false;
    double _lastMoving = 0;
};

}
