/*
 * Carries out purchases, installs and removals on a copied computer and a copied wallet, and
 * writes both back in one change of the player's record. A request looks its title up, makes the
 * checks that concern it, and touches the copies only after they have passed; otherwise it ends in
 * Refuse. CanInstall is the common measure of space, and HasCaughtViruses tells whether viruses
 * are treated as the player's first. Apply belongs at the end, since it cuts the link between the
 * two wallets.
 */
#include "Core/Software/SoftwareBuilder.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/DriveSpace.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Software/SoftwareDb.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "engine/values/Number.h"

namespace Wirecat::Core::ComputerSystem::Software {

using Databases::SoftwareDb;
using Databases::Software::SoftwareItem;
using Reasons = SoftwareReasons;

namespace {

// What a title leaves behind when it is installed, of its own size.
constexpr float CacheShare = 0.1f;
// Under this name the player's record notes that they have caught viruses before.
constexpr const char* HasCaught = "has_caught_viruses";

// Only programs and games carry this mark; for a system the answer is false.
bool IsDefault(const SoftwareItem& item) {
    if (const auto* program = dynamic_cast<const Databases::Software::Program*>(&item)) return program->DefaultInfo.IsDefault;
    if (const auto* game = dynamic_cast<const Databases::Software::Game*>(&item)) return game->DefaultInfo.IsDefault;
    return false;
}

}

// The wallet is copied through _user and not through the parameter, which has been moved from by
// then. This relies on _user being declared before _wallet.
SoftwareBuilder::SoftwareBuilder(std::shared_ptr<UserSystem::User> user, const ComputerSystem::Computer& computer,
                                 std::shared_ptr<QUELVOAPI::Data::IErrorNotify> errorNotify)
    : _user(std::move(user)), _computer(std::make_shared<ComputerSystem::Computer>(computer)), _wallet(*_user->Wallet),
      _errorNotify(std::move(errorNotify)) {
    const auto follow = [this](UserSystem::SValue<float>& original, UserSystem::SValue<float>& copy) {
        // Passes on the difference and not the amount, so that what was spent here is kept. From
        // 100 each, paying 30 here leaves 70; earning 20 elsewhere makes the original 120 and the
        // copy 90.
        original.OnValueChanged.Add(this, [&copy](float old, float now) { copy.SetValue(copy.Value() + now - old); });
    };
    follow(_user->Wallet->SOFT, _wallet.SOFT);
    follow(_user->Wallet->HARD, _wallet.HARD);
    if (!HasCaughtViruses()) SoftwareInfo().Viruses.Calm();
}

// Always false, so that a caller can report and return in one statement.
bool SoftwareBuilder::Refuse(const char* reason) const {
    if (_errorNotify) _errorNotify->Notify(reason);
    return false;
}

// Doesn't look whether the money is there: callers ask HasEnough first.
void SoftwareBuilder::Pay(const SoftwareItem& item) {
    _wallet.Subtract({UserSystem::CurrencyType::SOFT, static_cast<float>(item.Price)}, "os", {item.ID, "software"});
}

// Can be const although it changes the computer, because that is reached through a pointer. A
// title of 50 GB leaves about 5 GB, kept under its own ID.
void SoftwareBuilder::LeaveCache(const SoftwareItem& item) const {
    const float bytes = static_cast<float>(item.Size.MemorySize.Bytes) * CacheShare;
    SoftwareInfo().Cache.SetCache(item.ID, {Number::Truncate<std::uint64_t>(bytes)});
}

// With 500 GB in total, 300 of programs and 50 of cache, 150 are left; a virus that holds 200 is
// cut down to 150.
void SoftwareBuilder::PushBackVirus() const {
    const DriveSpace space = DriveSpace::Of(*_computer, *Databases::ComputerItemsDb::Instance, *SoftwareDb::Instance);
    const MemorySize left = space.Total - space.Programs - space.Cache;
    if (space.Viruses > left) SoftwareInfo().Cache.SetCache(Viruses::DiskMemoryEater::CacheKey, left);
}

bool SoftwareBuilder::CanInstall(const std::string& id) const {
    const auto item = (*SoftwareDb::Instance)[id];
    if (!item) return false;
    DriveSpace space = DriveSpace::Of(*_computer, *Databases::ComputerItemsDb::Instance, *SoftwareDb::Instance);
    // Without this, a virus that fills the drives would also keep out the very programs that
    // remove it.
    if (id == Viruses::Cure || id == Viruses::Broom) space.Viruses = {};
    // A system has its place from the moment that it is bought, and another one gets the same.
    const auto& systems = SoftwareDb::Instance->OSs;
    // If programs take 70 GB and the chosen system is 40 of them, another system is measured
    // against the remaining 30.
    if (const auto chosen = systems[SoftwareInfo().SoftwareID]; chosen && systems[id])
        space.Programs = space.Programs - chosen->Size.MemorySize;
    return space.Free() >= item->Size.MemorySize;
}

// The result points into the order and doesn't keep it alive.
const SoftwareInfo* SoftwareBuilder::Brought() const {
    const auto order = _user->OrdersData2->GetOrderByComputerId(_computer->ID);
    return order ? &order->Computer->SoftwareInfo : nullptr;
}

bool SoftwareBuilder::IsOwnedOS(const std::string& osId) const {
    const auto has = [&osId](const Software::SoftwareInfo& software) {
        const AppInfo* kept = software.GetApp(osId);
        // A system counts as paid in two places: as the chosen one, or as an entry among the apps.
        return (software.SoftwareID == osId && software.InstallInfo.IsPurchased) || (kept && kept->InstallInfo.IsPurchased);
    };
    const auto* brought = Brought();
    return has(SoftwareInfo()) || (brought && has(*brought));
}

bool SoftwareBuilder::PurchaseOS(const std::string& osId) {
    const auto os = SoftwareDb::Instance->OSs[osId];
    if (!os) return Refuse(Reasons::NotFound);
    // Has to be read before ChangePurchasedOS, which alters the record that the answer comes from.
    const bool isOwned = IsOwnedOS(osId);
    if (!isOwned && !HasEnough(*os)) return Refuse(Reasons::NotEnoughMoney);
    if (!CanInstall(osId)) return Refuse(Reasons::NotEnoughDriveSpace);
    SoftwareInfo().ChangePurchasedOS(osId);
    if (!isOwned) Pay(*os);
    return true;
}

bool SoftwareBuilder::InstallOS() {
    const std::string id = SoftwareInfo().SoftwareID;
    if (id.empty()) return Refuse(Reasons::NotPurchased);
    if (!SoftwareDb::Instance->OSs[id]) return Refuse(Reasons::NotFound);
    // The system is already the chosen one, so CanInstall takes its size out first and doesn't
    // count it twice.
    if (!CanInstall(id)) return Refuse(Reasons::NotEnoughDriveSpace);
    SoftwareInfo().SetInstalledOS(*SoftwareDb::Instance);
    if (const auto* brought = Brought()) {
        // Only the purchase is restored; the apps themselves still have to be installed.
        for (const AppInfo& app : brought->Apps) {
            if (app.InstallInfo.IsPurchased) SoftwareInfo().PurchaseApp(app.AppId);
        }
    }
    LeaveCache(*SoftwareDb::Instance->OSs[id]);
    OnInstallOs();
    return true;
}

bool SoftwareBuilder::PurchaseApp(const std::string& appId) {
    const auto item = (*SoftwareDb::Instance)[appId];
    if (!item) return Refuse(Reasons::NotFound);
    const AppInfo* app = SoftwareInfo().GetApp(appId);
    if (app && app->InstallInfo.IsPurchased) return Refuse(Reasons::AlreadyPurchased);
    if (!HasEnough(*item)) return Refuse(Reasons::NotEnoughMoney);
    // An app that was installed without being bought already has its place, so paying for it later
    // needs no more room.
    if (!(app && app->InstallInfo.IsInstalled) && !CanInstall(appId)) return Refuse(Reasons::NotEnoughDriveSpace);
    SoftwareInfo().PurchaseApp(appId);
    Pay(*item);
    return true;
}

bool SoftwareBuilder::InstallApp(const std::string& appId) {
    const auto item = (*SoftwareDb::Instance)[appId];
    if (!item) return Refuse(Reasons::NotFound);
    const AppInfo* app = SoftwareInfo().GetApp(appId);
    if (app && app->InstallInfo.IsInstalled) return Refuse(Reasons::AlreadyInstalled);
    if (!CanInstall(appId)) return Refuse(Reasons::NotEnoughDriveSpace);
    SoftwareInfo().InstallApp(appId);
    LeaveCache(*item);
    // Comes after the title and its cache are in, because both reduce what the virus may keep.
    PushBackVirus();
    return true;
}

bool SoftwareBuilder::DeleteApp(const std::string& appId) {
    const auto item = (*SoftwareDb::Instance)[appId];
    // An ID that the catalogue no longer has can still be removed, as long as its prefix is a
    // known one; otherwise the lookup throws.
    if (item && IsDefault(*item)) return Refuse(Reasons::CantRemoveDefault);
    SoftwareInfo().RemoveApp(appId);
    return true;
}

bool SoftwareBuilder::HasCaughtViruses() const {
    // The flag covers the time until Apply, when the player's record doesn't yet know of it.
    return _hasCaughtNow || _user->Statistics->OneTimeProperties.Properties().Contains(HasCaught);
}

void SoftwareBuilder::TryAddVirus(float chance) { VirusesGenerationFactory::TryAddVirus(SoftwareInfo(), chance, !HasCaughtViruses()); }

void SoftwareBuilder::ClearViruses() {
    SoftwareInfo().Viruses.Clear();
    _hasCaughtNow = true;
    OnVirusesCleared();
}

void SoftwareBuilder::Apply(Managers::ComputerManager& computers) {
    // Set before the work begins, so that a second call returns at once.
    if (std::exchange(_isApplied, true)) return;
    _user->Change([&](UserSystem::User& user) {
        computers.Change(_computer);
        // The link has to go before the amounts are written back, or that very change would be
        // passed on to the copy.
        user.Wallet->SOFT.OnValueChanged.RemoveAll(this);
        user.Wallet->HARD.OnValueChanged.RemoveAll(this);
        user.Wallet->SOFT.SetValue(_wallet.SOFT.Value());
        user.Wallet->HARD.SetValue(_wallet.HARD.Value());
        if (_hasCaughtNow) user.Statistics->OneTimeProperties.AddProperty(HasCaught);
    });
}

}
