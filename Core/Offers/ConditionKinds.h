#pragma once

#include "Core/FlowGame/FlowGameData.h"
#include "Core/Offers/Condition.h"
#include "Core/Wallet/CurrencyTransaction.h"
#include "engine/time/Routine.h"
#include "foundation/helpers/ComparisonOperatorSelector.h"
#include "foundation/services/SceneService.h"

// All that offers can wait for. The members are what their definitions say of each.
namespace Wirecat::Core::Offers::Conditions {

using Comparisons::ComparisonOperatorSelector;

// What the player has of a currency.
class CurrencyCondition : public Condition {
public:
    double Target() const override { return _currency.Amount; }

    static void Members(auto& type) {
        Condition::Members(type);
        type.Field("currency", &CurrencyCondition::_currency).Field("op", &CurrencyCondition::_op);
    }

protected:
    void OnSubscribe() override;

private:
    UserSystem::CurrencyTransaction _currency;
    ComparisonOperatorSelector _op;
};

// A number of seconds of play has passed since it was subscribed.
class DelayCondition : public Condition {
public:
    double Target() const override { return _seconds; }

    static void Members(auto& type) {
        Condition::Members(type);
        type.Field("d", &DelayCondition::_seconds);
    }

protected:
    void OnSubscribe() override { Wait(_seconds).Start(Attached()); }

private:
    Routine Wait(int seconds);

    int _seconds = 0;
};

// A number of the player's, compared with another.
class ValueCondition : public Condition {
public:
    double Target() const override { return _value; }

    static void Members(auto& type) {
        Condition::Members(type);
        type.Field("value", &ValueCondition::_value).Field("op", &ValueCondition::_op);
    }

protected:
    void Compare(int number) { SetCompleted(_op.Evaluate(number, _value)); }

private:
    int _value = 0;
    ComparisonOperatorSelector _op;
};

// The energy of the flow game, from its next change on.
class EnergyCondition : public ValueCondition {
public:
    static void Members(auto& type) { ValueCondition::Members(type); }

protected:
    void OnSubscribe() override;
};

// How often the player has collected what was mined.
class MiningCollectsCondition : public ValueCondition {
public:
    static void Members(auto& type) { ValueCondition::Members(type); }

protected:
    void OnSubscribe() override;
};

// How often the player has come to play.
class SessionsCondition : public ValueCondition {
public:
    static void Members(auto& type) { ValueCondition::Members(type); }

protected:
    void OnSubscribe() override;
};

// The last level of the flow game was won, or lost, with as many bonuses as the rules say.
class FlowGameEndCondition : public Condition {
public:
    // A rule about a bonus that wasn't used at all never holds.
    struct BonusUseInfo {
        FlowGame::BonusType BonusType{};
        int UsedCount = 0;
        ComparisonOperatorSelector Op;

        bool IsUsed(const std::map<FlowGame::BonusType, int>& usedBonuses) const;

        static void Members(auto& type) {
            type.Field("bt", &BonusUseInfo::BonusType).Field("uc", &BonusUseInfo::UsedCount).Field("op", &BonusUseInfo::Op);
        }
    };

    double Target() const override { return 0; }

    static void Members(auto& type) {
        Condition::Members(type);
        type.Field("gw", &FlowGameEndCondition::_isWin).Field("usedB", &FlowGameEndCondition::_usedBonuses);
    }

protected:
    void OnSubscribe() override;

private:
    bool _isWin = false;
    std::vector<BonusUseInfo> _usedBonuses;
};

// The player is in this scene.
class SceneCondition : public Condition {
public:
    double Target() const override { return 0; }

    static void Members(auto& type) {
        Condition::Members(type);
        type.Field("scn", &SceneCondition::_scene);
    }

protected:
    void OnSubscribe() override;

private:
    std::string _scene;
};

// The player has learned the game.
class TutorialFinishCondition : public Condition {
public:
    double Target() const override { return 0; }

    static void Members(auto& type) { Condition::Members(type); }

protected:
    void OnSubscribe() override { Wait().Start(Attached()); }

private:
    Routine Wait();
};

}

namespace Wirecat::Core::Offers::Conditions::InAppPurchases {

// An amount of a currency was bought for real money. What was bought beyond that is put by, and may count for the next such condition of
// the same offer.
class CurrencyPurchaseCondition : public Condition {
public:
    double Target() const override { return _currency.Amount; }

    static void Members(auto& type) {
        Condition::Members(type);
        type.Field("currency", &CurrencyPurchaseCondition::_currency);
    }

protected:
    void OnSubscribe() override;

private:
    void OnProductPurchased(const Purchasing::QuelvoProduct& product);
    // One that was met stays so.
    void Test();

    UserSystem::CurrencyTransaction _currency;
};

}
