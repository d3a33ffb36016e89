/*
 * Pins the saved text of a shop letter by letter, then reads it back and writes it again to show
 * that nothing is lost on the way.
 */
#include "Core/Shop/ShopInfo.h"

#include "Core/Costs/RegisterTypes.h"
#include "engine/data/Json.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::ShopSystem;

TEST(ShopInfo, IsSavedInItsFixedForm) {
    // The cost is saved with the name of its class under "$t", so the cost types are registered
    // before anything is written or read.
    CostSystem::RegisterTypes();
    ShopInfo info;
    info.Slots = {std::make_shared<SlotInfo>("1", true), std::make_shared<SlotInfo>("2")};
    info.Slots[0]->ItemInfo = {"CP-001", std::make_shared<CostSystem::CurrencyCost>(UserSystem::CurrencyTransaction("SOFT", 120))};
    info.NextAutoRefreshAt = DateTime::Utc(2026, 3, 2, 12);
    info.TimeAnchor = DateTime::Utc(2026, 3, 2);
    const std::string text =
        R"({"slts":[{"id":"1","isBought":true,"itemInfo":{"itemId":"CP-001","cost":)"
        R"({"$t":"Wirecat.Core.CostSystem.CurrencyCost, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null",)"
        R"("_currencyTransaction":{"currency":"SOFT","value":120.0}},"isBought":false}},)"
        R"({"id":"2","isBought":false,"itemInfo":{"itemId":null,"cost":null,"isBought":false}}],)"
        R"("autoRefresh":"2026-03-02T12:00:00Z","maunalRefreshReset":"0001-01-01T00:00:00","mRL":0,"tA":"2026-03-02T00:00:00Z"})";
    EXPECT_EQ(ToJson(info), text);
    ShopInfo read;
    // Reading fills an existing object. Comparing the texts again covers the empty second slot and
    // the unset reset time as well.
    FromJson(text, read);
    EXPECT_EQ(ToJson(read), text);
}
