#pragma once

#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The window of a program on the simulated desktop. The program runs on the computer for as long as its window is there.
class BaseApp : public CBehaviour {
public:
    // What the desktop does when it opens the window.
    void Init(const std::string& appId);
    const std::string& AppId() const { return _appId; }
    virtual void Close();

    static void Members(auto&) {}

protected:
    // The program begins.
    virtual void OnOpen() {}
    void OnDestroy() override;

private:
    std::string _appId;
};

// The bar above a program's window: the window is moved by it within the desktop, and closed.
class AreaController : public Component {
public:
    static void Members(auto& type) { type.Field("closeButton", &AreaController::closeButton); }

protected:
    void OnStart() override;
    bool OnPointerDown(const Pointer&) override;
    bool OnBeginDrag(const Pointer&) override { return true; }
    void OnDrag(const Pointer& pointer) override;

private:
    BaseApp& App() const { return *Object()->GetComponentInParents<BaseApp>(); }

    Ref<Button> closeButton;
};

}
