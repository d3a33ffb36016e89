/*
 * Ties the season in force to the player's record, turning stars into experience and completed
 * steps into rewards. The constructor picks the season by world time, pays what is left of the
 * former one and moves the record on; after that the season of this manager is fixed. Questions
 * about an element go through FindStepOf and IsReached, then to the bought row, and Collect and
 * TryBuyAdvanced build on the answers.
 */
#include "Core/Season/TechPassManager.h"

#include "Core/Season/TechPassData.h"
#include "Core/Wallet/Wallet.h"

namespace Wirecat::TechPass {

using Core::RewardsSystem::Reward;
using Core::UserSystem::CurrencyType;

namespace {

constexpr const char* RewardSource = "tech_pass";
constexpr const char* PriceSource = "tech_pass_advanced";

}

TechPassManager::TechPassManager(Core::Managers::Session session, std::vector<Pass> passes, bool isNewest)
    : ManagerBase(std::move(session)), _passes(std::move(passes)) {
    const Pass* current = FindAt(WorldTime());
    _idAtStart = current ? current->Id : "";
    auto& data = *User().TechPassData;
    const bool isAnother = data.Id() != _idAtStart;
    // An older list that lacks the recorded season can't say what its rewards were, so the record
    // is left alone. _currentTechPass stays null and stars are not listened to, but _idAtStart is
    // already set, so IsOver still works.
    if (isAnother && !isNewest && !data.Id().empty() && !FindById(data.Id())) return;

    // A copy of its own, so whoever holds the shared pointer can keep it after this manager is
    // gone.
    if (current) _currentTechPass = std::make_shared<const Pass>(*current);
    const std::vector<int> points = current ? current->StepPoints() : std::vector<int>();
    if (isAnother)
        User().Change([&](auto& user) {
            // Must come before SetTechPass, which replaces the ID, the level and the bought row
            // that the payment is worked out from.
            PayWhatIsLeft();
            user.TechPassData->SetTechPass(_idAtStart, points);
        });
    else
        data.SetTechPass(_idAtStart, points);
    // Listening begins after the payment, so stars among those rewards don't count as experience
    // in the new season.
    User().Wallet->Get(NameOf(CurrencyType::STAR)).OnValueChanged.Add(this, &TechPassManager::OnStarsChanged);
}

const Pass* TechPassManager::FindAt(const DateTime& time) const {
    // The end is excluded, so a season can begin at the very moment at which another ends. If two
    // overlap, the first in the list wins.
    const auto found = std::ranges::find_if(_passes, [&](const Pass& pass) { return pass.StartDate() <= time && time < pass.EndDate(); });
    return found == _passes.end() || found->Steps.empty() ? nullptr : &*found;
}

std::string TechPassManager::FindIdAt(const DateTime& time) const {
    const Pass* pass = FindAt(time);
    return pass ? pass->Id : "";
}

const Pass* TechPassManager::FindById(const std::string& id) const {
    const auto found = std::ranges::find(_passes, id, &Pass::Id);
    return found == _passes.end() ? nullptr : &*found;
}

void TechPassManager::OnStarsChanged(float before, float now) {
    // Only a rise counts, so spending stars takes no experience away. From 10 to 25 gives 15; a
    // fraction is dropped.
    if (_currentTechPass && now > before) User().TechPassData->LevelData.AddExperience(static_cast<int>(now - before), "star", true);
}

TimeSpan TechPassManager::TimeLeft() const { return _currentTechPass ? _currentTechPass->EndDate() - WorldTime() : TimeSpan::Zero; }

bool TechPassManager::IsAdvancedPassActive() const { return User().TechPassData->AdvancedBought; }

std::optional<std::size_t> TechPassManager::FindStepOf(const StepElement& element) const {
    if (!_currentTechPass) return std::nullopt;
    const auto& steps = _currentTechPass->Steps;
    const auto found =
        std::ranges::find_if(steps, [&](const PassStep& step) { return step.Free.Id == element.Id || step.Advanced.Id == element.Id; });
    if (found != steps.end()) return static_cast<std::size_t>(found - steps.begin());
    Refuse(TechPassError::NotFound);
    return std::nullopt;
}

// The level is the number of completed steps, and steps count from 0: at level 2, steps 0 and 1
// are reached and step 2 is not. cmp_greater compares the signed level with the unsigned step
// without converting either.
bool TechPassManager::IsReached(std::size_t step) const { return std::cmp_greater(User().TechPassData->LevelData.Level(), step); }

bool TechPassManager::IsStepCompleted(const PassStep& step) const {
    const auto place = FindStepOf(step.Free);
    return place && IsReached(*place);
}

bool TechPassManager::IsElementLocked(const StepElement& element) const {
    const auto step = FindStepOf(element);
    // An unknown element is not called locked; Collect turns it away with its next check.
    if (!step) return false;
    return !IsReached(*step) || (element.Id == _currentTechPass->Steps[*step].Advanced.Id && !IsAdvancedPassActive());
}

bool TechPassManager::IsElementCompleted(const StepElement& element) const {
    const auto step = FindStepOf(element);
    if (!step || !IsReached(*step)) return false;
    return element.Id == _currentTechPass->Steps[*step].Free.Id || IsAdvancedPassActive();
}

bool TechPassManager::IsElementCollected(const StepElement& element) const { return User().TechPassData->HasCollectedElement(element.Id); }

std::vector<StepElement> TechPassManager::GetUncollected(const Pass& pass) const {
    std::vector<StepElement> left;
    const auto add = [&](const StepElement& element) {
        if (element.Reward && !IsElementCollected(element)) left.push_back(element);
    };
    // Steps are completed in order, so the first one that isn't reached ends the search. The size
    // is checked too, as the level comes from the record and not from this pass.
    for (std::size_t step = 0; step < pass.Steps.size() && IsReached(step); step++) {
        add(pass.Steps[step].Free);
        if (IsAdvancedPassActive()) add(pass.Steps[step].Advanced);
    }
    return left;
}

bool TechPassManager::HasUncollectedRewards() const { return _currentTechPass && !GetUncollected(*_currentTechPass).empty(); }

void TechPassManager::PayWhatIsLeft() {
    const Pass* former = FindById(User().TechPassData->Id());
    if (!former) return;
    // GetUncollected returns a list of its own, so marking elements while going through it is
    // harmless. The marks are put away with the season, so a player who comes back to it isn't
    // paid twice.
    for (const StepElement& element : GetUncollected(*former)) {
        Reward::Apply({element.Reward}, User(), {.Source = RewardSource});
        User().TechPassData->AddCollectedElement(element.Id);
    }
}

bool TechPassManager::Collect(const StepElement& element) {
    if (IsElementLocked(element)) return Refuse(TechPassError::Locked);
    // For an element of the season this is the opposite of being locked, so what is refused here
    // is an element that the season doesn't have, or any element when there is no season.
    if (!IsElementCompleted(element)) return Refuse(TechPassError::NotCompleted);
    if (IsElementCollected(element)) return Refuse(TechPassError::AlreadyCollected);
    // Asked before anything changes, so a reward without room stays uncollected and can be fetched
    // later.
    if (!Reward::Fit({element.Reward}, User())) return Refuse(TechPassError::NotEnoughSpace);
    User().Change([&](auto& user) {
        Reward::Apply({element.Reward}, user, {.Source = RewardSource});
        user.TechPassData->AddCollectedElement(element.Id);
    });
    return true;
}

bool TechPassManager::TryBuyAdvanced() {
    if (!_currentTechPass || !_currentTechPass->PremiumPrice) return false;
    if (IsAdvancedPassActive()) return Refuse(TechPassError::AlreadyBought);
    const auto& price = *_currentTechPass->PremiumPrice;
    if (!price.CanWithdraw(User())) return Refuse(TechPassError::NotEnoughMoney);
    User().Change([&](auto& user) {
        if (price.Withdraw(user, PriceSource, {"advanced", "tech_pass"})) user.TechPassData->AdvancedBought = true;
    });
    // The row was not bought when the check above passed, so true means that this call bought it.
    return IsAdvancedPassActive();
}

}
