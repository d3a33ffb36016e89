/*
 * Ties a window to the program running on the computer: Init starts the program before OnOpen, and
 * destroying the window stops it. The bar above the window closes it, brings it to the front and
 * drags it.
 */
#include "screens/desktop/BaseApp.h"

#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OSWorkspace.h"

namespace Wirecat {

void BaseApp::Init(const std::string& appId) {
    _appId = appId;
    if (auto* runtime = MonitorController::Instance->Runtime()) runtime->RunApp(appId);
    OnOpen();
}

void BaseApp::Close() { OSWorkspace::Instance->RemovePanelFromPool(this); }

void BaseApp::OnDestroy() {
    const MonitorController* monitor = MonitorController::Instance.Get();
    if (monitor && monitor->Runtime()) monitor->Runtime()->StopApp(_appId);
    CBehaviour::OnDestroy();
}

void AreaController::OnStart() {
    closeButton->OnClick.Add(this, [this] { App().Close(); });
}

bool AreaController::OnPointerDown(const Pointer&) {
    OSWorkspace::Instance->BringToFront(App());
    return true;
}

void AreaController::OnDrag(const Pointer& pointer) {
    Transform& window = App().Object()->Transform;
    const Rect place = window.LocalRect();
    const Vec2 room = App().Object()->Parent()->Transform.Size() - window.Size();
    const Vec2 wanted = Vec2{place.X, place.Y} + pointer.Delta;
    // A window larger than its parent has negative room, so the upper limit is raised to 0 to keep
    // the bounds in order. With 100 of room, dragging from 90 by 20 stops at 100.
    const Vec2 allowed{std::clamp(wanted.X, 0.0f, std::max(0.0f, room.X)), std::clamp(wanted.Y, 0.0f, std::max(0.0f, room.Y))};
    window.SetPosition(window.Position() + allowed - Vec2{place.X, place.Y});
}

}
