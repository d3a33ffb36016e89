/*
 * Sums catalogue points and power over a computer's parts, and turns the points with those of the
 * thermal grease into a score to show.
 */
#include "Core/Computer/ComputerExtensions.h"

#include "engine/values/Format.h"
#include "engine/values/Number.h"

namespace Wirecat::Core::ComputerSystem::ComputerExtensions {

using Databases::ComputerItemsDb;
using Databases::ItemCategory;
using Databases::ComputerItems::ItemsDetails::WattUnit;

namespace {

int GetGreaseScore(const Computer& computer, const ComputerItemsDb& db) {
    const Computer::Reference processor = computer.GetItemReference(ItemCategory::CPU);
    if (!processor) return 0;
    const AppliedThermalGreaseData mark = processor->GetAppliedTG();
    const auto grease = mark.Amount > 0 ? db.ThermalGreases[mark.TgDbId] : nullptr;
    // Grease counts by its amount, cut to whole points: 0.5 of a grease with 25 points gives 12.
    // No processor, no grease or an unknown one gives 0.
    return grease ? Number::Truncate<int>(mark.Amount * static_cast<float>(grease->Points)) : 0;
}

}

Score GetTotalScore(const Computer& computer, const ComputerItemsDb& db) {
    const int points = GetScoreAdmin(computer, db) + GetGreaseScore(computer, db);
    if (points < 1) return {points, "?"};
    // A plus sign says that some part isn't in the catalogue, so 12500 points may show as
    // "12,500+".
    return {points, Format("{0:N0}", points) + (AllItemsHaveScore(computer, db) ? "" : "+")};
}

int GetScoreAdmin(const Computer& computer, const ComputerItemsDb& db) {
    int points = 0;
    for (const Computer::Reference& part : computer.Items) points += db.GetItem(*part)->Points;
    return points;
}

bool AllItemsHaveScore(const Computer& computer, const ComputerItemsDb& db) {
    return std::ranges::all_of(computer.Items, [&](const Computer::Reference& part) { return db[*part] != nullptr; });
}

// Takes the catalogue's figures and ignores BIOS settings, unlike
// Computer::GetTotalPowerConsumption.
WattUnit GetPowerConsumption(const Computer& computer, const ComputerItemsDb& db) {
    WattUnit total;
    for (const Computer::Reference& part : computer.Items) total += db.GetItem(*part)->PowerConsumption();
    return total;
}

}
