#pragma once

#include "Core/Wallet/CurrencyTransaction.h"
#include "Core/Wallet/SValue.h"
#include "engine/collections/OrderedMap.h"
#include "foundation/telemetry/PaymentInfo.h"

namespace Wirecat::Core::UserSystem {

// What the player has of each currency. A currency is there from the moment that somebody asks for it. Beside money the wallet
// counts the ads that were watched towards something that is paid with them, under the name of that price.
class Wallet {
public:
    SValue<float> SOFT;
    SValue<float> HARD;
    OrderedMap<std::string, SValue<float>> OTHER;

    // The name must be exact; an empty one throws an ArgumentException.
    SValue<float>& Get(const std::string& currency);
    const SValue<float>& operator[](const std::string& currency) { return Get(currency); }
    const SValue<float>& operator[](CurrencyType currency) { return Get(NameOf(currency)); }

    bool HasEnough(const CurrencyTransaction& transaction);
    // Tells the player if it isn't.
    bool HasEnoughWithPopUp(const CurrencyTransaction& transaction);

    // Changes the balance without a report.
    void Change(const CurrencyTransaction& transaction);
    // `earned` is what was won by playing, all else was bought. `source` names for the reports where it came from.
    void Add(const CurrencyTransaction& transaction, bool earned, const std::string& source, const std::string& args,
             bool needToLog = true);
    // Says whether there was enough; else nothing happens.
    bool Subtract(const CurrencyTransaction& transaction, const std::string& source, const PaymentInfo& paymentInfo, bool needToLog = true);

    static void Members(auto& type) { type.Field("SOFT", &Wallet::SOFT).Field("HARD", &Wallet::HARD).Field("OTHER", &Wallet::OTHER); }
};

}
