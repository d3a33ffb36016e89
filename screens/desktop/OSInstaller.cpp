/*
 * Runs an installation by the clock and lets each animal draw its progress. InitLaunch readies the
 * view and waits for the button; Process then goes through the steps and reports through
 * SetProgress, which sets the percentage and calls the subclass's ShowProgress. The finish button
 * decides the end: with one, the callback waits for its press; without one, the view fades out and
 * calls it by itself.
 */
#include "screens/desktop/OSInstaller.h"

#include "Core/Catalogue/EconomyMetricsProvider.h"
#include "engine/ui/CanvasGroup.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

namespace {

constexpr int Lights = 26;
constexpr float LightSize = 14;
constexpr Color Lit{0xFF, 0xC9, 0x4D}, Unlit{0x8A, 0x6A, 0xA8};

constexpr Vec2 PigeonStart{-10, 746};
constexpr float PigeonWay = 900;
// Where the crumbs begin, and how far before its feet it picks them up.
constexpr float CrumbsStart = 76, Beak = 188;

// Leads from (96, 530) to (836, 380). The flutter shrinks with 1 - done, so the moth arrives
// without a swerve.
Vec2 MothAt(float done) { return {96 + 740 * done, 530 - 150 * done + 70 * (1 - done) * std::sin(done * 11)}; }

}

void OSInstaller::InitLaunch(std::function<void()> onInstall) {
    _onInstall = std::move(onInstall);
    processInstall->SetActive(false);
    SetProgress(0);
    if (IsFading()) {
        GetComponent<CanvasGroup>()->SetAlpha(0);
        OSController::Fade(Object(), 1);
    }
    installButton->OnClick.Add(this, [this] {
        launchInstall->SetActive(false);
        StartRoutine(Process());
    });
}

Routine OSInstaller::Process() {
    processInstall->SetActive(true);
    if (IsFading()) {
        processInstall->GetComponent<CanvasGroup>()->SetAlpha(0);
        co_await OSController::Fade(processInstall, 1);
    }
    // A duration of 0 in the layout means the time that the economy's data gives for the system.
    const float seconds =
        duration > 0 ? duration : EconomyMetricsProvider::GetOSInstallTime(MonitorController::Instance->SoftwareInfo().SoftwareID);
    float before = 0;
    for (const auto* step : _steps->GetComponentsInChildren<InstallStep>(true)) {
        ShowStep(step->Object());
        // The percentages are meant to add up to 100. With 25 and 75 of 20 seconds, the steps last
        // 5 and 15, and the second begins at 0.25.
        const float share = static_cast<float>(step->TimePercent) / 100;
        for (const double start = Clock::Now(); Clock::Now() - start < share * seconds;) {
            SetProgress(before + static_cast<float>(Clock::Now() - start) / seconds);
            co_await NextFrame();
        }
        before += share;
    }
    // The last step ends before it has shown its full share, so the end is set here.
    SetProgress(1);
    if (IsFading()) {
        co_await OSController::Fade(processInstall, 0);
        co_await OSController::Fade(Object(), 0);
        co_return _onInstall();
    }
    finishButton->Object()->SetActive(true);
    finishButton->OnClick.Add(this, _onInstall);
}

// Compares the direct children of _steps, so an InstallStep has to sit on one of them to be seen.
void OSInstaller::ShowStep(const GameObject* step) const {
    for (GameObject* other : _steps->Children()) other->SetActive(other == step);
}

void OSInstaller::SetProgress(float done) {
    _percent->SetText(ReadablePercent(done * 100));
    ShowProgress(done);
}

void MothInstaller::OnCreate() {
    for (int i = 0; i < Lights; ++i) {
        auto* light = GameObject::Create("Light", _way.Get())->AddComponent<Image>();
        light->SetSprite("ui-white");
        light->BorderScale = 0.29f;
        light->Object()->Transform.SetSizeDelta({LightSize, LightSize});
        // Dividing by one less than the count puts the first light at the start of the moth's way
        // and the last at its end.
        light->Object()->Transform.SetPosition(MothAt(static_cast<float>(i) / (Lights - 1)));
    }
}

void MothInstaller::ShowProgress(float done) {
    _moth->Transform.SetPosition(MothAt(done));
    // At 0 none is lit, at 0.5 the first 13, at 1 all 26. Each child needs an Image, so only
    // lights may lie here.
    for (GameObject* light : _way->Children())
        light->GetComponent<Image>()->SetTint(static_cast<float>(light->Index()) < done * Lights ? Lit : Unlit);
}

void KoiInstaller::ShowProgress(float done) {
    _ring->SetFill(done);
    _koi->Transform.SetRotation(done * 360);
}

void PigeonInstaller::ShowProgress(float done) {
    _pigeon->Transform.SetPosition(PigeonStart + Vec2{PigeonWay * done, 0});
    // How far the beak is past the first crumb: 102 at the start, 552 halfway. The fill is the
    // share that is left, kept between 0 and 1 once the beak passes the last.
    const float eaten = PigeonStart.X + PigeonWay * done + Beak - CrumbsStart;
    _crumbs->SetFill(1 - std::clamp(eaten / _crumbs->Object()->Transform.Size().X, 0.0f, 1.0f));
}

}
