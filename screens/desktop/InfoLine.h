#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// A line of text with several pages, one of which is seen. With one page there is nothing to turn.
class InfoLine : public Component {
public:
    void ClearInfo();
    // The callback is told the page that is turned to. It takes the place of the one before.
    void AddInfoLine(const std::string& line, std::function<void(int)> onChangeLine = {});
    void NextLine() { Turn(1); }
    void PreviousLine() { Turn(-1); }

    static void Members(auto& type) {
        type.Field("info", &InfoLine::info).Field("nextButton", &InfoLine::nextButton).Field("previousButton", &InfoLine::previousButton);
    }

protected:
    void OnStart() override;

private:
    void ShowInfo() const;
    void Turn(int by);

    Ref<Label> info;
    // A line may have none.
    Ref<Button> nextButton, previousButton;
    std::vector<std::string> infoLines;
    int currentLine = 0;
    std::function<void(int)> _onChangeLine;
};

}
