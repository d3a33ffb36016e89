/*
 * Drives the window of a program that has one button and a progress bar. Each press starts the
 * routine that Act returns; such a routine calls Work, waits for Fill and ends with Say, which
 * hides the bar and can bring the button back.
 */
#include "screens/desktop/CareProgram.h"

#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

void CareProgram::OnOpen() {
    ShowStart();
    OnPress(_button, this, [this] { StartRoutine(Act()); });
}

void CareProgram::Say(const char* title, const std::string& note, const char* button) {
    _title->SetText(QuelvoLocalization::Translate(title));
    _note->SetText(note);
    _bar->SetActive(false);
    _button->Object()->SetActive(button != nullptr);
    if (button) _buttonText->SetText(QuelvoLocalization::Translate(button));
}

void CareProgram::Work(const char* title, const std::string& note) {
    // Without the button the player can't start a second routine while this one works.
    Say(title, note, nullptr);
    _bar->SetActive(true);
}

Routine CareProgram::Fill(float seconds, float from, float to, float rest) {
    for (const double start = Clock::Now(); Clock::Now() - start < seconds; co_await NextFrame())
        ShowDone(std::lerp(from, to, static_cast<float>(Clock::Now() - start) / seconds));
    // The loop ends without drawing the last moment, so the end value is set here. It also covers
    // a duration of zero, where the loop never runs.
    ShowDone(to);
    co_await Seconds(rest);
}

void CareProgram::ShowDone(float done) const {
    _fill->SetFill(done);
    procent->SetText(ReadablePercent(done * 100));
}

Core::ComputerSystem::Software::SoftwareInfo& CareProgram::Software() const { return MonitorController::Instance->SoftwareInfo(); }

}
