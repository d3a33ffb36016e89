/*
 * Keeps the pages of a line, shows the current one and hides the button for a direction in which
 * there is none left.
 */
#include "screens/desktop/InfoLine.h"

#include "screens/desktop/OnPress.h"

namespace Wirecat {

void InfoLine::OnStart() {
    if (nextButton) OnPress(nextButton, this, [this] { NextLine(); });
    if (previousButton) OnPress(previousButton, this, [this] { PreviousLine(); });
}

void InfoLine::ClearInfo() {
    currentLine = 0;
    infoLines.clear();
    info->SetText("");
    ShowInfo();
}

void InfoLine::AddInfoLine(const std::string& line, std::function<void(int)> onChangeLine) {
    _onChangeLine = std::move(onChangeLine);
    infoLines.push_back(line);
    ShowInfo();
}

void InfoLine::ShowInfo() const {
    if (!infoLines.empty()) info->SetText(infoLines[currentLine]);
    // Signed, so that an empty list gives -1 and hides both buttons instead of wrapping round to a
    // huge number.
    const int last = static_cast<int>(infoLines.size()) - 1;
    if (nextButton) nextButton->Object()->SetActive(currentLine < last);
    if (previousButton) previousButton->Object()->SetActive(currentLine > 0);
}

void InfoLine::Turn(int by) {
    if (infoLines.empty()) return;
    // Needs at least one page, or the upper bound would lie below the lower one.
    currentLine = std::clamp(currentLine + by, 0, static_cast<int>(infoLines.size()) - 1);
    if (_onChangeLine) _onChangeLine(currentLine);
    ShowInfo();
}

}
