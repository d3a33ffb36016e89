/*
 * Works out what requirements are worth in stars and picks the target of a score order. PCScore
 * draws its target between what the computer has and what the best build reaches, and GetStars
 * then measures that target, so it needs CreateRequirement to have run.
 */
#include "Core/Orders/Technical/Requirements/Requirement.h"

#include "Core/Computer/ComputerExtensions.h"
#include "Core/Orders/GeneratePcByCompleteOrder.h"

namespace Wirecat::Core::Orders::Technical::Requirements {

using ComputerSystem::ComputerExtensions::GetTotalScore;

namespace {

constexpr int StarsForNewComputer = 7;
constexpr int ScoreStep = 500;
constexpr int ScorePerStarOfNewComputer = 2500, ScorePerStar = 1500;

}

int Requirement::GetStarsReward(const Draft& draft) const {
    // Divisions in GetStars may give 0 or less; the floor makes it 1, so an order for a new
    // computer gives at least 8.
    return std::max(GetStars(draft), 1) + (draft.IsForNewComputer() ? StarsForNewComputer : 0);
}

RuntimePointer PCScore::CreateRequirement(const Draft& draft) {
    // No more than can be reached.
    int highest = 0;
    for (const auto& board : draft.Catalogues.Parts->Motherboards) {
        const auto best =
            GeneratePcByCompleteOrder::BuildBest(draft.Catalogues, *board, [](const ComputerItem& part) { return part.Points; });
        if (best) highest = std::max(highest, GetTotalScore(*best, *draft.Catalogues.Parts).Points);
    }
    const int least = std::max(_possibleScore.From, GetTotalScore(*draft.Scratch, *draft.Catalogues.Parts).Points);
    // Rounding up below and down above keeps the multiple of 500 within both limits: 25,200 to
    // 31,900 becomes 51 to 63, so 25,500 to 31,500.
    const int from = (least + ScoreStep - 1) / ScoreStep, to = std::min(_possibleScore.To, highest) / ScoreStep;
    if (from > to) return nullptr;
    _score = draft.Random.Int(from, to + 1) * ScoreStep;
    return std::make_shared<Orders::Requirements::PCScoreRequirement>(_score);
}

int PCScore::GetStars(const Draft& draft) const {
    if (draft.IsForNewComputer()) return _score / ScorePerStarOfNewComputer;
    // Only the gain over the desired computer counts: from 24,000 to 30,000 is 6000 / 1500 = 4
    // stars.
    return (_score - GetTotalScore(*draft.Desired, *draft.Catalogues.Parts).Points) / ScorePerStar;
}

}
