#pragma once

#include "Core/Rewards/Reward.h"
#include "Core/Tutorial/Action.h"
#include "engine/objects/Event.h"

// What the tutorial does to the player's record, and what it reports.
namespace Wirecat::Core::Tutorial {

class ApplyRewards : public Action {
public:
    RewardsSystem::Reward::List Rewards;

    void Execute() const override;

    static void Members(auto& type) { type.Field("_rewards", &ApplyRewards::Rewards); }
};

// The player has learned the game.
class MainTutorialCompleted : public Action {
public:
    static inline Event<> OnTutorialFinished;

    void Execute() const override;
};

class TutorialStart : public Action {
    void Execute() const override;
};
class TutorialFinish : public Action {
    void Execute() const override;
};
class StepAnalyticLog : public Action {
public:
    int StepIndex = 0;

    void Execute() const override;

    static void Members(auto& type) { type.Field("_stepIndex", &StepAnalyticLog::StepIndex); }
};

// Closes parts of the game, or opens them. One without a state stays as it is.
class SystemsLockState : public Action {
public:
    std::vector<std::string> Systems;
    // Whether each is closed from now on.
    std::vector<bool> States;

    void Execute() const override;

    static void Members(auto& type) { type.Field("_systems", &SystemsLockState::Systems).Field("_states", &SystemsLockState::States); }
};

class InstallGame : public Action {
public:
    std::string GameId;
    std::string PcId;

    void Execute() const override;

    static void Members(auto& type) { type.Field("gameId", &InstallGame::GameId).Field("pcID", &InstallGame::PcId); }
};

class RemovePc : public Action {
public:
    std::string PcId;

    void Execute() const override;

    static void Members(auto& type) { type.Field("pcID", &RemovePc::PcId); }
};

// Puts back the start of a computer that mines, so that it has earned something already.
class MiningSpeedUpAction : public Action {
public:
    std::string MiningPlaceId;
    // The whole time that it takes to fill its purse is 1.
    float SpeedUpPercent = 0.5f;

    void Execute() const override;

    static void Members(auto& type) {
        type.Field("_miningPlaceId", &MiningSpeedUpAction::MiningPlaceId).Field("_speedUpPercent", &MiningSpeedUpAction::SpeedUpPercent);
    }
};

}
