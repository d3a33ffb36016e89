#pragma once

#include "Core/Tutorial/Action.h"
#include "Core/Wallet/CurrencyTransaction.h"

namespace Wirecat::Core::Tutorial {

// Adds to what the player has, or takes from it when the amount is negative, even below zero.
class SetCurrency : public Action {
public:
    UserSystem::CurrencyTransaction Transaction;

    void Execute() const override;

    static void Members(auto& type) { type.Field("transaction", &SetCurrency::Transaction); }
};

// Takes away all loose parts, loot boxes and upgrade resources, so that the player begins with what the tutorial gives.
class ResetUser : public Action {
public:
    UserSystem::CurrencyTransaction SoftCurrency, HardCurrency, SparkKeyCurrency, ArcadeTokenCurrency;

    void Execute() const override;

    static void Members(auto& type) {
        type.Field("SoftCurrency", &ResetUser::SoftCurrency)
            .Field("HardCurrency", &ResetUser::HardCurrency)
            .Field("SparkKeyCurrency", &ResetUser::SparkKeyCurrency)
            .Field("ArcadeTokenCurrency", &ResetUser::ArcadeTokenCurrency);
    }
};

}
