#include "engine/app/Screen.h"

#include "engine/app/Keyboard.h"
#include "engine/app/PointerInput.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/CardRenderer.h"
#include "engine/draw/SoftwareRenderer.h"
#include "engine/objects/World.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

#include <SDL.h>
#include <SDL_image.h>

namespace Engine {

namespace {

constexpr Color Night{0x0B, 0x1B, 0x22, 0xFF};
constexpr float WideAspect = 1.7777778f;
constexpr int SmallestWidth = 960;
constexpr int SmallestHeight = 540;

// Room for the title and the edges that desktops put around a window. Nobody knows theirs before it is seen, nor whether they put them
// around the place that was asked for, or inside it.
constexpr int TitleHeight = 48;
constexpr int EdgeWidth = 8;

struct WindowPlace {
    SDL_Rect Inner;
    bool IsMaximized;
};

// In the middle of what the desktop's own bars leave free. One that finds no room there is maximised, and has this place once it
// no longer is.
WindowPlace FindPlace(const Screen::Settings& settings) {
    SDL_Rect free{};
    if (!settings.FitsDesktop || SDL_GetDisplayUsableBounds(0, &free) != 0)
        return {{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, settings.Width, settings.Height}, settings.IsMaximized};
    free = {free.x + EdgeWidth, free.y + TitleHeight, free.w - 2 * EdgeWidth, free.h - 2 * TitleHeight - EdgeWidth};
    const int width = std::min(settings.Width, free.w), height = std::min(settings.Height, free.h);
    return {{free.x + (free.w - width) / 2, free.y + (free.h - height) / 2, width, height},
            settings.IsMaximized || width < settings.Width || height < settings.Height};
}

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// Borrows the pixels.
Surface AsSurface(PicturePage& page, std::uint32_t format) {
    return {SDL_CreateRGBSurfaceWithFormatFrom(page.Pixels.data(), page.Width, page.Height, 32, page.Width * 4, format), &SDL_FreeSurface};
}

// Where a layout has Cyrillic or Greek letters, a key is called by its place: that of C copies there, too. Both Return keys are one.
const char* NameOf(const SDL_Keysym& key) {
    if (key.sym == SDLK_KP_ENTER) return "Return";
    const bool isForeign = key.sym > 0x7F && !(key.sym & SDLK_SCANCODE_MASK);
    return isForeign ? SDL_GetScancodeName(key.scancode) : SDL_GetKeyName(key.sym);
}

}

struct Screen::Window {
    SDL_Window* Handle = nullptr;
    // Made when they are first wanted.
    std::map<Cursor, SDL_Cursor*> Cursors;
    // Before it filled the screen.
    bool WasMaximized = false;
    Vec2 SizeBefore;

    ~Window() {
        for (const auto& [cursor, made] : Cursors) SDL_FreeCursor(made);
        if (Handle) SDL_DestroyWindow(Handle);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
};

Screen::Screen(const Settings& settings) : _window(std::make_unique<Window>()) {
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    // What the desktop calls the game where it doesn't show the window's title, such as beside its volume.
    SDL_SetHint(SDL_HINT_APP_NAME, settings.Title.c_str());
    for (const char* name : {"SDL_VIDEO_X11_WMCLASS", "SDL_VIDEO_WAYLAND_WMCLASS"}) setenv(name, settings.Title.c_str(), 0);
    if (settings.Headless) {
        _renderer = std::make_unique<SoftwareRenderer>(settings.Width, settings.Height);
    } else {
        // Without that folder there is no Wayland, and its library would say so on the terminal.
        if (!getenv("XDG_RUNTIME_DIR")) SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11");
        if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
            throw Exception(std::string("There is no display to open a window on (") + SDL_GetError() + ")");
        }
        // Some drivers draw for nobody when there is no display.
        if (const std::string_view driver = SDL_GetCurrentVideoDriver(); driver == "offscreen" || driver == "dummy") {
            throw Exception("There is no display to open a window on");
        }
        const auto [inner, isMaximized] = FindPlace(settings);
        const std::uint32_t look = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | (isMaximized ? SDL_WINDOW_MAXIMIZED : 0);
        _window->Handle = SDL_CreateWindow(settings.Title.c_str(), inner.x, inner.y, inner.w, inner.h, look);
        if (!_window->Handle) throw Exception(std::string("The display opened no window (") + SDL_GetError() + ")");
        SDL_SetWindowMinimumSize(_window->Handle, SmallestWidth, SmallestHeight);
        _renderer = CardRenderer::Open(_window->Handle);
        if (!_renderer) _renderer = std::make_unique<SoftwareRenderer>(_window->Handle);
        if (settings.IsFullScreen) SetFullScreen(true);
    }
    _painter = std::make_unique<Engine::Painter>(*_renderer);
    Measure();
}

Screen::~Screen() = default;

void Screen::Measure() {
    // A window of another size has new pixels, and none of them is filled.
    _renderer->Forget();
    _pixels = _renderer->Size();
    _scale = _pixels.X / _pixels.Y >= WideAspect ? _pixels.Y / CanvasSize.Y : _pixels.X / CanvasSize.X;
    World::SetSize(_pixels / _scale);
    World::RequestDraw();
}

bool Screen::PollInput(PointerInput& pointer, int waitMilliseconds) {
    if (!_window->Handle) return true;
    const auto toUnits = [&](int x, int y) {
        int width = 1, height = 1;
        SDL_GetWindowSize(_window->Handle, &width, &height);
        return Vec2{static_cast<float>(x) / static_cast<float>(width), static_cast<float>(y) / static_cast<float>(height)} * _pixels /
               _scale;
    };
    SDL_Event event;
    for (int waited = SDL_WaitEventTimeout(&event, waitMilliseconds); waited; waited = SDL_PollEvent(&event)) {
        switch (event.type) {
        case SDL_QUIT:
            return false;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) Measure();
            if (event.window.event == SDL_WINDOWEVENT_EXPOSED) {
                _renderer->Forget();
                World::RequestDraw();
            }
            if (event.window.event == SDL_WINDOWEVENT_LEAVE && !pointer.IsPressed()) pointer.Leave();
            break;
        case SDL_MOUSEMOTION:
            pointer.Move(toUnits(event.motion.x, event.motion.y), event.motion.which == SDL_TOUCH_MOUSEID);
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (event.button.button != SDL_BUTTON_LEFT && event.button.button != SDL_BUTTON_RIGHT) break;
            pointer.Move(toUnits(event.button.x, event.button.y), event.button.which == SDL_TOUCH_MOUSEID);
            if (event.button.button == SDL_BUTTON_RIGHT) {
                if (event.type == SDL_MOUSEBUTTONDOWN) pointer.PressSecondary();
            } else if (event.type == SDL_MOUSEBUTTONDOWN)
                pointer.Press();
            else
                pointer.Release();
            break;
        case SDL_MOUSEWHEEL:
            pointer.Turn(event.wheel.preciseY);
            break;
        case SDL_KEYDOWN:
            // Held down, these two count once: the one would close all windows, the other flicker.
            if (event.key.repeat && (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_F11)) break;
            if (event.key.keysym.sym == SDLK_q && (event.key.keysym.mod & KMOD_CTRL) != 0) return false;
            if (event.key.keysym.sym == SDLK_F11)
                SetFullScreen(!IsFullScreen());
            else
                Keyboard::Press(NameOf(event.key.keysym), (event.key.keysym.mod & KMOD_CTRL) != 0,
                                (event.key.keysym.mod & KMOD_SHIFT) != 0);
            break;
        case SDL_KEYUP:
            Keyboard::Release(NameOf(event.key.keysym));
            break;
        case SDL_TEXTINPUT:
            // With such layouts a shortcut brings its letter as well.
            if (!(SDL_GetModState() & KMOD_CTRL)) Keyboard::Type(event.text.text);
            break;
        default:
            break;
        }
    }
    return true;
}

void Screen::Paint() {
    _painter->Begin(_scale, Night);
    World::Draw(*_painter);
}

bool Screen::Draw(bool always) {
    if (IsHidden() || (!World::TakeDrawRequest() && !always)) return false;
    Paint();
    // Behind a cover it is enough that the pictures have been asked for. Elsewhere what lacks some would be seen for a moment.
    const bool isLacking = Canvas::Instance->TakeLack();
    return isLacking || Canvas::Instance->IsCovered || _renderer->Show();
}

void Screen::SavePicture(const std::string& path) {
    World::RequestDraw();
    const bool wasComplete = std::exchange(Canvas::Instance->IsComplete, true);
    Paint();
    Canvas::Instance->IsComplete = wasComplete;
    PicturePage seen = _renderer->Read();
    const Surface picture = AsSurface(seen, SDL_PIXELFORMAT_RGB888);
    SDL_RWops* file = SDL_RWFromFile(path.c_str(), "wb");
    // That the disk is full may be noticed only when the file is closed.
    if (!file || IMG_SavePNG_RW(picture.get(), file, 0) != 0 || SDL_RWclose(file) != 0) {
        throw Exception("The picture " + path + " could not be written (" + SDL_GetError() + ")");
    }
}

bool Screen::HasFocus() const { return _window->Handle && (SDL_GetWindowFlags(_window->Handle) & SDL_WINDOW_INPUT_FOCUS) != 0; }

bool Screen::IsHidden() const {
    return _window->Handle && (SDL_GetWindowFlags(_window->Handle) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)) != 0;
}

void Screen::SetIcon(PicturePage picture) {
    if (!_window->Handle) return;
    // Desktops want the colours as they are, not multiplied by their alpha.
    for (std::uint32_t& pixel : picture.Pixels) {
        const std::uint32_t alpha = pixel >> 24;
        std::uint32_t plain = alpha << 24;
        for (int shift = 0; alpha && shift < 24; shift += 8) plain |= std::min(255u, (pixel >> shift & 0xFF) * 255 / alpha) << shift;
        pixel = plain;
    }
    SDL_SetWindowIcon(_window->Handle, AsSurface(picture, SDL_PIXELFORMAT_ARGB8888).get());
}

void Screen::SetCursor(Cursor cursor) {
    constexpr std::array shapes{SDL_SYSTEM_CURSOR_ARROW, SDL_SYSTEM_CURSOR_HAND, SDL_SYSTEM_CURSOR_IBEAM};
    if (!_window->Handle) return;
    SDL_Cursor*& made = _window->Cursors[cursor];
    if (!made) made = SDL_CreateSystemCursor(shapes[static_cast<std::size_t>(cursor)]);
    if (made != SDL_GetCursor()) SDL_SetCursor(made);
}

void Screen::SetFullScreen(bool full) {
    if (!_window->Handle || full == IsFullScreen()) return;
    if (full) {
        _window->WasMaximized = IsMaximized();
        _window->SizeBefore = WindowSize();
    }
    SDL_SetWindowFullscreen(_window->Handle, full ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    // It would come back smaller.
    if (!full && _window->WasMaximized) SDL_MaximizeWindow(_window->Handle);
}

bool Screen::IsFullScreen() const { return _window->Handle && (SDL_GetWindowFlags(_window->Handle) & SDL_WINDOW_FULLSCREEN_DESKTOP) != 0; }

bool Screen::IsMaximized() const {
    if (IsFullScreen()) return _window->WasMaximized;
    return _window->Handle && (SDL_GetWindowFlags(_window->Handle) & SDL_WINDOW_MAXIMIZED) != 0;
}

Vec2 Screen::WindowSize() const {
    if (IsFullScreen()) return _window->SizeBefore;
    int width = 0, height = 0;
    if (_window->Handle) SDL_GetWindowSize(_window->Handle, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

}
