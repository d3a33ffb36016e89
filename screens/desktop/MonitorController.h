#pragma once

#include "Core/Computer/ComputerRuntime.h"
#include "Core/Computer/PostChecker.h"
#include "Core/Software/SoftwareBuilder.h"
#include "engine/world/Camera.h"
#include "foundation/telemetry/EventParameters.h"
#include "screens/building/PinController.h"
#include "screens/desktop/OSController.h"
#include "screens/desktop/OSSelector.h"

namespace Wirecat {

// The monitor before which the player sits to work on one of their computers. It tests the computer, has a system chosen for it, and
// shows what runs on it. All of that happens to a copy, which takes the computer's place when the player leaves, with what they have
// spent. Whoever closes the game leaves too.
class MonitorController : public CBehaviour {
public:
    using Computer = std::shared_ptr<Core::ComputerSystem::Computer>;
    using SoftwareBuilder = Core::ComputerSystem::Software::SoftwareBuilder;
    using ComputerRuntime = Core::ComputerSystem::Software::ComputerRuntime;

    // Null when the loaded scene has none.
    static inline Ref<MonitorController> Instance;

    static void Open(const Computer& pc, std::function<void()> onClose);
    void Init(const Computer& pc, std::function<void()> onClose);

    // The visit: everything on the monitor goes through it.
    const std::shared_ptr<SoftwareBuilder>& Session() const { return _softwareBuilder; }
    Core::ComputerSystem::Software::SoftwareInfo& SoftwareInfo() const { return _softwareBuilder->SoftwareInfo(); }
    // Null once the player leaves.
    ComputerRuntime* Runtime() const { return _runtime.get(); }

    // Only a computer that has passed its test starts.
    void PowerOn();
    void PowerOff();
    void RebootComputer();
    // Whatever runs ends.
    void StartBIOS();
    void LeaveBIOS();
    // They say nothing any more once the settings have changed.
    void ForgetStressTests() const;
    void Close();
    void SetRebootBtnState(bool active) { rebootBtn->SetInteractable(active); }
    // The player has to choose a system.
    void OpenSelector();
    void CloseSelector() { osSelector->ClosePanel(); }
    // Tells the player that the drives have no room for what was chosen.
    static void TellOfFullDrives();
    void LogOSAction(bool install, const std::string& osId) const;
    // "purchase", "install", "delete": of a program or a game.
    void LogProgramAction(const std::string& appId, const char* action) const;
    // The order that is worked on; empty for none.
    std::string PinnedOrderId() const;

    static void Members(auto& type) {
        type.Field("osSelector", &MonitorController::osSelector)
            .Field("OSPanel", &MonitorController::OSPanel)
            .Field("powerBtn", &MonitorController::powerBtn)
            .Field("powerBtnText", &MonitorController::powerBtnText)
            .Field("rebootBtn", &MonitorController::rebootBtn)
            .Field("biosBtn", &MonitorController::biosBtn)
            .Field("close", &MonitorController::close)
            .Field("_test", &MonitorController::_test)
            .Field("_verdict", &MonitorController::_verdict)
            .Field("_verdictSign", &MonitorController::_verdictSign)
            .Field("_start", &MonitorController::_start)
            .Field("pinController", &MonitorController::pinController);
    }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    // Behind the monitor nobody sees it, and there it needn't be drawn.
    void ShowWorld(bool isShown) const;
    void SetPowerBtnState(bool powerOn);
    void ShowTest();
    void PinOrder();
    // Puts the work in place, once.
    void Save();
    EventParameters Facts() const;

    Ref<OSSelector> osSelector;
    Ref<OSController> OSPanel;
    Ref<PinController> pinController;
    Ref<Button> powerBtn, rebootBtn, biosBtn, close, _start;
    Ref<Label> powerBtnText, _verdict, _verdictSign;
    Ref<GameObject> _test;
    Ref<Camera> _world;

    std::shared_ptr<SoftwareBuilder> _softwareBuilder;
    std::unique_ptr<ComputerRuntime> _runtime;
    std::vector<Core::ComputerSystem::Software::PostChecker::PostFailure> _failures;
    std::function<void()> _onClose;
    bool _isPowerOn = false;
    bool _isClosing = false;
};

}
