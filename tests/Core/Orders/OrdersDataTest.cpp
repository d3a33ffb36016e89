/*
 * Checks the record in which a player's orders are kept: what it looks like as JSON, how orders
 * are found and removed, when it tells of a finished order and how long a slot rests. The tests
 * work on the data alone, without a manager. The one for storage reads a text, writes it again and
 * compares the two, once directly and once by way of a deep copy.
 */
#include "Core/Orders/OrdersData.h"
#include "Core/Orders/RegisterTypes.h"
#include "engine/data/DeepCopy.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Orders;
using testing::ElementsAre;

namespace {

// Without an id the order has no computer at all, while an empty id gives it a computer whose ID
// is empty. The search by computer is tested with both.
std::shared_ptr<Order> NewOrder(const char* source, const char* computerId = nullptr) {
    auto order = std::make_shared<Order>();
    order->Source = source;
    order->TechId = "T-" + std::string(source);
    if (computerId) {
        order->Computer = std::make_shared<ComputerSystem::Computer>();
        order->Computer->ID = computerId;
    }
    return order;
}

// The text that JSON has for a condition, with its tag in full.
std::string Tagged(const std::string& name, const std::string& members) {
    // The members are bare JSON without braces. The comma is added when there are some, since one
    // before the closing brace would make the text invalid.
    return R"({"$t":"Wirecat.Core.Orders.Requirements.)" + name + R"(, Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null")" +
           (members.empty() ? "" : "," + members) + "}";
}

struct OrdersDataTest : testing::Test {
    OrdersData Data;

    // Conditions are read by their tags, so their types must be registered before a test reads any
    // JSON.
    OrdersDataTest() { RegisterTypes(); }
};

}

TEST_F(OrdersDataTest, IsStoredWithEveryKindOfCondition) {
    // The members stand in the order in which they are written, which differs between the kinds:
    // InsertHardwareRequirement has "itemCategory" first, InsertSSDRequirement "Category".
    // Reordering fields in a class therefore breaks this test.
    const std::pair<const char*, const char*> conditions[] = {
        {"PCScoreRequirement", R"("minScore":1500)"},
        {"Building.ChangeThermalGreaseRequirement", ""},
        {"Building.DriveSizeRequirement", R"("memorySize":{"_bytes":1024},"Category":544,"Key":"total_drive_size")"},
        {"Building.RAMSizeRequirement", R"("memorySize":{"_bytes":1024},"Category":8,"Key":"total_ram_size")"},
        {"Building.InsertCpuWithThreadsRequirement", R"("Key":"insert_cpu_with_threads","_threadsCount":8)"},
        {"Building.InsertGpuWithMemoryRequirement", R"("Key":"insert_gpu_with_memory","memory":{"_bytes":1024})"},
        {"Building.InsertAdditionalItemRequirement", R"("type":"Wirecat.Core.Databases.ComputerItems.GPU, Gamecode")"},
        {"Building.OccupyAllSlotsRequirement", R"("type":"Wirecat.Core.Databases.ComputerItems.RAM")"},
        {"Building.InsertHardwareRequirement", R"("itemCategory":16,"itemId":"GP-001","Category":16,"Key":"insert_hardware")"},
        {"Building.InsertSSDRequirement", R"("Category":32,"Key":"insert_ssd_any","itemCategory":544,"itemId":"")"},
        {"Building.InsertHDDRequirement", R"("Category":32,"Key":"insert_hdd","itemCategory":32,"itemId":"ST-001")"},
        {"Building.InsertM2Requirement", R"("Category":512,"Key":"insert_m2_any","itemCategory":512,"itemId":"")"},
        {"Building.ReplaceItemOfRarityRequirement", R"("Key":"replace_hardware_of_rarity","itemId":"CL-001")"},
        {"Software.CleanVirusesRequirement", R"("Category":0,"Key":"clean_viruses")"},
        {"Software.UpdateDriversRequirement", R"("Category":0,"Key":"update_drivers")"},
        {"Software.InstallOSRequirement", R"("Key":"install_os","softwareId":"OS-001","Category":0)"},
        {"Software.InstallProgramRequirement", R"("Key":"install_program","softwareId":"PR-001","Category":0)"},
        {"Software.InstallGameRequirement", R"("Key":"install_game","softwareId":"GM-001","Category":0)"},
        {"Delivery.CoolerDelivery", R"("Category":64,"count":3,"propertyName":"Color","propertyValue":"red")"},
        {"Delivery.DriveDelivery",
         R"("Category":512,"type":"Wirecat.Core.Databases.ComputerItems.M2","count":1,"propertyName":"","propertyValue":"")"},
    };
    std::string list;
    for (const auto& [name, members] : conditions) list += (list.empty() ? "" : ",") + Tagged(name, members);
    const std::string text =
        R"({"orders":[{"identifier":"a","techId":"T1","types":[1,2],"requirements":[)" + list +
        R"(],"computer":null,"reward":[],"clientInfo":{"name":"Mina","email":"mina@post.example"},)"
        R"("isAccepted":true,"isNew":false,"source":"quest"}],"recentlyDoneOrders":["T0"],)"
        R"("slots":[{"index":0,"orderId":null,"cooldownEndTime":null},{"index":1,"orderId":"","cooldownEndTime":"2026-03-02T12:00:00Z"}]})";
    // Stops here if the text can't be read, since comparing what is left would say little.
    ASSERT_TRUE(FromJson(text, Data, ThrowJsonError));
    EXPECT_EQ(ToJson(Data), text);
    // The conditions are of many classes in one list. A copy that kept just what they have in
    // common would lose tags and members and show up here.
    EXPECT_EQ(ToJson(DeepCopy(Data)), text);
}

TEST_F(OrdersDataTest, FillsInWhatASaveLeavesOut) {
    FromJson(R"({"orders":[{},{}]})", Data);
    EXPECT_EQ(Data.Orders[0]->Source, "order");
    EXPECT_TRUE(Data.Orders[0]->IsNew);
    // Two orders read from nothing must still differ. Removal goes by equality, as the next test
    // shows, and could otherwise hit the wrong one.
    EXPECT_NE(*Data.Orders[0], *Data.Orders[1]);
}

TEST_F(OrdersDataTest, FindsOrdersByTheirSourceAndComputer) {
    const auto build = NewOrder("order"), upgrade = NewOrder("order", "PC-1"), quest = NewOrder("quest", "");
    for (const auto& order : {build, upgrade, quest}) Data.Orders.Add(order);
    // The orders come back in the order in which they were added.
    EXPECT_THAT(Data["order"], ElementsAre(build, upgrade));
    EXPECT_EQ(Data.GetOrderByComputerId("PC-1"), upgrade);
    // The quest has a computer with an empty ID and "build" has none, but an empty id must find
    // neither.
    EXPECT_EQ(Data.GetOrderByComputerId(""), nullptr);
    // A copy is as good as the order.
    EXPECT_TRUE(Data.Orders.Remove(std::make_shared<Order>(DeepCopy(*build))));
    EXPECT_THAT(Data.Orders, ElementsAre(upgrade, quest));
}

TEST_F(OrdersDataTest, RemembersAnOrderBeforeItTellsOfIt) {
    std::vector<std::string> known;
    // Copies the list while the event is running. Looking at it after OnCollect wouldn't show
    // which came first.
    Data.OnOrderCollect.Add([&] { known = Data.RecentlyDoneOrders; });
    Data.OnCollect(NewOrder("order"));
    EXPECT_THAT(known, ElementsAre("T-order"));
}

TEST_F(OrdersDataTest, LetsASlotRestBetweenTwoOrders) {
    const DateTime now = DateTime::Utc(2026, 3, 2, 12);
    Slot slot;
    EXPECT_TRUE(slot.IsFree(now));
    slot.SetOrder(Order());
    EXPECT_FALSE(slot.IsFree(now));
    // The slot is given the end of its rest, not the length. At 12:00 it is still taken, and at
    // 12:01, the very end, it is free.
    slot.RemoveOrder(now + TimeSpan::FromMinutes(1));
    EXPECT_FALSE(slot.IsFree(now));
    EXPECT_TRUE(slot.IsFree(now + TimeSpan::FromMinutes(1)));
}
