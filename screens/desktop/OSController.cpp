/*
 * Plays each screen as a routine, of which _running holds the current one. Starting, installing
 * and entering the BIOS all clear the screen first, which also stops the routine before them, and
 * then create layouts, those of a system by its creature's name. Steps that may be skipped go
 * through See, which leaves them in _step for Hurry to end. The system's ID and the session come
 * from the open MonitorController, so there has to be one.
 */
#include "screens/desktop/OSController.h"

#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "engine/app/PointerInput.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "foundation/ui/AudioService.h"
#include "screens/desktop/BiosController.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OSDatabase.h"
#include "screens/desktop/OSInstaller.h"
#include "screens/desktop/OSWorkspace.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

constexpr float FadeSeconds = 1;
// Left alone, the logo takes 0.3 + 1 + 1 + 1 = 3.3 seconds with its fades, and the loader 1 + 2 +
// 1 = 4, or 5 with a ring.
constexpr float PauseBeforeLogo = 0.3f, LogoSeconds = 1, LoadingSeconds = 2, SwimmingSeconds = 3;
// How short a step becomes when the player presses to skip it.
constexpr float HurriedSeconds = 0.15f;
// Under this name the player's record notes that they have done so. Until then they are told of it.
constexpr const char* HasHurried = "has_hurried_start";

auto& OneTimeProperties() { return User::Instance->Statistics->OneTimeProperties; }

}

// Only a press within this screen hurries the start; one elsewhere on the monitor doesn't.
void OSController::OnCreate() {
    Instance = this;
    PointerInput::Instance->OnPress.Add(this, [this](const GameObject* hit) {
        if (hit && hit->IsWithin(*Object())) Hurry();
    });
}

// Ends the step where it stands; See waits for it and clears up what is left. A press between
// steps skips nothing and isn't noted either, so the hint stays for the next time.
void OSController::Hurry() {
    if (!_step.IsPlaying()) return;
    _step.Kill();
    if (!OneTimeProperties().Properties().Contains(HasHurried))
        User::Instance->Change([](auto&) { OneTimeProperties().AddProperty(HasHurried); });
}

Tween OSController::Fade(const Ref<GameObject>& object, float alpha, float seconds) {
    return Tween::To(object->GetComponent<CanvasGroup>(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, seconds).Ease(Easing::Linear);
}

Tween OSController::Fade(const Ref<GameObject>& object, float alpha) { return Fade(object, alpha, FadeSeconds); }

// A step that runs to its end has faded its picture already. One killed at an alpha of 0.6 goes
// from there to 0 in 0.15 seconds, and since that fade isn't in _step, it can't be skipped.
Routine OSController::See(Ref<GameObject> picture, Tween step) {
    _step = step;
    co_await step;
    if (picture->GetComponent<CanvasGroup>()->Alpha() > 0) co_await Fade(picture, 0, HurriedSeconds);
}

// The routine stops first, as it would otherwise go on with objects that are destroyed here.
void OSController::DestroyOS() {
    _running.Stop();
    Object()->DestroyChildren();
}

void OSController::InstallOS(GameObject& stage) {
    DestroyOS();
    _running = StartRoutine(Install(&stage));
}

// The routine ends once the installer stands on the stage; from there its callback carries on.
// SoftwareID has to name the chosen system by now, and GetOS throws if it has no look.
Routine OSController::Install(Ref<GameObject> stage) {
    co_await ShowLogo();
    const OSDatabase::OS& look = OSDatabase::GetOS(MonitorController::Instance->SoftwareInfo().SoftwareID);
    Layout::Create("parts/Install-" + std::string(look.Creature), stage.Get())->GetComponent<OSInstaller>()->InitLaunch([this] {
        OnInstall();
    });
}

// The start comes without the logo, which Install has already shown.
void OSController::OnInstall() {
    MonitorController& monitor = *MonitorController::Instance;
    // If there was no room, the player has been told and chooses another system.
    monitor.Session()->InstallOS() ? StartOS(false) : monitor.OpenSelector();
}

void OSController::StartOS(bool needToPlayLogoAnim) {
    DestroyOS();
    _running = StartRoutine(Start(needToPlayLogoAnim));
}

Routine OSController::Start(bool needToPlayLogoAnim) {
    if (needToPlayLogoAnim) co_await ShowLogo();
    const OSDatabase::OS& look = OSDatabase::GetOS(MonitorController::Instance->SoftwareInfo().SoftwareID);
    // The installer may be calling this. It lies on the selector, so that is closed one frame later.
    co_await NextFrame();
    MonitorController::Instance->CloseSelector();
    const Ref<GameObject> loader = Layout::Create("parts/Starting-" + std::string(look.Creature), Object());
    loader->GetComponent<CanvasGroup>()->SetAlpha(0);
    Sequence step(loader.Get());
    step.Append(Fade(loader, 1));
    if (GameObject* ring = loader->Find("Ring")) {
        // A start with a progress ring takes longer.
        step.Append(Tween::To(ring->GetComponent<Image>(), &Image::Fill, &Image::SetFill, 1, SwimmingSeconds).Ease(Easing::Linear));
        // Joined to the ring, not appended: the creature turns once round in the same three
        // seconds in which the ring fills.
        step.Join(Tween::Rotate(loader->Find("Creature"), 360, SwimmingSeconds).Ease(Easing::Linear));
    } else {
        step.Wait(LoadingSeconds);
    }
    co_await See(loader, step.Append(Fade(loader, 0)));
    loader->Destroy();
    // Comes only after the loader is gone. For OS-001 the layout is parts/Workspace-koi.
    Layout::Create("parts/Workspace-" + std::string(look.Creature), Object())->GetComponent<OSWorkspace>()->Init();
}

void OSController::StartBIOS() {
    DestroyOS();
    _running = StartRoutine(EnterBIOS());
}

Routine OSController::EnterBIOS() {
    co_await ShowLogo();
    Layout::Create("parts/BIOS", Object())->GetComponent<BiosController>()->Init();
}

// Everything that starts with the logo awaits this before it creates its own layout. The hint
// about pressing shows until the player has hurried a step once.
Routine OSController::ShowLogo() {
    const auto& computer = *MonitorController::Instance->Session()->Computer();
    const Core::ComputerSystem::Software::InstalledComponents parts(computer);
    const Ref<GameObject> logo = Layout::Create("parts/BoardLogo", Object());
    const Ref<GameObject> face = logo->Find("Logo");
    Child<Label>(*face, "Maker").SetText(parts.Motherboard ? parts.Motherboard.Item->Manufacturer : "");
    face->GetComponent<CanvasGroup>()->SetAlpha(0);
    Child(*logo, "Hint").SetActive(!OneTimeProperties().Properties().Contains(HasHurried));
    // Whoever has pressed the power key twice doesn't hurry it yet, nor miss what the logo tells.
    co_await Seconds(PauseBeforeLogo);
    AudioService::PlaySound("PC_Beep");
    co_await See(face, Sequence(face.Get()).Append(Fade(face, 1)).Wait(LogoSeconds).Append(Fade(face, 0)));
    logo->Destroy();
}

// Logged first, while the session still names the system that goes.
void OSController::RemoveOS() {
    MonitorController& monitor = *MonitorController::Instance;
    monitor.LogOSAction(false, monitor.SoftwareInfo().SoftwareID);
    // The monitor hears of it, and does the rest.
    monitor.Session()->DeleteOS();
}

}
