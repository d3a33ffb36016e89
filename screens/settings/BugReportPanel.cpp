#include "screens/settings/BugReportPanel.h"

#include "backend/QUELVO_API.h"
#include "backend/modules/QUELVOIDModule.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/ThreadedLogger.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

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

Task<> BugReportPanel::Send(Ref<BugReportPanel> self, std::string message) {
    const auto account = QUELVOAPI::QUELVO_API::QUELVOID().AuthorizedAccount();
    const auto player = QUELVOAPI::JSON::Object().Add("Sender", account ? account->ID : "");
    const auto answer = co_await ThreadedLogger::SendReport(std::move(message), player);

    EventLogsAdapter::LogEvent(answer.IsSuccess ? ReportTags::ReportSent : ReportTags::ReportSentFailed);
    if (!answer.IsSuccess) ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("SETTINGS/report_failed"));
    if (!self) co_return;
    self->submitButton->SetInteractable(true);
    if (!answer.IsSuccess) co_return;
    self->input->SetText("");
    self->Close();
}

}
