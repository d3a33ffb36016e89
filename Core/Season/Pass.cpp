/*
 * Reads the list of seasons, checks it, and gives the points of the steps in their order, by which
 * TechPassData measures progress.
 */
#include "Core/Season/Pass.h"

#include "Core/Costs/CostKinds.h"
#include "engine/data/Json.h"
#include "engine/values/Log.h"

namespace Wirecat::TechPass {

void Pass::SetDates(const DateTime& start, const DateTime& end) {
    _startDate = SerializableDateTime::FromDateTime(start);
    _endDate = SerializableDateTime::FromDateTime(end);
}

std::vector<int> Pass::StepPoints() const {
    std::vector<int> points;
    for (const PassStep& step : Steps) points.push_back(step.Points);
    return points;
}

std::vector<Pass> Pass::ReadList(std::string_view json) {
    std::vector<Pass> passes;
    FromJson(json, passes, ThrowJsonError);
    for (Pass& pass : passes) {
        for (const PassStep& step : pass.Steps) Core::RewardsSystem::Reward::Check({step.Free.Reward, step.Advanced.Reward});
        // A season priced in real money stays in the list without its price, so its free row still
        // works and TryBuyAdvanced returns false. A missing price passes the cast as null and is
        // left alone.
        if (!std::dynamic_pointer_cast<Core::CostSystem::RealPayment>(pass.PremiumPrice)) continue;
        Log::Error("TechPass: the season `" + pass.Id + "` can't be sold for real money");
        pass.PremiumPrice = nullptr;
    }
    return passes;
}

}
