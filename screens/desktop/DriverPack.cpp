/*
 * Installs drivers for each kind of part that needs them, one after the other on a shared bar,
 * then marks the computer as having them. ShowStart is both the first view and the last: it asks
 * HaveDrivers and offers the key only while they are missing. It also runs when the drivers
 * change, unless _isInstalling is set.
 */
#include "screens/desktop/DriverPack.h"

#include "engine/values/Random.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/desktop/MonitorController.h"

namespace Wirecat {

using Core::Databases::ItemCategory;

namespace {

constexpr ItemCategory Categories[] = {ItemCategory::Motherboard, ItemCategory::CPU, ItemCategory::GPU, ItemCategory::Drive};
constexpr float ShortestInstallation = 1, LongestInstallation = 2.5f;
constexpr float InstalledSeconds = 1.6f;

// A processor needs them only for the graphics that it may have.
bool NeedsDrivers(const Core::ComputerSystem::Software::InstalledComponents& parts, ItemCategory category) {
    if (category == ItemCategory::CPU) return parts.CPU && parts.CPU.Item->IntegratedGraphics != "None";
    // A graphics card counts if at least one is fitted; motherboard and drive count in any case,
    // so the list in Act is never empty.
    return category != ItemCategory::GPU || !parts.GPUs.empty();
}

}

void DriverPack::OnOpen() {
    CareProgram::OnOpen();
    // A virus may take them away again, and then they are offered anew.
    Software().OnDriversChanged.Add(this, [this] {
        // During an installation Act owns the texts and the key, and the start view would
        // overwrite them.
        if (!_isInstalling) ShowStart();
    });
}

void DriverPack::ShowTool(bool isShown) const {
    _tool->SetActive(isShown);
    componentImage->Object()->SetActive(!isShown);
}

void DriverPack::ShowStart() {
    ShowTool(true);
    if (Software().HaveDrivers())
        Say("OS_PROGRAMS/drivers_there", QuelvoLocalization::Translate("OS_PROGRAMS/driverpack_divers_installed"), nullptr);
    else
        Say("OS_PROGRAMS/drivers_missing", QuelvoLocalization::Translate("OS_PROGRAMS/driverpack_no_drivers"), "OS_PROGRAMS/drivers_key");
}

Routine DriverPack::Act() {
    _isInstalling = true;
    ShowTool(false);
    const Core::ComputerSystem::Software::InstalledComponents parts(*MonitorController::Instance->Session()->Computer());
    std::vector<ItemCategory> present;
    std::ranges::copy_if(Categories, std::back_inserter(present), [&](ItemCategory category) { return NeedsDrivers(parts, category); });
    for (std::size_t i = 0; i < present.size(); ++i) {
        const std::string name = QuelvoLocalization::Translate(TranslationKeyOf(present[i]));
        // The bar is split evenly: with four kinds, the second (i = 1) fills it from 0.25 to 0.5.
        const auto shareOf = [&](std::size_t count) { return static_cast<float>(count) / static_cast<float>(present.size()); };
        componentImage->SetSprite(AssetsService::GetCategoryIcon(present[i]));
        Work("OS_PROGRAMS/driverpack_driver_installing", name);
        co_await Fill(Random::Global().Float(ShortestInstallation, LongestInstallation), shareOf(i), shareOf(i + 1));
        Work("OS_PROGRAMS/driverpack_driver_installed", name);
        co_await Seconds(InstalledSeconds);
    }
    _isInstalling = false;
    Software().SetHaveDrivers(true);
    // Must follow SetHaveDrivers, since it reads that state to choose between the two views.
    ShowStart();
}

}
