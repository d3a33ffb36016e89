/*
 * Carries the rates of three coins, each 0 until Members fills it from an answer.
 */
#pragma once

namespace QUELVOAPI::Models::CurrencyRate {

// What the coins are worth.
struct CurrencyRate {
    float BTC = 0;
    float ETH = 0;
    float DOGE = 0;

    static void Members(auto& type) {
        type.Field("BTC", &CurrencyRate::BTC).Field("ETH", &CurrencyRate::ETH).Field("DOGE", &CurrencyRate::DOGE);
    }
};

}
