#pragma once

#include "Core/Catalogue/Units.h"
#include "Core/Costs/CostsContainer.h"
#include "Core/Wallet/CurrencyTransaction.h"
#include "engine/values/TimeSpan.h"

// What the mining rooms have to offer, and at what price.
namespace Wirecat::Core::MiningSystem {

// A level of a place: what stands under its computer.
struct UpgradeInfo {
    int Level = 1;
    // How many coins a full cycle brings for each thousand points of the computer.
    float Coeficient = 1;
    // How much shorter that makes the cycle.
    TimeSpan DegreaseTime;
    // What reaching this level costs.
    CostSystem::CostsContainer Price;

    std::string DisplayLevel() const { return Readable(Level); }
    std::string MiningRigSprite() const { return "rig-" + std::to_string(Level); }
};

struct DefaultPlaceInfo {
    std::string Id;
    // Whether the player has it from the start.
    bool IsBought = false;
    UserSystem::CurrencyTransaction Price;
    std::vector<UpgradeInfo> Upgrades;

    // Null for a level that there isn't.
    const UpgradeInfo* GetUpgradeInfo(int level) const {
        const auto found = std::ranges::find(Upgrades, level, &UpgradeInfo::Level);
        return found == Upgrades.end() ? nullptr : &*found;
    }
};

// A level of the rooms: how much power all that mine may draw together.
struct RoomUpgradeInfo {
    int Level = 1;
    Databases::ComputerItems::ItemsDetails::WattUnit Wattage;
    // What reaching this level costs.
    CostSystem::CostsContainer Cost;

    std::string DisplayLevel() const { return Readable(Level); }
    std::string ElectroBox() const { return "power-box-" + std::to_string(Level); }
    std::string Cooling() const { return "cellar-fan-" + std::to_string(Level); }
};

// They stand in the order in which they are sold. The first ones are in the cellar, the others in the one below it.
const std::vector<DefaultPlaceInfo>& DefaultPlaces();
inline constexpr int PlacesAbove = 8;

const std::vector<RoomUpgradeInfo>& RoomUpgrades();

}
