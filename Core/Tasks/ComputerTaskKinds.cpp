#include "Core/Tasks/ComputerTaskKinds.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/Drive.h"
#include "Core/DarkMarket/DarkMarketInfo.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Mining/MiningData.h"
#include "Core/Software/SoftwareDb.h"
#include "Core/User/User.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::DailyTasks::Tasks::Common::ComputerTasks {

using ComputerSystem::Computer;
using Databases::ComputerItems::SATA;

namespace {

template <class Wanted> int CountNewItems(const Computer* old, const Computer& now, Wanted isWanted) {
    return static_cast<int>(std::ranges::count_if(
        now.Items, [&](const Computer::Reference& item) { return !(old && old->GetItemReference(item->ID)) && isWanted(*item); }));
}

auto IsDrive(SATA::DriveType type) {
    return [type](const ComputerItemReference& item) {
        const auto drive = std::dynamic_pointer_cast<const SATA>((*Databases::ComputerItemsDb::Instance)[item.DatabaseID()]);
        return drive && drive->Type == type;
    };
}

// Whether the player has such a part, or could buy one.
template <class Wanted> bool CanHave(UserSystem::User& user, Wanted isWanted) {
    return std::ranges::any_of(user.Inventory->ComputerItems, [&](const Computer::Reference& item) { return isWanted(*item); }) ||
           BuyShopItem().IsPossible(user);
}

// Counts new software of one kind, which the catalogue has.
template <class Items> int CountNewApps(const Computer* old, const Computer& now, const Items& catalogue) {
    return static_cast<int>(std::ranges::count_if(now.SoftwareInfo.Apps, [&](const auto& app) {
        const auto* before = old ? old->SoftwareInfo.GetApp(app.AppId) : nullptr;
        const auto item = catalogue[app.AppId];
        return app.InstallInfo.IsInstalled && !(before && before->InstallInfo.IsInstalled) && item && !item->DefaultInfo.IsDefault;
    }));
}

}

void ComputerChange::OnSubscribe() {
    _known.clear();
    const auto remember = [this](const Pointer& computer) {
        if (computer) _known[computer->ID] = computer;
    };
    const UserSystem::Inventory& inventory = *User().Inventory;
    std::ranges::for_each(inventory.Computers, remember);
    std::ranges::for_each(inventory.ComputerBoxes, remember);
    for (const auto& place : User().MiningData->Places) remember(place->Mining.Computer());
    for (const auto& slot : User().DarkMarketInfo->Slots) remember(slot->ItemInfo.Computer());
    User().Inventory->Computers.CollectionChanged.Add(Attached(), [this] { Compare(); });
}

void ComputerChange::Compare() {
    int count = 0;
    for (const Pointer& computer : User().Inventory->Computers) {
        if (!computer) continue;
        const Pointer old = std::exchange(_known[computer->ID], computer);
        if (old != computer && (old || computer->Source == Computer::BuildingSource)) count += CountNew(old.get(), *computer);
    }
    AddProgress(count);
}

TaskBase::Text InsertComputerItem::GetTranslationKey() const {
    return {CountedTask::GetTranslationKey().first,
            {Readable(Count), QuelvoLocalization::Translate(Databases::TranslationKeyOf(ItemCategory))}};
}

bool InsertComputerItem::IsPossible(UserSystem::User& user) const {
    return CanHave(user, [this](const ComputerItemReference& item) { return item.Category() & ItemCategory; });
}

bool InsertComputerItemHDD::IsPossible(UserSystem::User& user) const { return CanHave(user, IsDrive(SATA::DriveType::HDD)); }
bool InsertComputerItemSSD::IsPossible(UserSystem::User& user) const { return CanHave(user, IsDrive(SATA::DriveType::SSD)); }

bool SoftwareCleanViruses::IsPossible(UserSystem::User& user) const {
    return std::ranges::any_of(user.Inventory->Computers, [](const Pointer& pc) { return pc && pc->SoftwareInfo.HaveViruses(); });
}

int InsertComputerItem::CountNew(const Computer* old, const Computer& now) const {
    return CountNewItems(old, now, [this](const ComputerItemReference& item) { return item.Category() & ItemCategory; });
}

int InsertComputerItemHDD::CountNew(const Computer* old, const Computer& now) const {
    return CountNewItems(old, now, IsDrive(SATA::DriveType::HDD));
}

int InsertComputerItemSSD::CountNew(const Computer* old, const Computer& now) const {
    return CountNewItems(old, now, IsDrive(SATA::DriveType::SSD));
}

int SoftwareCleanViruses::CountNew(const Computer* old, const Computer& now) const {
    // Viruses that disappeared together with the whole system weren't caught.
    return old && old->SoftwareInfo.HaveViruses() && !now.SoftwareInfo.HaveViruses() && now.SoftwareInfo.InstallInfo.IsInstalled;
}

int SoftwareInstallGame::CountNew(const Computer* old, const Computer& now) const {
    return CountNewApps(old, now, Databases::SoftwareDb::Instance->Games);
}

int SoftwareInstallOS::CountNew(const Computer* old, const Computer& now) const {
    return !(old && old->SoftwareInfo.InstallInfo.IsInstalled) && now.SoftwareInfo.InstallInfo.IsInstalled;
}

int SoftwareInstallProgram::CountNew(const Computer* old, const Computer& now) const {
    return CountNewApps(old, now, Databases::SoftwareDb::Instance->Programs);
}

int SoftwareUpdateDrivers::CountNew(const Computer* old, const Computer& now) const {
    return !(old && old->SoftwareInfo.HaveDrivers()) && now.SoftwareInfo.HaveDrivers();
}

}
