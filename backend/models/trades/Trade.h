#pragma once

#include "backend/models/PageInfo.h"
#include "engine/values/DateTime.h"

namespace QUELVOAPI::Models::Trades {

// Which trades to list.
enum class TradeType { Global, Incoming, Outcoming };
// Open to everybody, or to one player; agreed to, or not; and taken over by both.
enum class TradeStatus { Global, Direct, Accepted, Declined, Resolved };

// An exchange of items between two players. Under each one's ID stands what they give; what is wanted of anybody stands under "".
template <class TUser, class TItem> struct Trade {
    using ItemMap = std::map<std::string, std::vector<TItem>>;

    Trade() = default;
    Trade(ItemMap items, TradeStatus status, int gemPrice) : Items(std::move(items)), Status(status), GemPrice(gemPrice) {}

    std::optional<std::string> ID;
    std::optional<std::string> Sender;
    std::optional<std::string> Receiver;
    ItemMap Items;
    std::optional<std::map<std::string, TUser>> Users;
    TradeStatus Status = TradeStatus::Global;
    int GemPrice = 0;
    Engine::DateTime EndTime;

    static void Members(auto& type) {
        type.Field("ID", &Trade::ID)
            .Field("sender", &Trade::Sender)
            .Field("receiver", &Trade::Receiver)
            .Field("items", &Trade::Items)
            .Field("users", &Trade::Users)
            .Field("status", &Trade::Status)
            .Field("gem_price", &Trade::GemPrice)
            .Field("endTime", &Trade::EndTime);
    }
};

template <class TUser, class TItem> struct TradesResponse {
    std::vector<Trade<TUser, TItem>> List;
    Models::PageInfo PageInfo;

    static void Members(auto& type) { type.Field("list", &TradesResponse::List).Field("info", &TradesResponse::PageInfo); }
};

// A player as others trade with them. Whoever knows the code may look at what they have.
template <class TPayload, class TItem> struct Trader {
    std::string ID;
    std::string Code;
    TPayload Payload{};
    std::vector<TItem> Inventory;

    static void Members(auto& type) {
        type.Field("ID", &Trader::ID)
            .Field("code", &Trader::Code)
            .Field("payload", &Trader::Payload)
            .Field("inventory", &Trader::Inventory);
    }
};

struct TraderRequest {
    std::string TraderID;
    std::string TraderCode;

    static void Members(auto& type) { type.Field("traderID", &TraderRequest::TraderID).Field("traderCode", &TraderRequest::TraderCode); }
};

struct TradesRequestBody {
    TradeType Type = TradeType::Global;
    int Limit = 0;
    int Page = 0;

    static void Members(auto& type) {
        type.Field("type", &TradesRequestBody::Type).Field("limit", &TradesRequestBody::Limit).Field("page", &TradesRequestBody::Page);
    }
};

struct ActionTradeRequestBody {
    std::string ID;
    static void Members(auto& type) { type.Field("ID", &ActionTradeRequestBody::ID); }
};

struct ActionTradeResult {
    bool Result = false;
    static void Members(auto& type) { type.Field("result", &ActionTradeResult::Result); }
};

}
