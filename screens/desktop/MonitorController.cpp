/*
 * Carries a visit from the panel's opening to the copy's return. Init builds the session, its
 * runtime and the list of test failures; from then on the buttons switch between test screen,
 * selector, system and BIOS, each of which hands the screen to OSPanel or osSelector and sets the
 * other buttons to match. Closing and quitting meet in Save, which gives up the runtime and
 * applies the session. What runs after a delay therefore has to ask first whether the monitor is
 * closing.
 */
#include "screens/desktop/MonitorController.h"

#include "Core/Computer/ComputerExtensions.h"
#include "Core/Computer/StressTestUtility.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/app/App.h"
#include "engine/ui/Theme.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/desktop/OSWorkspace.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

using namespace Core::ComputerSystem::Software;
using Core::UserSystem::User;
using Failure = PostChecker::PostFailure;

namespace {

// Seconds between the clearing of the screen and the new start in a reboot.
constexpr float RebootPause = 0.5f;
// By then the monitor covers all.
constexpr float SecondsToCome = 1;

// Tells the player why something on the monitor was refused, as far as they can do something about it.
class SoftwareError : public QUELVOAPI::Data::IErrorNotify {
public:
    using IErrorNotify::Notify;
    // A reason other than these two only reaches the log.
    void Notify(const std::string& reason) override {
        Log::Info("The software refuses: " + reason);
        if (reason == SoftwareReasons::NotEnoughMoney) {
            ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("POPUP/popup_nomoney"));
        } else if (reason == SoftwareReasons::NotEnoughDriveSpace) {
            // The warning belongs to the desktop. Where there is none, as while a system is being
            // chosen, a panel says the same.
            if (OSWorkspace* desktop = OSWorkspace::Instance.Get())
                desktop->ShowOsWarning("OS_MENU/low_disk_space_header", "OS_MENU/low_disk_space_description", Viruses::Broom);
            else
                ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("POPUP/popup_notspace"));
        }
    }
};

// A type without a case of its own reads as a missing power supply, so a new one needs a case
// here.
const char* KeyOf(const Failure& failure) {
    switch (failure.Type) {
    case Failure::Type::Motherboard:
        return "OS/no_motherboard_found";
    case Failure::Type::CPU:
        return "OS/no_cpu_found";
    case Failure::Type::RAM:
        return "OS/no_rams_found";
    case Failure::Type::NoGraphics:
        return "OS/no_graphics_found";
    case Failure::Type::NoDrives:
        return "OS/no_drives_found";
    default:
        return "OS/no_power_supply_found";
    }
}

}

// While a monitor is open a further call does nothing, and its onClose is dropped without being
// called.
void MonitorController::Open(const Computer& pc, std::function<void()> onClose) {
    if (Instance) return;
    if (auto* monitor = PrefabsService::OpenUI<MonitorController>("MonitorPanel", PrefabType::Local)) monitor->Init(pc, std::move(onClose));
}

void MonitorController::OnCreate() { Instance = this; }

// Close shows the world too; this covers a monitor that is destroyed without it.
void MonitorController::OnDestroy() {
    ShowWorld(true);
    CBehaviour::OnDestroy();
}

void MonitorController::ShowWorld(bool isShown) const {
    if (_world) _world->SetEnabled(isShown);
}

// The session comes first, since runtime and test both work on its copy of the computer. The test
// runs only here, so its failures hold for the whole visit.
void MonitorController::Init(const Computer& pc, std::function<void()> onClose) {
    _onClose = std::move(onClose);
    _softwareBuilder = std::make_shared<SoftwareBuilder>(User::Instance, *pc, std::make_shared<SoftwareError>());
    _runtime = std::make_unique<ComputerRuntime>(_softwareBuilder->Computer());
    _failures = PostChecker::RunPOST(*_softwareBuilder->Computer(), *Core::Databases::ComputerItemsDb::Instance);
    _world = World::SceneRoot()->GetComponentInChildren<Camera>();
    AddToPanelsPool();
    // Quitting only saves: onClose isn't called then, and no closing event is logged.
    App::Instance->OnQuit.Add(this, &MonitorController::Save);

    OnPress(close, this, [this] { Close(); });
    OnPress(rebootBtn, this, [this] { RebootComputer(); });
    OnPress(biosBtn, this, [this] { StartBIOS(); });
    OnPress(_start, this, [this] { PowerOn(); });
    OnPress(powerBtn, this, [this] { _isPowerOn ? PowerOff() : PowerOn(); });
    SetRebootBtnState(false);
    SetPowerBtnState(false);
    ShowTest();
    PinOrder();

    // OSController::RemoveOS only deletes the system from the session; the screen follows from
    // here. Without a runtime the visit is over, and there is nothing left to stop or to choose.
    SoftwareInfo().OnOSRemoved.Add(this, [this] {
        if (!_runtime) return;
        _runtime->SetRunningState(RunningState::None);
        OpenSelector();
    });
    // A computer that passes but has no system goes straight to the choice. One that fails stays
    // on its verdict, whether it has a system or not.
    if (_failures.empty() && !SoftwareInfo().InstallInfo.IsInstalled) OpenSelector();
    // If the player leaves within this second, Close has already shown the world again, and hiding
    // it now would undo that.
    Delay(SecondsToCome, [this] {
        if (!_isClosing) ShowWorld(false);
    });
    EventLogsAdapter::LogEvent(SoftwareTags::OsStarted, Facts());
}

// Names only the first failure, even if there are several. Any failure locks the power, BIOS and
// start buttons, which leaves the player little but to close the monitor.
void MonitorController::ShowTest() {
    const bool isPassed = _failures.empty();
    powerBtn->SetInteractable(isPassed);
    biosBtn->SetInteractable(isPassed);
    _start->Object()->SetActive(isPassed);
    _verdictSign->SetText(isPassed ? "check-circle" : "alert-circle");
    _verdictSign->SetTint(Theme::FindColor(isPassed ? "mint" : "rose-light"));
    _verdict->SetText(QuelvoLocalization::Translate(isPassed ? "OS/test_passed" : KeyOf(_failures.front())));
    _test->SetActive(true);
}

// The flag decides what the next press does and the caption names it, so both change only
// together: while the power is on, the button offers to turn it off.
void MonitorController::SetPowerBtnState(bool powerOn) {
    _isPowerOn = powerOn;
    powerBtnText->SetText(QuelvoLocalization::Translate(powerOn ? "OS_MENU/power_off" : "OS/power_on"));
}

// Also the end of every reboot. Without a system it leads to the selector; otherwise the system
// itself is run as an app under its own ID, and OSPanel shows the start with the logo.
void MonitorController::PowerOn() {
    if (!_failures.empty()) return;
    if (!SoftwareInfo().InstallInfo.IsInstalled) return OpenSelector();
    _test->SetActive(false);
    SetPowerBtnState(true);
    biosBtn->SetInteractable(true);
    _runtime->SetRunningState(RunningState::Booting);
    _runtime->RunApp(SoftwareInfo().SoftwareID);
    OSPanel->StartOS(true);
}

// The power counts as on here although no system runs. A press on the power button thus leaves the
// monitor; PowerOn would only lead back to this choice.
void MonitorController::OpenSelector() {
    OSPanel->DestroyOS();
    _test->SetActive(false);
    SetPowerBtnState(true);
    SetRebootBtnState(false);
    biosBtn->SetInteractable(true);
    osSelector->OpenPanel();
}

void MonitorController::PowerOff() {
    SetPowerBtnState(false);
    Close();
}

// The BIOS button stays locked during the pause, or PowerOn would wipe away a BIOS opened
// meanwhile. PowerOn and OpenSelector both unlock it again.
void MonitorController::RebootComputer() {
    _runtime->SetRunningState(RunningState::None);
    SetRebootBtnState(false);
    biosBtn->SetInteractable(false);
    OSPanel->DestroyOS();
    Delay(RebootPause, [this] {
        // Close takes the runtime away, and PowerOn uses it without asking.
        if (!_isClosing) PowerOn();
    });
}

// The power counts as off in the BIOS, so that a press on the power button calls PowerOn, which
// replaces the BIOS with the starting system.
void MonitorController::StartBIOS() {
    _runtime->SetRunningState(RunningState::None);
    _test->SetActive(false);
    osSelector->ClosePanel();
    SetRebootBtnState(false);
    SetPowerBtnState(false);
    // Whoever presses again while it comes only has to wait longer.
    biosBtn->SetInteractable(false);
    OSPanel->StartBIOS();
}

// An installed system isn't started at once: the test screen returns, with its start button. Both
// ways unlock the BIOS button that StartBIOS has locked.
void MonitorController::LeaveBIOS() {
    OSPanel->DestroyOS();
    SoftwareInfo().InstallInfo.IsInstalled ? ShowTest() : OpenSelector();
}

void MonitorController::ForgetStressTests() const {
    using enum StressTestUtility::Result;
    for (const auto part : {cpu_test_result, ram_test_result, gpu_test_result})
        StressTestUtility::SetTestResult(SoftwareInfo(), part, false);
}

// Called on closing and on quitting, whichever comes first; the second call finds no runtime and
// returns, so the session is applied once.
void MonitorController::Save() {
    if (!_runtime) return;
    // From here on the computer is the one that stands in the room, and nothing runs on it.
    _runtime.reset();
    _softwareBuilder->Apply(*Core::UserService::Managers().ComputerManager);
}

// The flag is set by the very check, so a second press while the panel goes does nothing.
void MonitorController::Close() {
    if (std::exchange(_isClosing, true)) return;
    ShowWorld(true);
    // Has to be read before Save, as the two wallets differ only until the session is applied.
    // With 500 in the player's and 380 in the session's, 120 were spent.
    const float spent = User::Instance->Wallet->SOFT.Value() - _softwareBuilder->Wallet().SOFT.Value();
    OSPanel->StopRoutines();
    Save();
    if (_onClose) _onClose();
    RmDropFromPool();
    // Gathered after Save, so the balance is the one after the purchases. The session itself
    // outlives Save, and still gives the order and the power.
    EventParameters facts = Facts();
    facts.emplace_back("money_spent", spent);
    EventLogsAdapter::LogEvent(SoftwareTags::OsFinished, facts);
}

std::string MonitorController::PinnedOrderId() const {
    const auto order = Core::OrdersService::GetOrderFor(*_softwareBuilder->Computer());
    return order ? order->TechId : std::string();
}

// Progress is measured on the session's copy, so the pin follows each change of software during
// the visit and not only after it. The order is told first, then the pin shows the count.
void MonitorController::PinOrder() {
    const auto order = Core::OrdersService::GetOrderFor(*_softwareBuilder->Computer());
    if (!order) return;
    pinController->Init(order, _softwareBuilder->Computer());
    SoftwareInfo().OnSoftwareChanged.Add(pinController.Get(), [this, order] {
        order->TellProgress(_softwareBuilder->Computer().get(), Core::Orders::Catalogues::Loaded());
        pinController->ShowCount();
    });
}

EventParameters MonitorController::Facts() const {
    const User& user = *User::Instance;
    return {{"level", user.LevelData->Level()},
            {"soft_balance", user.Wallet->SOFT.Value()},
            {"pinned_order_id", PinnedOrderId()},
            {"pc_power", Core::ComputerSystem::ComputerExtensions::GetScoreAdmin(*_softwareBuilder->Computer())}};
}

// Takes the same way as a refusal by the session, so both look alike to the player.
void MonitorController::TellOfFullDrives() { SoftwareError().Notify(SoftwareReasons::NotEnoughDriveSpace); }

void MonitorController::LogOSAction(bool install, const std::string& osId) const {
    EventLogsAdapter::LogEvent(SoftwareTags::OsAction,
                               {{"pinned_order_id", PinnedOrderId()}, {"os_action", install ? "install" : "delete"}, {"os_id", osId}});
}

// The kind names the event's keys: GM-004 with "install" gives game_id and game_action, while an
// ID that doesn't begin with GM gives program_id and program_action.
void MonitorController::LogProgramAction(const std::string& appId, const char* action) const {
    const std::string kind = appId.starts_with("GM") ? "game" : "program";
    EventLogsAdapter::LogEvent(kind == "game" ? SoftwareTags::GameAction : SoftwareTags::ProgramAction,
                               {{kind + "_id", appId}, {kind + "_action", action}, {"pinned_order_id", PinnedOrderId()}});
}

}
