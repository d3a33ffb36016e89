/*
 * Runs the mining rooms: computers are set into bought places, earn with the time that passes, and
 * their earnings go into the wallet. Nothing ticks here. The profit is worked out from a place's
 * start time whenever it is asked for, so collecting clears or renews that time and speeding up
 * moves it back. Prices, rates and watts come from fixed tables, looked up by the place's ID and
 * by the levels in the player's data. Changes are made inside User().Change, which some methods
 * nest to keep their steps together.
 */
#include "Core/Mining/MiningManager.h"

#include "Core/Computer/Computer.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Mining/MiningMath.h"
#include "Core/Outside.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Number.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::MiningSystem {

using QUELVOAPI::Data::ErrorBase;
using UserSystem::CurrencyTransaction;
using UserSystem::CurrencyType;
namespace MiningMath = UserSystem::Mining::MiningMath;

namespace {

const ErrorBase NotEnoughResources("not_enough");
const ErrorBase MaxLevelReached("max_level");

constexpr double CycleMinutes = MiningMath::CycleHours * 60;
// What an upgrade collects counts from this on.
constexpr int LeastCountedAmount = 10;

void Tell(const char* key) { Outside::Toast(QuelvoLocalization::Translate(key)); }

// An amount of zero or less isn't booked at all.
void Pay(UserSystem::User& user, int amount) {
    if (amount > 0) user.Wallet->Add({CurrencyType::SOFT, static_cast<float>(amount)}, true, "mining", "");
}

}

MiningManager::MiningManager(Managers::Session session, Managers::ComputerManager& computers)
    : ManagerBase(std::move(session)), _computers(computers) {
    const auto isMissing = [this](const DefaultPlaceInfo& info) { return !GetPlaceById(info.Id); };
    // Places of the table that the player's data lacks are added, and those already there keep
    // their state. When none is missing, the data isn't touched.
    if (std::ranges::none_of(DefaultPlaces(), isMissing)) return;
    User().Change([&](auto& user) {
        for (const DefaultPlaceInfo& info : DefaultPlaces()) {
            if (isMissing(info)) user.MiningData->Add(std::make_shared<UserSystem::Mining::PlaceInfo>(info.Id, info.IsBought));
        }
    });
}

const DefaultPlaceInfo* MiningManager::GetSlotDefaultPlaceInfo(const Place& place) {
    if (!place) return nullptr;
    const auto found = std::ranges::find(DefaultPlaces(), place->Id, &DefaultPlaceInfo::Id);
    return found == DefaultPlaces().end() ? nullptr : &*found;
}

bool MiningManager::IsSlotPurchasable(const Place& place) const {
    const DefaultPlaceInfo* info = GetSlotDefaultPlaceInfo(place);
    if (!info || place->IsBought) return false;
    // The entry found above points into the table itself and so serves as the end of the range:
    // for the third place the first two are checked. For the first place the range is empty, which
    // gives true.
    return std::all_of(DefaultPlaces().data(), info, [this](const DefaultPlaceInfo& earlier) {
        const Place before = GetPlaceById(earlier.Id);
        return before && before->IsBought;
    });
}

bool MiningManager::BuyPlace(const Place& place) {
    if (!place || place->IsBought) return false;
    if (!IsSlotPurchasable(place)) return Refuse(NotEnoughResources.SetDevMessage("Slot is locked. Buy previous slots first."));
    // IsSlotPurchasable has found the table entry, so the pointer isn't null here.
    const CurrencyTransaction& price = GetSlotDefaultPlaceInfo(place)->Price;
    if (!User().Wallet->HasEnough(price)) return false;
    User().Change([&](auto& user) {
        user.Wallet->Subtract(price, "mining", {.PurchaseId = place->Id, .PurchaseType = "buy_place"});
        place->IsBought = true;
    });
    return true;
}

bool MiningManager::SetPC(const Place& place, const std::shared_ptr<ComputerSystem::Computer>& computer) {
    if (!place || !place->IsFree() || !computer || !computer->CanSellOrDisassemble()) return false;
    const auto& inventory = *User().Inventory;
    // The computer may stand in a room or still be in its box. If it is in neither list, it isn't
    // the player's to place.
    const int index = inventory.Computers.IndexOf(computer), box = inventory.ComputerBoxes.IndexOf(computer);
    if (index < 0 && box < 0) return false;
    // A pointer of its own, because the argument may refer to the very list element that is
    // removed here. The place gets the computer only if the removal worked, so that it can't be in
    // both.
    User().Change([&, own = index < 0 ? inventory.ComputerBoxes[box] : inventory.Computers[index]](auto& user) {
        if (index < 0 ? user.Inventory->ComputerBoxes.Remove(own) : _computers.Remove(own)) place->Mining.SetComputer(own, std::nullopt);
    });
    return true;
}

// The result says only whether the computer was set. If the power doesn't suffice, it stands idle
// in its place and the result is still true.
bool MiningManager::PutToWork(const Place& place, const std::shared_ptr<ComputerSystem::Computer>& computer) {
    bool isThere = false;
    User().Change([&](auto&) {
        isThere = SetPC(place, computer);
        if (isThere) StartMining(place);
    });
    return isThere;
}

bool MiningManager::RemovePC(const Place& place) {
    if (!place || !place->Mining.Computer()) return false;
    if (!_computers.HasFreePlaces()) {
        Tell("BUILDING_ERROR/room_no_free_pc_space");
        return false;
    }
    // The computer is remembered first, since the place forgets it below. Paying must come before
    // that too, as the profit depends on the computer and its start time. Unlike Collect, this
    // neither counts as a collect nor raises OnMiningCollected.
    User().Change([&, computer = place->Mining.Computer()](auto& user) {
        Pay(user, GetCurrentProfit(place));
        place->Mining.SetComputer(nullptr, std::nullopt);
        _computers.AddPC(computer);
    });
    return true;
}

bool MiningManager::StartMining(const Place& place) {
    if (!place || !place->Mining.Computer() || place->Mining.IsWorking()) return false;
    // Only working computers draw power. With 800 watts in use and a capacity of 1000, one that
    // needs 200 may still start, while one that needs 300 is refused. A room level that isn't in
    // the table has no capacity.
    const WattUnit need = GetPowerInUse() + ComputerSystem::ComputerExtensions::GetPowerConsumption(*place->Mining.Computer());
    const RoomUpgradeInfo* room = GetRoomInfo();
    const WattUnit capacity = room ? room->Wattage : WattUnit();
    if (need > capacity) {
        Refuse(NotEnoughResources.SetDevMessage("Not enough power to start mining").AddArgs({Readable(need), Readable(capacity)}));
        Tell("MINING/not_enough_power");
        return false;
    }
    User().Change([&](auto&) { place->Mining.SetStartTime(TimeNow()); });
    return true;
}

MiningManager::Cycle MiningManager::GetMiningInfo(const Place& place) const {
    const UpgradeInfo* level = GetUpgradeInfo(place);
    Cycle cycle{.Total = TimeSpan::FromHours(MiningMath::CycleHours) - (level ? level->DegreaseTime : TimeSpan())};
    if (!place || !place->Mining.IsWorking()) return cycle;
    // Capped at the full cycle, so a computer left alone longer than that earns nothing more.
    cycle.Passed = std::min(TimeNow() - *place->Mining.StartTime(), cycle.Total).RoundedToMilliseconds();
    cycle.Left = cycle.Total - cycle.Passed;
    return cycle;
}

float MiningManager::GetPlaceMiningProfit(const Place& place) const {
    const UpgradeInfo* level = GetUpgradeInfo(place);
    // A level is found only for a place that isn't null, so the place can be used from here on.
    if (!level || !place->Mining.Computer()) return 0;
    const int score = ComputerSystem::ComputerExtensions::GetTotalScore(*place->Mining.Computer()).Points;
    // The profit per minute of an undiminished cycle. A score of 5000 with a coefficient of 2
    // makes 10 for the whole cycle, spread over CycleMinutes.
    return static_cast<float>(static_cast<float>(score) / 1000 * level->Coeficient / CycleMinutes);
}

int MiningManager::GetMaxProfit(const Place& place) const {
    return static_cast<int>(Number::RoundToEven(CycleMinutes * GetPlaceMiningProfit(place)));
}

int MiningManager::GetCurrentProfit(const Place& place) const {
    if (!place || !place->Mining.IsWorking()) return 0;
    const Cycle cycle = GetMiningInfo(place);
    // The share is taken of the place's own cycle, which its level may have shortened, so a higher
    // level reaches the full sum sooner. Half of a cycle worth 10 gives 5. A start time that lies
    // in the future gives 0 rather than a negative sum.
    const double part = cycle.Total > TimeSpan() ? std::clamp(cycle.Passed / cycle.Total, 0.0, 1.0) : 1;
    return static_cast<int>(Number::RoundToEven(CycleMinutes * GetPlaceMiningProfit(place) * part));
}

// Leaves the place stopped; whoever wants it to go on must call StartMining afterwards. The amount
// has to be worked out first, because without a start time it is 0.
bool MiningManager::Collect(const Place& place, bool isFromUpgrade) {
    const int amount = GetCurrentProfit(place);
    if (amount <= 0) return false;
    User().Change([&](auto& user) {
        place->Mining.SetStartTime(std::nullopt);
        Pay(user, amount);
        // An upgrade that brings in 7 pays them out but doesn't raise the count; from 10 on it
        // does.
        if (!isFromUpgrade || amount >= LeastCountedAmount) user.MiningData->Stats.AddMiningCollects(1);
    });
    OnMiningCollected(amount);
    return true;
}

bool MiningManager::CollectAndGoOn(const Place& place) {
    bool isCollected = false;
    User().Change([&](auto&) {
        isCollected = Collect(place);
        if (isCollected) StartMining(place);
    });
    return isCollected;
}

bool MiningManager::CollectAll() {
    // Summed up before the start times are renewed, since the profits are gone after that.
    const int sum = GetCollectable();
    if (sum < 1) return false;
    User().Change([&](auto& user) {
        for (const Place& place : user.MiningData->Places) {
            // Places whose profit still rounds to 0 keep their start time, so the minutes they
            // have gathered aren't lost. The others go on without a new check of the power, as
            // they were drawing it already.
            if (GetCurrentProfit(place) > 0) place->Mining.SetStartTime(TimeNow());
        }
        Pay(user, sum);
        user.MiningData->Stats.AddMiningCollects(1);
    });
    OnMiningCollected(sum);
    return true;
}

bool MiningManager::SpeedUpMining(const Place& place, TimeSpan speedUpTime) {
    if (GetMiningInfo(place).Left <= TimeSpan()) return false;
    // An earlier start works like time that has passed. Whatever goes beyond the end of the cycle
    // is cut off in GetMiningInfo.
    User().Change([&](auto&) { place->Mining.SetStartTime(*place->Mining.StartTime() - speedUpTime); });
    return true;
}

bool MiningManager::HasFreePlace() const {
    return std::ranges::any_of(Data().Places, [](const Place& place) { return place && place->IsFree(); });
}

int MiningManager::GetCollectable() const {
    int sum = 0;
    for (const Place& place : Data().Places) sum += GetCurrentProfit(place);
    return sum;
}

bool MiningManager::IsAllComputersFinishMining() const {
    const auto isMining = [](const Place& place) { return place && place->Mining.IsWorking(); };
    // Idle places don't matter, but at least one must be working: otherwise rooms without any
    // mining would count as finished.
    return std::ranges::any_of(Data().Places, isMining) && std::ranges::all_of(Data().Places, [&](const Place& place) {
               return !isMining(place) || GetMiningInfo(place).Left <= TimeSpan();
           });
}

const UpgradeInfo* MiningManager::GetUpgradeInfo(const Place& place) {
    const DefaultPlaceInfo* info = GetSlotDefaultPlaceInfo(place);
    return info ? info->GetUpgradeInfo(place->Upgrade.Level()) : nullptr;
}

const UpgradeInfo* MiningManager::GetNextUpgradeInfo(const Place& place) {
    const DefaultPlaceInfo* info = GetSlotDefaultPlaceInfo(place);
    return info ? info->GetUpgradeInfo(place->Upgrade.Level() + 1) : nullptr;
}

// Compares with the first level, not with the present one: a coefficient of 2.5 against 2 at the
// start gives 25. The place must be in the table.
double MiningManager::GetProfitIncreasePercent(const Place& place, const UpgradeInfo& info) {
    const float plain = GetSlotDefaultPlaceInfo(place)->Upgrades.front().Coeficient;
    return Number::RoundToEven((info.Coeficient / plain - 1) * 100);
}

bool MiningManager::Upgrade(const Place& place) {
    if (!GetUpgradeInfo(place)) return false;
    const UpgradeInfo* next = GetNextUpgradeInfo(place);
    if (!next) return Refuse(MaxLevelReached.SetDevMessage("Slot: " + place->Id + " is already at max level"));
    if (!next->Price.CanAfford(User())) return Refuse(NotEnoughResources);
    bool isPaid = false;
    User().Change([&](auto& user) {
        isPaid = next->Price.WithdrawAll(user, "mining_upgrade", {.PurchaseId = "mining_upgrade", .PurchaseType = place->Id});
        // Whether the price was really withdrawn decides, not the check before it; without payment
        // the level and the mining stay as they are.
        if (!isPaid) return;
        // The time until now counts at the old level's rate.
        Collect(place, true);
        place->Upgrade.SetLevel(next->Level);
        // Starts again what Collect has stopped, and also a computer that stood idle. If there was
        // nothing to collect yet, the mining still runs and keeps its start time.
        StartMining(place);
    });
    return isPaid;
}

const RoomUpgradeInfo* MiningManager::GetRoomInfo(int level) {
    const auto found = std::ranges::find(RoomUpgrades(), level, &RoomUpgradeInfo::Level);
    return found == RoomUpgrades().end() ? nullptr : &*found;
}

MiningManager::WattUnit MiningManager::GetPowerInUse() const {
    WattUnit sum;
    for (const Place& place : Data().Places) {
        if (place && place->Mining.IsWorking()) sum += ComputerSystem::ComputerExtensions::GetPowerConsumption(*place->Mining.Computer());
    }
    return sum;
}

bool MiningManager::TryUpgradeRoom() {
    const RoomUpgradeInfo* next = GetNextRoomInfo();
    if (!next) return Refuse("Max level");
    if (!next->Cost.CanAfford(User())) return Refuse("Not enough resources");
    bool isPaid = false;
    User().Change([&](auto& user) {
        isPaid = next->Cost.WithdrawAll(
            user, "mining_room_upgrade",
            {.PurchaseId = "mining_room_level_" + std::to_string(next->Level), .PurchaseType = "mining_room_upgrade"});
        if (!isPaid) return;
        user.MiningData->SetLevel(next->Level);
        // The new level must be set before this, as it may bring the power that idle computers
        // lacked. They are tried in the order of the places, each start leaving less for the next;
        // one that needs too much is passed over.
        for (const Place& place : user.MiningData->Places) StartMining(place);
    });
    if (isPaid) OnRoomUpgrade();
    return isPaid;
}

}
