#include "screens/desktop/PowerChecker.h"

#include "Core/Computer/ComputerExtensions.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Image.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

using Core::ComputerSystem::Software::InstalledComponents;

void PartsTable::ShowParts(const std::function<int(const Part&)>& count, const char* format) const {
    // Equal kinds share a line: a board can hold a dozen drives.
    OrderedMap<std::string, int> kinds;
    for (const auto& part : InstalledComponents(*MonitorController::Instance->Session()->Computer()).AllItems)
        kinds[TranslationKeyOf(part.Item->Category())] += count(*part.Item);
    int most = 1;
    for (const auto& [key, sum] : kinds) most = std::max(most, sum);
    for (const auto& [key, sum] : kinds) {
        if (sum == 0) continue;
        GameObject* line = Layout::Create("parts/GPUTestInfo", place.Get());
        line->Find("Part")->GetComponent<Label>()->SetText(QuelvoLocalization::Translate(key));
        line->Find("HeatFill")->GetComponent<Image>()->SetFill(static_cast<float>(sum) / static_cast<float>(most));
        line->Find("Degrees")->GetComponent<Label>()->SetText(Format(format, sum));
    }
}

void PowerChecker::OnOpen() {
    ShowParts([](const Part& part) { return part.Points; }, "{0:N0}");
    const auto& computer = *MonitorController::Instance->Session()->Computer();
    _left->SetText(Core::ComputerSystem::ComputerExtensions::GetTotalScore(computer).Text);
}

void WattCounter::OnOpen() {
    ShowParts([](const Part& part) { return static_cast<int>(part.PowerConsumption().Watts); }, "{0} W");
    const auto& computer = *MonitorController::Instance->Session()->Computer();
    _left->SetText(computer.GetTotalPowerConsumption(*Core::Databases::ComputerItemsDb::Instance).ToText());
    const InstalledComponents parts(computer);
    if (parts.PowerSupply) _right->SetText(parts.PowerSupply.Item->Wattage.ToText());
}

}
