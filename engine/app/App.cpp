#include "engine/app/App.h"

#include "engine/http/Http.h"
#include "engine/motion/Clip.h"
#include "engine/scene/Layout.h"
#include "engine/time/Task.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/RegisterTypes.h"
#include "engine/ui/Theme.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

#include <malloc.h>

namespace Engine {

namespace {

// A frame without a display.
constexpr double HeadlessFrame = 1.0 / 60;
// After a pause of the whole process play goes on, instead of rushing after the clock.
constexpr double LongestFrame = 0.25;

// When nothing has moved from one frame to the next for so long, the game looks less often whether something does: what only breathes
// takes a few steps a second. The player's doing wakes it at once.
constexpr double StillSeconds = 0.25;
constexpr double StillFrame = 1.0 / 30;
// And when nobody sees the window, just often enough for what goes by the second.
constexpr double HiddenFrame = 0.2;

// What is larger gets memory of its own, which goes back to the system at once. Left to itself, the limit rises with what is
// given back, and pictures that are long gone leave holes.
constexpr int LargestShared = 128 << 10;

// Seconds that go on while the computer sleeps.
double SecondsOnTheWall() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

}

App::App(const Settings& settings) : _assets(settings.Assets), _headless(settings.Screen.Headless), _lastFrame(SecondsOnTheWall()) {
    Instance = this;
    ::mallopt(M_MMAP_THRESHOLD, LargestShared);
    _screen = std::make_unique<Engine::Screen>(settings.Screen);
    _canvas = std::make_unique<Canvas>(_screen->Painter(), _assets);
    _canvas->IsComplete = _headless;
    if (!_headless && !settings.Icon.empty()) _screen->SetIcon(_canvas->Read(settings.Icon));
    RegisterUiTypes();
    Theme::Load(std::filesystem::path(_assets) / "layouts/theme.xml");
    Theme::OpenFonts();
    Layout::SetFolder(std::filesystem::path(_assets) / "layouts");
    Clip::LoadAll(std::filesystem::path(_assets) / "clips");
}

App::~App() {
    try {
        OnQuit();
    } catch (...) { Log::Exception("Something failed while the game was closed", std::current_exception()); }
    World::Clear();
    StopPool();
    RunPostedCalls();
    Instance = nullptr;
}

void App::Run() {
    while (RunFrame()) {}
}

double App::Pace() {
    if (_headless) {
        if (!Clock::IsHeld()) return HeadlessFrame;
        // Something outside is under way: time stands still until it has answered.
        if (Http::InFlight() > 0)
            Http::Wait(1);
        else
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        return 0;
    }
    const bool isStill = _lastFrame - _lastMoving > StillSeconds && !Clock::IsHeld();
    const auto left = [this](double length) { return std::max(0, static_cast<int>((_lastFrame + length - SecondsOnTheWall()) * 1000)); };
    // What happens ends the wait of a still screen, but not that for the next frame.
    int wait = left(!isStill ? 1.0 / _frameRate : _isHidden ? HiddenFrame : StillFrame);
    do {
        if (!_screen->PollInput(_pointer, wait)) _quits = true;
        wait = left(1.0 / _frameRate);
    } while (wait > 0 && !_quits);
    // An error in a handler is logged and doesn't end the game.
    const auto tell = [](const Event<bool>& event, bool isSo) {
        try {
            event(isSo);
        } catch (...) { Log::Exception("Something failed when the window was hidden, shown, left or entered", std::current_exception()); }
    };
    if (_screen->HasFocus() != _hasFocus) tell(OnFocus, _hasFocus = !_hasFocus);
    _screen->SetCursor(_pointer.HoverCursor());
    const double now = SecondsOnTheWall();
    if (_screen->IsHidden() != _isHidden) {
        // Sounds that fade out need some more frames.
        _lastMoving = now;
        tell(OnHide, _isHidden = !_isHidden);
    }
    return now - std::exchange(_lastFrame, now);
}

bool App::RunFrame() {
    const double passed = Pace();
    Clock::Advance(passed, std::min(passed, LongestFrame));
    RunPostedCalls();
    Http::Poll();
    OnPoll();
    World::Update();
    LayoutGroup::RebuildMarked();
    if (!_headless) {
        const bool wasDrawn = std::exchange(_isDrawn, _screen->Draw());
        if (wasDrawn && _isDrawn) _lastMoving = _lastFrame;
    }
    World::Bury();
    if (_failure) std::rethrow_exception(std::exchange(_failure, nullptr));
    return !_quits;
}

}
