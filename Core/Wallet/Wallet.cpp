/*
 * Keeps balances in step with the payments made from them. Each balance is reached through Get
 * here, so a currency that is only asked about gets an entry too. A payment is checked before
 * anything changes, and a report goes out only after the balance has changed.
 */
#include "Core/Wallet/Wallet.h"

#include "Core/Outside.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"

namespace Wirecat::Core::UserSystem {

namespace {

// What the player is told when there is too little of a currency. Of the others they know nothing.
const std::map<std::string_view, std::string_view> ShortageKeys{
    {"SOFT", "ORDERS_MENU/not_enough_money"},
    {"HARD", "ORDERS_MENU/not_enough_gems"},
    {"SparkKey", "ORDERS_MENU/not_enough_spark_vaults"},
    {"ArcadeToken", "ORDERS_MENU/not_enough_tokens"},
};

}

SValue<float>& Wallet::Get(const std::string& currency) {
    if (currency.empty()) throw ArgumentException("A currency has a name.");
    if (currency == "SOFT") return SOFT;
    if (currency == "HARD") return HARD;
    // A name met for the first time makes a new entry, which counts as 0.
    return OTHER[currency];
}

bool Wallet::HasEnough(const CurrencyTransaction& transaction) { return Get(transaction.CurrencyName).Value() >= transaction.Amount; }

bool Wallet::HasEnoughWithPopUp(const CurrencyTransaction& transaction) {
    if (HasEnough(transaction)) return true;
    const auto key = ShortageKeys.find(transaction.CurrencyName);
    // A currency without a key, such as STAR, is refused without a message.
    if (key != ShortageKeys.end()) Outside::Toast(QuelvoLocalization::Translate(key->second));
    return false;
}

void Wallet::Change(const CurrencyTransaction& transaction) { Get(transaction.CurrencyName) += transaction.Amount; }

void Wallet::Add(const CurrencyTransaction& transaction, bool earned, const std::string& source, const std::string& args, bool needToLog) {
    Change(transaction);
    if (needToLog) EventLogsAdapter::LogCurrencyAccrual(transaction.CurrencyName, transaction.Amount, earned, source, args);
}

bool Wallet::Subtract(const CurrencyTransaction& transaction, const std::string& source, const PaymentInfo& paymentInfo, bool needToLog) {
    // With 100 held, a price of 100 passes and leaves 0; one of 101 changes nothing and sends no
    // report.
    if (!HasEnough(transaction)) return false;
    Change({transaction.CurrencyName, -transaction.Amount});
    if (needToLog) EventLogsAdapter::LogVirtualCurrencySpent(transaction.CurrencyName, transaction.Amount, source, paymentInfo);
    return true;
}

}
