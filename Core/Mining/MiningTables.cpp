#include "Core/Mining/MiningTables.h"

#include "Core/Costs/CostKinds.h"
#include "Core/Mining/MiningMath.h"

namespace Wirecat::Core::MiningSystem {

namespace {

using Databases::ComputerItems::ItemsDetails::operator""_W;
using UserSystem::CurrencyTransaction;
using UserSystem::CurrencyType;
namespace MiningMath = UserSystem::Mining::MiningMath;

CostSystem::CostsContainer Coins(float amount) {
    return CostSystem::CostsContainer({std::make_shared<CostSystem::CurrencyCost>(CurrencyTransaction(CurrencyType::SOFT, amount))});
}

// A place pays for itself within three evenings with the computer that a player has by then, the last one within three weeks. That
// includes the power that it needs.
constexpr float PlacePrices[] = {0, 100, 190, 340, 400, 600, 750, 850, 1500, 2300, 3300, 4600, 5600, 6300};

std::vector<UpgradeInfo> Rigs() {
    constexpr float Plain = MiningMath::CoinsPerThousandPoints;
    return {
        {1, Plain, {}, {}},
        {2, Plain * 1.2f, TimeSpan::FromMinutes(30), Coins(500)},
        {3, Plain * 1.3f, TimeSpan::FromMinutes(60), Coins(1000)},
        {4, Plain * 1.4f, TimeSpan::FromMinutes(120), Coins(2000)},
        {5, Plain * 1.5f, TimeSpan::FromMinutes(180), Coins(4000)},
    };
}

}

const std::vector<DefaultPlaceInfo>& DefaultPlaces() {
    static const std::vector<DefaultPlaceInfo> places = [] {
        std::vector<DefaultPlaceInfo> all;
        for (const float price : PlacePrices) {
            const std::string id = "Slot_" + std::to_string(all.size() + 1);
            all.push_back({id, price == 0, CurrencyTransaction(CurrencyType::SOFT, price), Rigs()});
        }
        return all;
    }();
    return places;
}

// They lead from one computer to fourteen of the best.
const std::vector<RoomUpgradeInfo>& RoomUpgrades() {
    static const std::vector<RoomUpgradeInfo> levels{
        {1, 250_W, {}}, {2, 800_W, Coins(200)}, {3, 2200_W, Coins(500)}, {4, 5000_W, Coins(3200)}, {5, 12000_W, Coins(6500)},
    };
    return levels;
}

}
