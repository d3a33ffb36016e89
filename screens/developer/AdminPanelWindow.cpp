/*
 * Passes typed lines, and those of the keys, to AdminPanel, then shows either the line itself as
 * good news or the message of the exception that stopped it.
 */
#include "screens/developer/AdminPanelWindow.h"

#ifndef NDEBUG

#include "foundation/ui/ExceptionPanel.h"
#include "screens/developer/AdminPanel.h"

namespace Wirecat {

void AdminPanelWindow::OnStart() {
    StartAnim();
    _help->SetText(AdminPanel::Help());
    _closeBtn->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    _runBtn->OnClick.Add(this, [this] { Run(_line->Text()); });
    _line->OnSubmit.Add(this, &AdminPanelWindow::Run);
    _line->Focus();
}

void AdminPanelWindow::Run(const std::string& line) {
    try {
        AdminPanel::Instance->Run(line);
        // Reached only when the line ran through without throwing.
        ExceptionPanel::SpawnGoodNews(line);
    } catch (const Exception& error) { ExceptionPanel::SpawnPanel(error.Message()); }
}

}

#endif
