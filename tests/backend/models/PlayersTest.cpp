/*
 * Pins the exact JSON of guilds, chat messages, trades and session events. The comparisons are
 * with whole strings, so a renamed field, another order or another default fails. Since other
 * programs share this form, such a failure means that they would be affected too.
 */
#include "backend/core/Request.h"
#include "backend/models/chat/Message.h"
#include "backend/models/guilds/Guild.h"
#include "backend/models/trades/Trade.h"
#include "backend/modules/SessionModule.h"

#include <gtest/gtest.h>

using namespace QUELVOAPI;

// What other programs read and write as well.
TEST(Players, TravelInTheirOwnForm) {
    using Map = std::map<std::string, int>;
    EXPECT_EQ(JSON::To(Models::Guilds::Guild()),
              R"({"ID":"","name":"","description":"","emblem":"","region":"","configuration":{"participantsLimit":20,"isPrivate":false},)"
              R"("currency":{"points":0,"gold":0},"participants":[],"userParticipants":[],"chatID":""})");
    EXPECT_EQ(JSON::To(Models::Guilds::Participant("A")),
              R"({"ID":"A","name":"","guildID":"","role":0,"avatar":"","level":0,"power":0,"gift":null,"currency":null})");
    // The content map turns into a list of objects with type and content, while the payload map
    // stays an object. A time that was never set is written as the first day of year 1.
    EXPECT_EQ(JSON::To(Models::Chat::Message<Map>("C", {{"a", 1}}, {{"text", "Hi"}})),
              R"({"ID":null,"chatID":"C","sender":null,"sendTime":"0001-01-01T00:00:00","owner":0,)"
              R"("content":[{"type":"text","content":"Hi"}],"payload":{"a":1}})");
    // Enums travel as numbers: Direct is 1.
    EXPECT_EQ(
        JSON::To(Models::Trades::Trade<Map, int>({{"A", {1}}}, Models::Trades::TradeStatus::Direct, 5)),
        R"({"ID":null,"sender":null,"receiver":null,"items":{"A":[1]},"users":null,"status":1,"gem_price":5,"endTime":"0001-01-01T00:00:00"})");
    EXPECT_EQ(JSON::From<Models::Chat::Message<Map>>(R"({"owner": 1})").Owner, Models::Chat::Owner::My);
    EXPECT_EQ(JSON::From<Models::Session::Event>(R"({"name": "gift", "payload": [7]})").payload.Items().size(), 1u);
    // Positions count from 1: with 10 on a page, page 3 starts at 2 * 10 + 1 = 21.
    EXPECT_EQ((Models::Guilds::SearchResponse::Pagination{10, 3}.GetStartPos()), 21);
}
