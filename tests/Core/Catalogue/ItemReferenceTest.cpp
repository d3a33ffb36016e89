/*
 * Checks the references that stand for single copies of an item, and the rarity and category names
 * around them. A reference finds its way back to the catalogue through its ID alone, made of a
 * prefix, a number and a part of its own, parted by dashes. The prefix gives the category, which
 * in turn decides the sorting order and which extra data a copy may hold. That data has to survive
 * being saved and read again.
 */
#include "Core/Catalogue/Item.h"
#include "Core/Catalogue/Rarity.h"
#include "engine/data/Json.h"
#include "engine/values/Exception.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Databases;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

ComputerItemReference Part(std::string id) {
    ComputerItemReference part;
    part.ID = std::move(id);
    return part;
}

}

TEST(ItemReference, LeadsToItsItemInTheCatalogue) {
    Item grease;
    grease.ID = "TG-000";
    const auto tube = grease.CreateReference("shop"), other = grease.CreateReference("shop");
    EXPECT_EQ(tube->DatabaseID(), "TG-000");
    EXPECT_EQ(tube->Category(), ItemCategory::ThermalGrease);
    EXPECT_EQ(tube->Source, "shop");
    // The item's ID and a dash are followed by 32 characters that tell this copy from the others.
    EXPECT_EQ(tube->ID.size(), std::string("TG-000-").size() + 32);
    EXPECT_NE(*tube, *other);
}

TEST(ItemReference, OfAnotherFormLeadsNowhere) {
    // A dash at the very start or end counts as none, so "-TG000" and "TG000-" fail just like a
    // text without a dash.
    for (const char* id : {"", "TG000", "-TG000", "TG000-"})
        EXPECT_THAT([&] { Part(id).DatabaseID(); }, ThrowsMessage<Exception>(HasSubstr("No first dash found."))) << id;
    EXPECT_THAT([] { Part("TG-000").DatabaseID(); }, ThrowsMessage<Exception>(HasSubstr("No second dash found.")));
    EXPECT_THAT([] { ItemsIDPrefix::GetCategoryById("XX-000-1"); }, ThrowsMessage<Exception>("Invalid item ID prefix for: 'XX-000-1'"));
    // The lookup above throws for the same ID, while the reference answers with None.
    EXPECT_EQ(Part("XX-000-1").Category(), ItemCategory::None);
}

TEST(ItemReference, StandsBehindWhatItIsMountedOn) {
    std::set<ComputerItemReference> parts;
    for (const char* id :
         {"", "XX-0-1", "TG-0-1", "PS-0-1", "CL-0-1", "M2-0-1", "ST-0-1", "GP-0-1", "RM-0-2", "RM-0-1", "CP-0-1", "MB-0-1", "CS-0-1"})
        parts.insert(Part(id));
    std::string order;
    for (const ComputerItemReference& part : parts) order += part.ID.substr(0, 2) + " ";
    // The empty ID comes last and adds nothing but the second of the two closing spaces. Both RM
    // parts are there, so the category alone doesn't make two references equal.
    EXPECT_EQ(order, "CS MB CP RM RM GP ST M2 CL PS TG XX  ");
    EXPECT_FALSE(parts.insert(Part("CP-0-1")).second);
}

TEST(ItemReference, KeepsWhatIsKnownOfTheCopy) {
    ComputerItemReference tube = Part("TG-000-1");
    // A tube about which nothing was saved counts as full.
    EXPECT_EQ(tube.GetTGAmount(), 1);
    tube.SetTGAmount(0.12345f);
    tube.SetOrderId("order-7");
    tube.SetPartUsed();
    tube.SetParent("CP-01-1", 2);

    ComputerItemReference read;
    ASSERT_TRUE(FromJson(ToJson(tube), read, ThrowJsonError));
    // The amount of 0.12345 is written with four decimals, as 0.1235, so a reader gets back the
    // rounded value.
    EXPECT_EQ(ToJson(read), R"({"ID":"TG-000-1","source":"","additionalData":{"tg_amount":0.1235,"order_id":"order-7","used":true},)"
                            R"("parent":"CP-01-1","slot":2})");
    EXPECT_FLOAT_EQ(read.GetTGAmount(), 0.1235f);
    EXPECT_TRUE(read.IsOrderPart());
    EXPECT_TRUE(read.IsPartUsed());

    read.RemoveIsOrderPart();
    EXPECT_FALSE(read.IsOrderPart());
    EXPECT_TRUE(tube.IsOrderPart());
    EXPECT_THROW(Part("CP-01-1").GetTGAmount(), ArgumentException);
}

TEST(ItemReference, KeepsTheGreaseOnAProcessor) {
    ComputerItemReference processor = Part("CP-01-1"), read;
    EXPECT_EQ(processor.GetAppliedTG().Amount, 0);
    processor.SetAppliedTG({0.5F, "TG-000", DateTime::Utc(2026, 3, 2)});
    ASSERT_TRUE(FromJson(ToJson(processor), read, ThrowJsonError));
    EXPECT_EQ(read.GetAppliedTG().Amount, 0.5F);
    EXPECT_EQ(read.GetAppliedTG().TgDbId, "TG-000");
    EXPECT_EQ(read.GetAppliedTG().AppliedAt, DateTime::Utc(2026, 3, 2));
    // A value of the wrong kind reads as no grease at all instead of throwing.
    read.AdditionalData["applied_tg"] = true;
    EXPECT_EQ(read.GetAppliedTG().Amount, 0);
    EXPECT_THROW(Part("TG-000-1").SetAppliedTG({}), ArgumentException);
}

TEST(Rarity, IsReadFromTheTextOfItsTier) {
    using namespace ComputerItems;
    using namespace ComputerItems::RarityExtensions;
    EXPECT_EQ(GetRarity("Legendary III"), ComputerItems::Rarity::Legendary_III);
    EXPECT_EQ(GetRarity("Epic"), ComputerItems::Rarity::Epic);
    EXPECT_EQ(RarityOrder(GetRarity("Basic I")), 0);
    EXPECT_EQ(RarityOrder(GetRarity("Epic I")), 12);
    EXPECT_EQ(RarityOrder(GetRarity("Legendary III")), 17);
    // The priority is one more than the order and ignores case, which GetRarity doesn't. Texts it
    // can't place get the largest int, and so does "Epic" without a tier, though GetRarity knows
    // it.
    EXPECT_EQ(GetPriority("epic i"), 13);
    for (const char* text : {"Epic", "Epic_I", "4096", ""}) EXPECT_EQ(GetPriority(text), std::numeric_limits<int>::max()) << text;
    for (const char* text : {"epic i", "Epic IV", "", "7", "Epic I, Epic II"}) EXPECT_THROW(GetRarity(text), ArgumentException) << text;
}

TEST(ItemCategory, NamesItsUnions) {
    EXPECT_EQ(NameOf(ItemCategory::Drive), "Drive");
    EXPECT_EQ(NameOf(ItemCategory::All), "All");
    EXPECT_EQ(NameOf(ItemCategory::M2), "M2");
}
