#pragma once

#include "engine/data/EnumNames.h"
#include "engine/values/Format.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// The currencies of the game. The names of the members are their names in the wallet.
enum class CurrencyType { SOFT, HARD, SparkKey, ArcadeToken, STAR };

// An amount of one currency, as prices, rewards and payments name it.
struct CurrencyTransaction {
    CurrencyTransaction() = default;
    CurrencyTransaction(std::string currencyName, float amount) : CurrencyName(std::move(currencyName)), Amount(amount) {}
    CurrencyTransaction(CurrencyType currencyType, float amount) : CurrencyTransaction(NameOf(currencyType), amount) {}

    std::string CurrencyName;
    float Amount = 0;

    bool operator==(const CurrencyTransaction&) const = default;
    // "100 SOFT"
    std::string ToString() const { return Format("{0} {1}", Amount, CurrencyName); }

    static void Members(auto& type) {
        type.Field("currency", &CurrencyTransaction::CurrencyName).Field("value", &CurrencyTransaction::Amount);
    }
};

}
