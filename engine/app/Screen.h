#pragma once

#include "engine/draw/Painter.h"

namespace Engine {

class PointerInput;
enum class Cursor;

// Where the game is seen: a window, or a picture in memory when there is no display. It scales the canvas, which is 1080
// units high and at least 1920 wide, or 1920 wide and higher than that in narrow windows.
class Screen {
public:
    static constexpr Vec2 CanvasSize{1920, 1080};

    struct Settings {
        std::string Title;
        int Width = 1920;
        int Height = 1080;
        // Whether the window may be smaller than that, and maximised, where the desktop has no room for it.
        bool FitsDesktop = false;
        bool IsMaximized = false;
        bool IsFullScreen = false;
        bool Headless = false;
    };

    // Throws with a plain sentence when there is no display to open a window on.
    explicit Screen(const Settings& settings);
    ~Screen();
    Screen(const Screen&) = delete;

    // Hands what the player did to the pointer and the focused text field. Returns false when the window was closed.
    // Waits up to the given time for something to happen.
    bool PollInput(PointerInput& pointer, int waitMilliseconds);

    // Draws all objects, if anything has changed since the last time or it must. Returns whether it did.
    bool Draw(bool always = false);
    // Writes what is seen to a PNG file.
    void SavePicture(const std::string& path);

    bool HasFocus() const;
    // Minimised, say. Nothing is drawn then.
    bool IsHidden() const;
    // What stands for the game in task bars.
    void SetIcon(PicturePage picture);
    void SetCursor(Cursor cursor);
    void SetFullScreen(bool full);
    bool IsFullScreen() const;
    // Of a window that fills the screen, these two tell what it was before and will be again.
    bool IsMaximized() const;
    // What lies within its frame, in the desktop's own units; nothing without a window.
    Vec2 WindowSize() const;
    Engine::Painter& Painter() { return *_painter; }
    float Scale() const { return _scale; }
    // What draws: "opengl", or "software" on a machine without a graphics card.
    std::string RendererName() const { return _renderer->Name(); }

private:
    struct Window;

    void Measure();
    void Paint();

    std::unique_ptr<Window> _window;
    std::unique_ptr<Renderer> _renderer;
    std::unique_ptr<Engine::Painter> _painter;
    Vec2 _pixels;
    float _scale = 1;
};

}
