#pragma once

#include "backend/core/Request.h"
#include "backend/core/WSSession.h"
#include "backend/models/trades/Trade.h"

namespace QUELVOAPI::Modules {

// Exchanges items between players. A trade that is accepted has changed the inventories of both at once. Each then takes it
// over on their device and resolves it; before that the backend takes no other inventory from them, so nothing is ever there
// twice or lost. TPayload is what the game keeps about a trader, TItem what can be traded.
class TradingModule {
public:
    template <class TPayload, class TItem> using Trader = Models::Trades::Trader<TPayload, TItem>;
    template <class TPayload, class TItem> using Trade = Models::Trades::Trade<TPayload, TItem>;
    using Action = Models::Trades::ActionTradeRequestBody;
    using ActionResult = Core::Request<Models::Trades::ActionTradeResult>;

    template <class TPayload, class TItem>
    Core::Request<Trader<TPayload, TItem>> GetTrader(const Models::Trades::TraderRequest& traderRequest) {
        return Send<Trader<TPayload, TItem>>("trader/get", traderRequest);
    }
    template <class TPayload, class TItem> Core::Request<Trader<TPayload, TItem>> SetTrader(const Trader<TPayload, TItem>& body) {
        return Send<Trader<TPayload, TItem>>("trader", body);
    }
    template <class TPayload, class TItem>
    Core::Request<Models::Trades::TradesResponse<TPayload, TItem>> GetTrades(const Models::Trades::TradesRequestBody& body) {
        return Send<Models::Trades::TradesResponse<TPayload, TItem>>("trade/get", body);
    }
    template <class TPayload, class TItem> Core::Request<Trade<TPayload, TItem>> SendTrade(const Trade<TPayload, TItem>& body) {
        return Send<Trade<TPayload, TItem>>("trade", body);
    }
    ActionResult AcceptTrade(const Action& body) { return Send<Models::Trades::ActionTradeResult>("trade/accept", body); }
    ActionResult DeclineTrade(const Action& body) { return Send<Models::Trades::ActionTradeResult>("trade/decline", body); }
    ActionResult ResolveTrade(const Action& body) { return Send<Models::Trades::ActionTradeResult>("trade/resolve", body); }

    // Hears of the player's trades as they are "sent", "accepted", "declined" and "resolved".
    Core::WSSession<std::string> ListenForTrades() { return {"/ws/tradenotifier", true}; }

private:
    template <class Answer> static Core::Request<Answer> Send(const char* path, Core::Body body) {
        return Core::Request<Answer>({.Method = Core::Method::POST, .Path = std::string("/api/trading/") + path, .Body = std::move(body)});
    }
};

}
