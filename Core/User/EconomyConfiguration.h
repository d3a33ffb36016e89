#pragma once

#include "foundation/Names.h"

namespace Wirecat::Core {

// Numbers for the workshop's economy, which no rule reads: whoever tunes prices and rewards finds them in the other files of assets/data
// and in the tables beside their rules. What grows with the player is listed by their level.
struct EconomyConfiguration {
    float expPerOrder = 0;
    float timePerOrder = 0;
    float reputationDifference = 0;
    float pcQualityMultiplier = 0;
    float roomItemMultiplier = 0;
    float aiUpgradeCostMultiplier = 0;
    float skillUpgradeCost = 0;
    float ratePerOrderCost = 0;
    float rateBoost = 0;
    float offlineMiningTime = 0;
    float spinWheelWaiting = 0;
    std::map<int, float> waitingTimeBetweenOrders;
    std::map<int, float> softCurrencyPerOrder;
    float reputationX = 0;
    float reputationY = 0;
    float levelX = 0;
    float levelY = 0;

    static void Members(auto& type) {
        using Economy = EconomyConfiguration;
        type.Field("expPerOrder", &Economy::expPerOrder)
            .Field("timePerOrder", &Economy::timePerOrder)
            .Field("reputationDifference", &Economy::reputationDifference)
            .Field("pcQualityMultiplier", &Economy::pcQualityMultiplier)
            .Field("roomItemMultiplier", &Economy::roomItemMultiplier)
            .Field("aiUpgradeCostMultiplier", &Economy::aiUpgradeCostMultiplier)
            .Field("skillUpgradeCost", &Economy::skillUpgradeCost)
            .Field("ratePerOrderCost", &Economy::ratePerOrderCost)
            .Field("rateBoost", &Economy::rateBoost)
            .Field("offlineMiningTime", &Economy::offlineMiningTime)
            .Field("spinWheelWaiting", &Economy::spinWheelWaiting)
            .Field("waitingTimeBetweenOrders", &Economy::waitingTimeBetweenOrders)
            .Field("softCurrencyPerOrder", &Economy::softCurrencyPerOrder)
            .Field("reputationX", &Economy::reputationX)
            .Field("reputationY", &Economy::reputationY)
            .Field("levelX", &Economy::levelX)
            .Field("levelY", &Economy::levelY);
    }
};

}
