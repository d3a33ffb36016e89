#pragma once

#include "engine/time/Task.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextField.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A letter to the makers of the game. What is written stays until it has been sent, also while the letter is put away.
class BugReportPanel : public CBehaviour {
public:
    // Shows the letter, or a new one when there is none. It lies on the parent, or on the scene's windows.
    static void Open(Ref<BugReportPanel>& panel, GameObject* parent = nullptr);

    static void Members(auto& type) {
        type.Field("submitButton", &BugReportPanel::submitButton)
            .Field("closeBtn", &BugReportPanel::closeBtn)
            .Field("input", &BugReportPanel::input);
    }

protected:
    void OnCreate() override;
    void OnEnable() override;

private:
    void Submit();
    void Close();
    // It goes on when the letter is put away meanwhile.
    static Task<> Send(Ref<BugReportPanel> self, std::string message);

    Ref<Button> submitButton, closeBtn;
    Ref<TextField> input;
};

}
