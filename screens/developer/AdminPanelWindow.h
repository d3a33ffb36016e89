#pragma once

#ifndef NDEBUG

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Where developers write what they want. The most common wishes have a key.
class AdminPanelWindow : public CBehaviour {
public:
    void Run(const std::string& line);

    static void Members(auto& type) {
        type.Field("_line", &AdminPanelWindow::_line)
            .Field("_help", &AdminPanelWindow::_help)
            .Field("_runBtn", &AdminPanelWindow::_runBtn)
            .Field("_closeBtn", &AdminPanelWindow::_closeBtn);
    }

protected:
    void OnStart() override;

private:
    Ref<TextField> _line;
    Ref<Label> _help;
    Ref<Button> _runBtn, _closeBtn;
};

// A key for a line that is wanted often: <Key wish="GiveAllItems" text="All parts"/>
class AdminKey : public Component {
public:
    static void Members(auto& type) { type.Field("wish", &AdminKey::wish); }

protected:
    void OnStart() override {
        GetComponent<Button>()->OnClick.Add(this, [this] { Object()->GetComponentInParents<AdminPanelWindow>()->Run(wish); });
    }

private:
    std::string wish;
};

}

#endif
