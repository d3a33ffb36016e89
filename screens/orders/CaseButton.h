#pragma once

#include "Core/Computer/Computer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// One of the player's computers to choose from: its case, its name and its points, or why it won't do. A key shows what is in it.
class CaseButton : public Component {
public:
    // Nothing is missing when it will do.
    void InitCase(const std::shared_ptr<Core::ComputerSystem::Computer>& computer, const std::string& missing,
                  std::function<void()> onSelected);

    static void Members(auto& type) {
        type.Field("caseImage", &CaseButton::caseImage)
            .Field("_name", &CaseButton::_name)
            .Field("_scoreTxt", &CaseButton::_scoreTxt)
            .Field("_overviewBtn", &CaseButton::_overviewBtn)
            .Field("checkMark", &CaseButton::checkMark)
            .Field("crossMark", &CaseButton::crossMark);
    }

private:
    Ref<Image> caseImage;
    Ref<Label> _name, _scoreTxt;
    Ref<Button> _overviewBtn;
    Ref<GameObject> checkMark, crossMark;
};

}
