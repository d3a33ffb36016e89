/*
 * Fills two tables about the computer on the monitor: the points of its parts with the total
 * score, and the watts by kind of part with the total and what the power supply gives. Both
 * collect pairs of name and number when opened and pass them to ShowLines, which draws a bar for
 * each.
 */
#include "screens/desktop/PowerChecker.h"

#include "Core/Computer/ComputerExtensions.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Image.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

using Core::ComputerSystem::Software::InstalledComponents;

void PartsTable::ShowLines(std::span<const std::pair<std::string, int>> lines, const char* format) const {
    // Starts at 1, so that a table of zeros doesn't divide by zero.
    int most = 1;
    for (const auto& [name, count] : lines) most = std::max(most, count);
    for (const auto& [name, count] : lines) {
        GameObject* line = Layout::Create("parts/PartLine", place.Get());
        Child<Label>(*line, "Part").SetText(name);
        // Bars are measured against the largest: of 50 and 200, the first fills a quarter and the
        // second the whole.
        Child<Image>(*line, "HeatFill").SetFill(static_cast<float>(count) / static_cast<float>(most));
        Child<Label>(*line, "Degrees").SetText(Format(format, count));
    }
}

void PowerChecker::OnOpen() {
    std::vector<std::pair<std::string, int>> parts;
    for (const auto& part : InstalledComponents(*MonitorController::Instance->Session()->Computer()).AllItems)
        parts.emplace_back(part.Item->Model, part.Item->Points);
    ShowLines(parts, "{0:N0}");
    const auto& computer = *MonitorController::Instance->Session()->Computer();
    _left->SetText(Core::ComputerSystem::ComputerExtensions::GetTotalScore(computer).Text);
}

void WattCounter::OnOpen() {
    // Added up by kind, since a board can hold a dozen drives.
    OrderedMap<std::string, int> kinds;
    for (const auto& part : InstalledComponents(*MonitorController::Instance->Session()->Computer()).AllItems) {
        const int watts = static_cast<int>(part.Item->PowerConsumption().Watts);
        // Parts that draw nothing get no line. Two drives of 6 watts share one line of 12.
        if (watts > 0) kinds[QuelvoLocalization::Translate(TranslationKeyOf(part.Item->Category()))] += watts;
    }
    ShowLines(std::vector<std::pair<std::string, int>>(kinds.begin(), kinds.end()), "{0}\u00A0W");
    const auto& computer = *MonitorController::Instance->Session()->Computer();
    _left->SetText(Readable(computer.GetTotalPowerConsumption(*Core::Databases::ComputerItemsDb::Instance)));
    const InstalledComponents parts(computer);
    // Without a power supply the label keeps the text it had.
    if (parts.PowerSupply) _right->SetText(Readable(parts.PowerSupply.Item->Wattage));
}

}
