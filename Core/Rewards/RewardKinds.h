/*
 * Declares the rewards that come down to an amount, a name or a flag. Members gives the names
 * under which their fields are read and written. Those with a whole count get their adding up and
 * their quantity text from CountedReward; money brings its own, since its amount is a float inside
 * a transaction. None of them has a GetKey of its own, so the picture's name from GetSpriteInfo
 * also decides what Reward::Merge puts together. None reports any space either, so Reward::Fit
 * counts them as taking no room.
 */
#pragma once

#include "Core/FlowGame/FlowGameData.h"
#include "Core/Rewards/Reward.h"
#include "Core/Wallet/CurrencyTransaction.h"

// All that the player can be given, but for the things that ItemRewards.h has.
namespace Wirecat::Core::RewardsSystem {

// Money of the game.
class CurrencyReward : public Reward {
public:
    // Without a transaction the currency has no name. Such a reward can be made and filled later,
    // but it doesn't pass Check.
    explicit CurrencyReward(UserSystem::CurrencyTransaction transaction = {}) : CurrencyTransaction(std::move(transaction)) {}

    // Has the same name as its type, which is why the type is written with its namespace within
    // this class.
    UserSystem::CurrencyTransaction CurrencyTransaction;

    // Any amount from the least to the most that divides by five.
    void SetRandomCurrencyReward(const std::string& currencyType, float minValue, float maxValue);
    // What is given with a multiplier.
    float GetAmount(float multiplier) const;

    // The currency's name is the merge key too: amounts of one currency add up, those of different
    // ones stay apart.
    SpriteInfo GetSpriteInfo() const override { return {"currency", CurrencyTransaction.CurrencyName}; }
    std::string GetDescription() const override;
    // Shows the amount before any multiplier; GetAmount tells what one would make of it.
    std::string GetQuantity(const std::string& formatString) const override;

    static void Members(auto& type) { type.Field("transaction", &CurrencyReward::CurrencyTransaction); }

protected:
    void AddFromSameType(const Reward& other) override;
    void Check() const override;
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

// Energy of the flow game.
class EnergyReward : public CountedReward {
public:
    explicit EnergyReward(int value = 0) : CountedReward(value) {}

    // A fixed name, so all energy rewards of a list merge into one.
    SpriteInfo GetSpriteInfo() const override { return {"energy", "energy"}; }
    std::string GetDescription() const override { return "GLOBAL_UI/energy_reward"; }

    // The inherited Count is called `value` in the data. Each counted kind picks its own name for
    // it, and changing one would leave data already written unreadable under the new name.
    static void Members(auto& type) { type.Field("value", &EnergyReward::Count); }

protected:
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

// Some of each bonus of the flow game.
class AllFlowGameBonuses : public CountedReward {
public:
    explicit AllFlowGameBonuses(int count = 0) : CountedReward(count) {}

    SpriteInfo GetSpriteInfo() const override { return {"flow_game_bonuses", "AllBonuses"}; }
    std::string GetDescription() const override { return "FLOW_GAME/bonuses_reward"; }

    static void Members(auto& type) { type.Field("count", &AllFlowGameBonuses::Count); }

protected:
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

// Some of a single bonus. The type's name is the picture and so the merge key, which keeps
// different bonuses apart while equal ones add up.
class FlowGameBonus : public CountedReward {
public:
    // The base class comes first, so Count is set before BonusType whatever the order of the
    // arguments.
    explicit FlowGameBonus(FlowGame::BonusType type = {}, int count = 0) : CountedReward(count), BonusType(type) {}

    FlowGame::BonusType BonusType;

    SpriteInfo GetSpriteInfo() const override { return {"flow_game_bonuses", NameOf(BonusType)}; }
    // The text's key is made from the type's name: PathHint leads to
    // `FLOW_GAME/bonus_PathHint_reward`. A type that is renamed or added needs a text to match.
    std::string GetDescription() const override { return "FLOW_GAME/bonus_" + NameOf(BonusType) + "_reward"; }

    static void Members(auto& type) { type.Field("type", &FlowGameBonus::BonusType).Field("count", &FlowGameBonus::Count); }

protected:
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

// Keys to the flow game's hints.
class FlowGameHintPuzzle : public CountedReward {
public:
    explicit FlowGameHintPuzzle(int count = 0) : CountedReward(count) {}

    SpriteInfo GetSpriteInfo() const override { return {"flow_game_puzzles", "bonus_puzzle"}; }
    // Borrows the text of the path hint bonus by way of a temporary reward, so a change to the
    // keys in FlowGameBonus reaches this class too. Only the text is shared; picture and Give
    // differ.
    std::string GetDescription() const override { return FlowGameBonus(FlowGame::BonusType::PathHint).GetDescription(); }

    // The capital letter belongs to the name in the data, unlike `count` in the other bonuses.
    static void Members(auto& type) { type.Field("Count", &FlowGameHintPuzzle::Count); }

protected:
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

// A floppy disk of the story, by its ID.
class FloppyReward : public Reward {
public:
    explicit FloppyReward(std::string id = {}) : Id(std::move(id)) {}

    std::string Id;

    // Two rewards with the same ID merge into one. There is no count to add up, as AddFromSameType
    // does nothing here.
    SpriteInfo GetSpriteInfo() const override { return {"floppies", Id}; }
    std::string GetDescription() const override { return "GLOBAL_UI/floppy_reward"; }

    static void Members(auto& type) { type.Field("id", &FloppyReward::Id); }

protected:
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

// Turns the adverts off for the player. It has neither amount nor name, so its class says
// everything and several in a list merge into one.
class RemoveAdsReward : public Reward {
public:
    SpriteInfo GetSpriteInfo() const override { return {"remove_ads", "remove_ads"}; }
    std::string GetDescription() const override { return "GLOBAL_UI/remove_ads_reward"; }

    static void Members(auto&) {}

protected:
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

// Experience towards the player's level.
class ReputationReward : public CountedReward {
public:
    explicit ReputationReward(int rep = 0) : CountedReward(rep) {}

    SpriteInfo GetSpriteInfo() const override { return {"reputation", "Reputation"}; }
    std::string GetDescription() const override { return "GLOBAL_UI/reputation"; }

    // Saved as `rep`, though the field is the Count that Merge adds up.
    static void Members(auto& type) { type.Field("rep", &ReputationReward::Count); }

protected:
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

// Opens a part of the game, by the name under which it is locked.
class SystemUnlockReward : public Reward {
public:
    explicit SystemUnlockReward(std::string system = {}) : System(std::move(system)) {}

    // Handed on as it is when given. There is no Check here, so Reward::DropUnknown keeps the
    // reward whatever name it has.
    std::string System;

    // With the system's name as the key, unlocking the same one twice in a list becomes a single
    // reward.
    SpriteInfo GetSpriteInfo() const override { return {"unlock_reward", System}; }
    std::string GetDescription() const override { return "GLOBAL_UI/unlock_reward"; }

    static void Members(auto& type) { type.Field("sys", &SystemUnlockReward::System); }

protected:
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

}
