/*
 * Opens and closes parts of the game for the player, from a fixed table of names, prices and
 * sprites. Both ways a name must be in the table and the record must not be in the wanted state
 * already; opening also needs enough money. Only then is the record changed, and a refusal leaves
 * it as it was.
 */
#include "Core/Locks/UnlockMechanincsManager.h"

#include "Core/Locks/Locks.h"
#include "Core/Wallet/Wallet.h"
#include "backend-data/core/StringExtensions.h"

namespace Wirecat::Core::UnLockMechanics {

namespace {

using UserSystem::CurrencyType;

// Names must be unique, since the search takes the first match.
const std::vector<LockedMechanicInfo> LockedMechanics{
    {"Mining", {CurrencyType::SOFT, 5000}, "town-mine"},          {"NewsKiosk", {CurrencyType::SOFT, 500}, "town-kiosk"},
    {"Orders", {CurrencyType::SOFT, 100}, "town-home"},           {"PlacesOfInterest", {CurrencyType::SOFT, 1000}, "town-statue"},
    {"DailyReward", {CurrencyType::SOFT, 200}, "loot-ginger"},    {"OSWorkSpace", {CurrencyType::SOFT, 300}, "town-office"},
    {"LeaderBoard", {CurrencyType::SOFT, 800}, "town-billboard"}, {"Shop", {CurrencyType::SOFT, 1500}, "town-shop"},
    {"DarkMarket", {CurrencyType::HARD, 50}, "town-glitch"},
};

}

std::string LockedMechanicInfo::TranslationKey() const {
    return "LOCKED_MECHANIC/" + QUELVOAPI::Data::StringExtensions::WordToSnakeCase(MechanicName);
}

const LockedMechanicInfo* UnlockMechanincsManager::GetMechanicInfo(std::string_view mechanicName) {
    const auto found = std::ranges::find(LockedMechanics, mechanicName, &LockedMechanicInfo::MechanicName);
    // The pointer leads into a constant table that lives as long as the program, so callers may
    // keep it.
    return found == LockedMechanics.end() ? nullptr : &*found;
}

bool UnlockMechanincsManager::UnlockMechanic(const std::string& mechanicName) {
    const LockedMechanicInfo* info = GetMechanicInfo(mechanicName);
    if (!info) return Refuse("Mechanic '" + mechanicName + "' not found.");
    // The record calls every name open at present, so a known name is refused here, before any
    // money is asked for or taken.
    if (User().UnlockedMechanicsData->IsUnlocked(mechanicName)) return Refuse("Mechanic '" + mechanicName + "' is already unlocked.");
    if (!User().Wallet->HasEnoughWithPopUp(info->UnlockCost)) return Refuse("Not enough funds to unlock mechanic '" + mechanicName + "'.");
    // Payment and opening belong to one change, so that neither is recorded without the other.
    User().Change([&](auto& user) {
        user.Wallet->Subtract(info->UnlockCost, "mechanic_unlock", {.PurchaseId = mechanicName, .PurchaseType = "mechanic_unlock"});
        user.UnlockedMechanicsData->Unlock(mechanicName);
    });
    return true;
}

// The price isn't paid back.
bool UnlockMechanincsManager::LockMechanic(const std::string& mechanicName) {
    if (!GetMechanicInfo(mechanicName)) return Refuse("Mechanic '" + mechanicName + "' not found.");
    if (!User().UnlockedMechanicsData->IsUnlocked(mechanicName)) return Refuse("Mechanic '" + mechanicName + "' is already locked.");
    User().Change([&](auto& user) { user.UnlockedMechanicsData->Lock(mechanicName); });
    return true;
}

}
