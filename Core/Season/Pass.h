#pragma once

#include "Core/Costs/Cost.h"
#include "Core/Rewards/Reward.h"
#include "engine/values/Guid.h"
#include "foundation/time/SerializableDateTime.h"

// The season pass: a row of steps that the player climbs by earning stars. This is the published content; how far the player is stands
// in their record (TechPassData), which knows seasons and rewards by their IDs alone. So these must stay as they are for as long as a
// season lasts.
namespace Wirecat::TechPass {

// A reward of a step.
struct StepElement {
    // Unique over all seasons.
    std::string Id = Engine::Guid::New().Dashed();
    std::shared_ptr<Core::RewardsSystem::Reward> Reward;

    static void Members(auto& type) { type.Field("id", &StepElement::Id).Field("reward", &StepElement::Reward); }
};

struct PassStep {
    // For everybody, and for those who have bought the second row.
    StepElement Free, Advanced;
    // The stars that lead here from the step before.
    int Points = 100;

    static void Members(auto& type) {
        type.Field("free", &PassStep::Free).Field("advanced", &PassStep::Advanced).Field("points", &PassStep::Points);
    }
};

// A season.
struct Pass {
    std::string Id = Engine::Guid::New().Dashed();
    // The price of the second row, which isn't for sale when there is none.
    std::shared_ptr<Core::CostSystem::Cost> PremiumPrice;
    std::vector<PassStep> Steps;

    // Its first moment, and the first after it, in UTC. These throw an ArgumentException when the file doesn't say them.
    DateTime StartDate() const { return _startDate.ToDateTime(); }
    DateTime EndDate() const { return _endDate.ToDateTime(); }
    void SetDates(const DateTime& start, const DateTime& end);

    std::vector<int> StepPoints() const;

    // From a list of seasons; throws when it is none, or gives what doesn't exist. A price that can't be paid at once is refused: the
    // player would pay, and the season wouldn't hear of it.
    static std::vector<Pass> ReadList(std::string_view json);

    static void Members(auto& type) {
        type.Field("id", &Pass::Id)
            .Field("premiumPrice", &Pass::PremiumPrice)
            .Field("startDate", &Pass::_startDate)
            .Field("endDate", &Pass::_endDate)
            .Field("steps", &Pass::Steps);
    }

private:
    SerializableDateTime _startDate, _endDate;
};

}
