#pragma once

#include "Core/Season/Pass.h"
#include "Core/Session/ManagerBase.h"
#include "Core/Session/Reasons.h"

namespace Wirecat::TechPass {

struct TechPassError : Core::Managers::Reasons {
    static constexpr const char* UnknownElement = "unknown_element";
    static constexpr const char* Locked = "locked";
    static constexpr const char* NotCompleted = "not_completed";
    static constexpr const char* AlreadyCollected = "already_collected";
    static constexpr const char* AlreadyBought = "already_bought";
    static constexpr const char* NotEnoughSpace = "not_enough_space";
};

// The rules of the season. Every star that the player earns is experience, which completes one step after the other; a completed step
// has a reward for everybody, and another one for those who have bought the second row.
//
// The season is that of the moment in which the manager is made. When IsOver, another manager has to take its place. What was earned
// in the old season and not yet collected is paid then.
class TechPassManager : public Core::Managers::ManagerBase, public Listener {
public:
    // Only the newest list knows whether a season that it lacks has ended. With an older one the player's record stays as it is, and
    // there is no season.
    TechPassManager(Core::Managers::Session session, std::vector<Pass> passes, bool isNewest = true);

    // Null between two seasons.
    const std::shared_ptr<const Pass>& CurrenTechPass() const { return _currentTechPass; }
    // Below zero once it is over.
    TimeSpan TimeLeft() const;
    bool IsOver() const { return FindIdAt(WorldTime()) != _idAtStart; }

    bool IsAdvancedPassActive() const;
    bool IsStepCompleted(const PassStep& step) const;
    bool IsElementLocked(const StepElement& element) const;
    bool IsElementCompleted(const StepElement& element) const;
    bool IsElementCollected(const StepElement& element) const;
    bool HasUncollectedRewards() const;

    // Says whether it is paid now.
    bool Collect(const StepElement& element);
    // Says whether the second row was bought now.
    bool TryBuyAdvanced();

private:
    const Pass* FindAt(const DateTime& time) const;
    std::string FindIdAt(const DateTime& time) const;
    const Pass* FindById(const std::string& id) const;
    // Its place among the steps, from 0, or nothing.
    std::optional<std::size_t> FindStepOf(const StepElement& element) const;
    bool IsReached(std::size_t step) const;
    // Rewards of completed steps that the player may collect and hasn't yet.
    std::vector<StepElement> GetUncollected(const Pass& pass) const;
    void PayWhatIsLeft();
    void OnStarsChanged(float before, float now);

    std::vector<Pass> _passes;
    std::shared_ptr<const Pass> _currentTechPass;
    std::string _idAtStart;
};

}
