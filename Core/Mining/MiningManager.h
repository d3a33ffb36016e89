#pragma once

#include "Core/Mining/MiningData.h"
#include "Core/Mining/MiningTables.h"
#include "Core/Session/ManagerBase.h"

namespace Wirecat::Core::Managers {
class ComputerManager;
}

namespace Wirecat::Core::MiningSystem {

// The rules of mining. A computer that stands at a place of the mining rooms earns coins for some hours; then its purse is full
// and waits for the player. Only the time of the start is kept, so it earns while the game is closed too.
//
// Operations on a single place may be called within `User::Change`.
class MiningManager : public Managers::ManagerBase {
public:
    using Place = UserSystem::Mining::MiningData::Place;
    using WattUnit = Databases::ComputerItems::ItemsDetails::WattUnit;

    struct Cycle {
        TimeSpan Left;
        TimeSpan Passed;
        TimeSpan Total;
    };

    // The amount.
    Event<int> OnMiningCollected;
    Event<> OnRoomUpgrade;

    // Adds the places that the player's record hasn't got yet.
    MiningManager(Managers::Session session, Managers::ComputerManager& computers);

    const UserSystem::Mining::MiningData& Data() const { return *User().MiningData; }
    Place GetPlaceById(std::string_view id) const { return Data()[id]; }
    // Null for a place that is no longer sold.
    static const DefaultPlaceInfo* GetSlotDefaultPlaceInfo(const Place& place);

    // Places are sold one after the other.
    bool IsSlotPurchasable(const Place& place) const;
    bool BuyPlace(const Place& place);
    // Whether one of the player's places still waits for a computer.
    bool HasFreePlace() const;

    // Takes one of the player's own computers out of its room. It doesn't mine yet.
    bool SetPC(const Place& place, const std::shared_ptr<ComputerSystem::Computer>& computer);
    // The same, and it starts at once if there is power.
    bool PutToWork(const Place& place, const std::shared_ptr<ComputerSystem::Computer>& computer);
    // Pays what it has earned and puts it back into a room; the player is told when there is no place for it.
    bool RemovePC(const Place& place);
    // Tells the player when there isn't enough power.
    bool StartMining(const Place& place);

    // All zero but for the total while nothing mines there.
    Cycle GetMiningInfo(const Place& place) const;
    float GetPlaceMiningProfit(const Place& place) const;
    int GetMaxProfit(const Place& place) const;
    int GetCurrentProfit(const Place& place) const;

    // Pays what the place has earned and stops it. Collecting a few coins for an upgrade doesn't count in the statistics.
    bool Collect(const Place& place, bool isFromUpgrade = false);
    // Collects from all places, which go on from now.
    bool CollectAll();
    // Pays what the place has earned, and it goes on from now if there is power.
    bool CollectAndGoOn(const Place& place);
    bool SpeedUpMining(const Place& place, TimeSpan speedUpTime);
    // What CollectAll would bring.
    int GetCollectable() const;
    bool CanCollectAnySlot() const { return GetCollectable() > 0; }
    bool IsAllComputersFinishMining() const;

    // What stands under the computers. Null at a place that is no longer sold, and beyond the last level.
    static const UpgradeInfo* GetUpgradeInfo(const Place& place);
    static const UpgradeInfo* GetNextUpgradeInfo(const Place& place);
    // How much more than the first level it brings, in per cent.
    static double GetProfitIncreasePercent(const Place& place, const UpgradeInfo& info);
    // Collects, and goes on with the new level.
    bool Upgrade(const Place& place);

    // Null beyond the last level.
    const RoomUpgradeInfo* GetRoomInfo() const { return GetRoomInfo(Data().Level()); }
    const RoomUpgradeInfo* GetNextRoomInfo() const { return GetRoomInfo(Data().Level() + 1); }
    // What those draw that mine now.
    WattUnit GetPowerInUse() const;
    // Starts those that had to wait for power.
    bool TryUpgradeRoom();

private:
    static const RoomUpgradeInfo* GetRoomInfo(int level);

    Managers::ComputerManager& _computers;
};

}
