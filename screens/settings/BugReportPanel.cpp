/*
 * Takes a written report from the player and sends it through ThreadedLogger. Submit locks the key
 * and starts Send, a coroutine that waits for the answer, tells the player how it went and unlocks
 * the key. The text is cleared and the window closed when the report went out and the text is
 * still the one that was sent. Closing disables the object and keeps it, so Open can show it again
 * from the caller's Ref.
 */
#include "screens/settings/BugReportPanel.h"

#include "Core/User/ServiceData.h"
#include "Core/User/User.h"
#include "backend/QUELVO_API.h"
#include "engine/http/Url.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/ThreadedLogger.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

// Whether the backend is the one that runs within the game.
bool StaysHere() {
    // An address that cannot be parsed counts as elsewhere, and so does every host but this
    // literal one.
    const auto backend = Url::Parse(QUELVOAPI::QUELVO_API::Configuration().RestURL);
    return backend && backend->Host == "127.0.0.1";
}

}

void BugReportPanel::Open(Ref<BugReportPanel>& panel, GameObject* parent) {
    if (panel)
        panel->Object()->SetActive(true);
    else
        panel = PrefabsService::OpenUI<BugReportPanel>("BugReportPanel", PrefabType::Global, parent);
}

void BugReportPanel::OnCreate() {
    submitButton->OnClick.Add(this, &BugReportPanel::Submit);
    closeBtn->OnClick.Add(this, &BugReportPanel::Close);
}

void BugReportPanel::OnEnable() {
    StartAnim();
    input->Focus();
    EventLogsAdapter::LogEvent(ReportTags::ReportWindowOpen);
}

void BugReportPanel::Close() {
    EndAnim([this] { DisableMySelf(); });
}

void BugReportPanel::Submit() {
    if (input->Text().empty()) {
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("SETTINGS/report_empty"));
        return;
    }
    submitButton->SetInteractable(false);
    Send(this, input->Text()).Forget();
}

// Both arguments are taken by value, because the coroutine goes on after Submit has returned and
// the field's text may change during the wait.
Task<> BugReportPanel::Send(Ref<BugReportPanel> self, std::string message) {
    QUELVOAPI::JSON::Object player;
    // Without a user the report still goes out, with an empty object.
    if (const auto& user = User::Instance) player.Add("Sender", user->ID).Add("ServiceData", *user->ServiceData);
    const auto answer = co_await ThreadedLogger::SendReport(message, player);

    // The outcome is logged and shown before self is tested, so the player hears of it even when
    // the window is gone.
    EventLogsAdapter::LogEvent(answer.IsSuccess ? ReportTags::ReportSent : ReportTags::ReportSentFailed);
    if (!answer.IsSuccess) ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("SETTINGS/report_failed"));
    if (answer.IsSuccess)
        ExceptionPanel::SpawnGoodNews(QuelvoLocalization::Translate(StaysHere() ? "SETTINGS/report_kept" : "SETTINGS/report_thanks"));
    if (!self) co_return;
    self->submitButton->SetInteractable(true);
    // What was written meanwhile is another letter.
    if (!answer.IsSuccess || self->input->Text() != message) co_return;
    self->input->SetText("");
    self->Close();
}

}
