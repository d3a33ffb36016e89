#pragma once

#ifndef NDEBUG

#include "engine/data/MarkedConstructor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Asks a developer for the arguments of a marked constructor, a line for each, and builds the object with them. What can't be built
// is said, and the window stays.
class MarkedConstructorWindow : public CBehaviour {
public:
    template <class Base>
    static void Open(const MarkedConstructor<Base>& constructor, std::function<void(std::shared_ptr<Base>)> onCreated) {
        MarkedConstructorWindow& window = Create(constructor.ClassName);
        for (const auto& parameter : constructor.Parameters) window.AddLine(parameter.Name, parameter.Value);
        window._build = [constructor, onCreated = std::move(onCreated)](const auto& values) { onCreated(constructor.Create(values)); };
    }

    static void Members(auto& type) {
        type.Field("_title", &MarkedConstructorWindow::_title)
            .Field("_lines", &MarkedConstructorWindow::_lines)
            .Field("_problem", &MarkedConstructorWindow::_problem)
            .Field("_createBtn", &MarkedConstructorWindow::_createBtn)
            .Field("_closeBtn", &MarkedConstructorWindow::_closeBtn);
    }

protected:
    void OnStart() override;

private:
    static MarkedConstructorWindow& Create(const std::string& className);
    void AddLine(const std::string& name, const std::string& value);
    void Build();
    void Close();

    Ref<Label> _title, _problem;
    Ref<GameObject> _lines;
    Ref<Button> _createBtn, _closeBtn;
    // What stands in each line now, as JSON.
    std::vector<std::function<std::string()>> _values;
    std::function<void(const std::vector<std::string>&)> _build;
};

}

#endif
