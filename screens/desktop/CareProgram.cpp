#include "screens/desktop/CareProgram.h"

#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

void CareProgram::OnOpen() {
    _bar->SetActive(false);
    ShowStart();
    OnPress(_button, this, [this] { StartRoutine(Act()); });
}

void CareProgram::Say(const char* title, const std::string& note, const char* button) {
    _title->SetText(QuelvoLocalization::Translate(title));
    _note->SetText(note);
    _button->Object()->SetActive(button != nullptr);
    if (button) _buttonText->SetText(QuelvoLocalization::Translate(button));
}

Routine CareProgram::Fill(float seconds, float from, float to) {
    _bar->SetActive(true);
    for (const double start = Clock::Now(); Clock::Now() - start < seconds;) {
        const float done = std::lerp(from, to, static_cast<float>(Clock::Now() - start) / seconds);
        _fill->SetFill(done);
        procent->SetText(Format("{0:F0}%", done * 100));
        co_await NextFrame();
    }
    _bar->SetActive(to < 1);
}

Core::ComputerSystem::Software::SoftwareInfo& CareProgram::Software() const { return MonitorController::Instance->SoftwareInfo(); }

}
