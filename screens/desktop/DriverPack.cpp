#include "screens/desktop/DriverPack.h"

#include "engine/values/Random.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

using Core::Databases::ItemCategory;

namespace {

constexpr ItemCategory Categories[] = {ItemCategory::Motherboard, ItemCategory::CPU, ItemCategory::GPU, ItemCategory::Drive};
constexpr float ShortestInstallation = 1, LongestInstallation = 2.5f;

}

void DriverPack::OnOpen() {
    CareProgram::OnOpen();
    // A virus may take them away again, and then they are offered anew.
    Software().OnDriversChanged.Add(this, [this] {
        if (!_isInstalling) ShowStart();
    });
}

void DriverPack::ShowStart() {
    if (Software().HaveDrivers())
        Say("OS_PROGRAMS/drivers_there", QuelvoLocalization::Translate("OS_PROGRAMS/driverpack_divers_installed"), nullptr);
    else
        Say("OS_PROGRAMS/drivers_missing", QuelvoLocalization::Translate("OS_PROGRAMS/driverpack_no_drivers"), "OS_PROGRAMS/drivers_key");
}

Routine DriverPack::Act() {
    _isInstalling = true;
    const auto& computer = *MonitorController::Instance->Session()->Computer();
    std::vector<ItemCategory> present;
    std::ranges::copy_if(Categories, std::back_inserter(present), [&](ItemCategory category) { return computer.HasItem(category); });
    const float share = 1 / static_cast<float>(present.size());
    for (std::size_t i = 0; i < present.size(); ++i) {
        const std::string name = QuelvoLocalization::Translate(TranslationKeyOf(present[i]));
        Say("OS_PROGRAMS/driverpack_driver_installing", name, nullptr);
        const float from = static_cast<float>(i) * share;
        co_await Fill(Random::Global().Float(ShortestInstallation, LongestInstallation), from, i + 1 == present.size() ? 1 : from + share);
    }
    _isInstalling = false;
    Software().SetHaveDrivers(true);
    ShowStart();
}

}
