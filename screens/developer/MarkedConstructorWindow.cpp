/*
 * Turns named values into lines a developer can edit, and the lines back into strings for a
 * constructor. Open creates the window, adds the lines and sets _build last; the create button
 * then reads the lines in the order they were added, which is the order _build gets them in.
 */
#include "screens/developer/MarkedConstructorWindow.h"

#ifndef NDEBUG

#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

MarkedConstructorWindow& MarkedConstructorWindow::Create(const std::string& className) {
    auto* window = PrefabsService::OpenUI<MarkedConstructorWindow>("MarkedConstructorWindow", PrefabType::Global);
    window->_title->SetText("Create " + className);
    return *window;
}

void MarkedConstructorWindow::AddLine(const std::string& name, const std::string& value) {
    GameObject* line = Layout::Create("parts/ConstructorArgument", _lines.Get());
    Child<Label>(*line, "Name").SetText(name);
    // Only the exact texts true and false get a switch; "True" or "1" is edited as text. The
    // choice is made once here, so the reader below looks only at the control that is shown.
    const bool isSwitch = value == "true" || value == "false";
    auto* toggle = &Child<Toggle>(*line, "Switch");
    auto* field = &Child<TextField>(*line, "Value");
    toggle->Object()->SetActive(isSwitch);
    field->Object()->SetActive(!isSwitch);
    toggle->SetOnSilently(value == "true");
    field->SetText(value);
    _values.emplace_back([isSwitch, toggle, field] { return isSwitch ? (toggle->IsOn() ? "true" : "false") : field->Text(); });
}

void MarkedConstructorWindow::OnStart() {
    StartAnim();
    _createBtn->OnClick.Add(this, &MarkedConstructorWindow::Build);
    _closeBtn->OnClick.Add(this, &MarkedConstructorWindow::Close);
}

void MarkedConstructorWindow::Build() {
    std::vector<std::string> values;
    for (const auto& value : _values) values.push_back(value());
    try {
        _build(values);
        // Skipped when _build throws, so what was typed stays for another try.
        Close();
    } catch (const Exception& problem) { _problem->SetText(problem.Message()); }
}

void MarkedConstructorWindow::Close() {
    EndAnim([this] { DestroyMySelf(); });
}

}

#endif
