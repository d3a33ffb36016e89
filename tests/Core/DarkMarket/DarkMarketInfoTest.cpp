/*
 * Holds the saved form of the dark market to an exact text, with its short keys, its order and its
 * nulls for what isn't set, and checks that reading that text and writing it again changes
 * nothing.
 */
#include "Core/DarkMarket/DarkMarketInfo.h"

#include "Core/Computer/Computer.h"
#include "engine/data/Json.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core::DarkMarketSystem;

TEST(DarkMarketInfo, IsSavedInItsFixedForm) {
    DarkMarketInfo info;
    info.Slots.push_back(std::make_shared<SlotInfo>("place-1", true));
    ItemInfo& item = info.Slots[0]->ItemInfo;
    // The -5 is saved as 0: a price doesn't go below zero.
    item.SetPrices(-5, 1200);
    item.BuyerIdx = -1;
    item.NpcIdx = 3;
    const std::string text = R"({"slts":[{"id":"place-1","isBought":true,"itemInfo":{"itemId":null,"cost":null,"isBought":false,)"
                             R"("startTime":null,"buyerIdx":-1,"npcIdx":3,"startPrice":0,"offerPrice":1200}}]})";
    EXPECT_EQ(ToJson(info), text);
    DarkMarketInfo read;
    FromJson(text, read);
    EXPECT_EQ(ToJson(read), text);
}
