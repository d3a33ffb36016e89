/*
 * Runs the migrations on records of different versions and checks what they change and what they
 * must leave alone. A test fills User through Read or FromJson, lets Migrate run the task to its
 * end, and then looks at the same User. The constructor puts a handler into the stub backend that
 * plays the store of the earlier package, steered by EarlierPackage and IsBroken. Both are read at
 * the time of a request, so a test may set them after construction and change them between two
 * runs.
 */
#include "Core/User/UserMigrationsRunner.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Mining/MiningData.h"
#include "Core/Orders/FormerOrdersData.h"
#include "Core/Orders/OrdersData.h"
#include "Core/PlayerTest.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/RichPlayer.h"
#include "Core/Wallet/Wallet.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using UserSystem::Migrations::UserMigrationsRunner;

namespace {

// Computers by the letters of their sources: "-" is a free place. Each has a game, and programs that are no longer made.
std::string Computers(std::string_view sources) {
    // A letter that is missing here makes at() throw, so a new source needs its entry first.
    const std::map<char, std::string> names{{'o', "order"}, {'q', "quest"}, {'s', "shop"}, {'b', "building"}};
    std::string text;
    for (const char source : sources) {
        text += text.empty() ? "" : ",";
        if (source == '-')
            text += "null";
        else
            text += R"({"ID":"PC-)" + std::string(1, source) + R"(","source":")" + names.at(source) +
                    R"(","softwareInfo":{"apps":[{"appId":"PR-010"},{"appId":"GM-001"},{"appId":"PR-01A"},{"appId":"PR-01B"}]}})";
    }
    return "[" + text + "]";
}
// The computer goes in as raw JSON, so the default is a JSON null and not a text.
std::string Order(const std::string& id, const std::string& source, const std::string& computer = "null") {
    return R"({"identifier":")" + id + R"(","source":")" + source + R"(","computer":)" + computer + "}";
}

// A player's record as an earlier version of the game has saved it.
struct UserMigrationsRunnerTest : PlayerTest {
    // What the backend has of the game's earlier package; nothing when the player never had it.
    std::optional<std::string> EarlierPackage;
    // While this is set the backend answers every request with status 500.
    bool IsBroken = false;

    UserMigrationsRunnerTest() {
        // The order of the checks counts. A lookup under hashable gets 404 without an earlier
        // package; otherwise the info request gets a date and the others get the address of
        // "/earlier", where the record itself is then fetched. That branch reads EarlierPackage
        // unchecked, which holds because its address is handed out only when there is a package.
        Backend.OnRequest = [this](const StubBackend::Request& request) -> StubBackend::Answer {
            if (IsBroken) return {.Status = 500};
            if (request.Path == "/earlier") return {.Body = *EarlierPackage};
            if (request.Method == "POST" || !request.Path.starts_with("/api/v1/hashable/")) return {};
            if (!EarlierPackage) return {.Status = 404};
            if (request.Path == "/api/v1/hashable/info/user") return {.Body = R"({"lastModified": "2025-01-01T00:00:00Z"})"};
            return {.Body = Backend.Address + "/earlier"};
        };
    }

    // The members are JSON text without outer braces, put behind the identity. A failed ASSERT
    // here leaves only this helper, not the test that called it.
    void Read(int version, const std::string& members = {}) {
        const std::string identity = R"({"ID":"A","PackageID":"v2_flow_game","version":)" + std::to_string(version);
        ASSERT_TRUE(FromJson(identity + (members.empty() ? "" : ",") + members + "}", *User, ThrowJsonError));
    }
    void Migrate() {
        const Task<> task = UserMigrationsRunner::RunAsync(User);
        ASSERT_TRUE(RunUntil([&] { return task.IsDone(); }));
        // Passes on an exception from the task, which the test of the broken backend relies on.
        task.Result();
    }
    // Gives one letter for each place, the reverse of Computers: "PC-o" becomes "o" and an empty
    // place "-". An ID needs at least three characters, or substr throws.
    std::string ComputersLeft() {
        std::string text;
        for (const auto& computer : User->Inventory->Computers) text += computer ? computer->ID.substr(3) : "-";
        return text;
    }
    std::string OrdersLeft() {
        std::string text;
        for (const auto& order : User->OrdersData2->Orders) text += order->Identifier;
        return text;
    }
};

}

TEST_F(UserMigrationsRunnerTest, BringsEachVersionToTheNewest) {
    // Order b brings the computer PC-b, the same ID that the building's computer has in the
    // inventory.
    const std::string orders = "[" + Order("a", "quest") + "," + Order("b", "order", R"({"ID":"PC-b","source":"order"})") + "]";
    const std::string members = R"("inventory":{"computers":)" + Computers("o-qsb-") + R"(},"ordersData":{"orders":)" + orders +
                                R"(,"declinedGrades":[1],"completedOrders":["x"],"stars":12},"ordersData2":{"orders":)" + orders + "}";
    // The places before are "o-qsb-". Up to version 3 the computers of orders and quests go
    // together with their places, from 4 on only those of orders: "-sb-" and "-qsb-". From version
    // 6, order b goes and takes PC-b along, so "o-qs-" and order a remain. The stars reach the
    // wallet only from versions before 6.
    struct {
        int From;
        const char* Computers;
        const char* Orders;
        int OldOrders;
        float Stars;
    } const cases[] = {
        {2, "-sb-", "", 0, 12}, {3, "-sb-", "", 0, 12}, {4, "-qsb-", "", 2, 12}, {5, "-qsb-", "", 2, 12}, {6, "o-qs-", "a", 2, 0}};
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.From);
        Read(expected.From, members);
        // The record names no wallet, so the stars of the round before are cleared here to let
        // each row begin with none.
        User->Wallet->OTHER.Clear();
        Migrate();
        EXPECT_EQ(User->Version, 7);
        EXPECT_EQ(ComputersLeft(), expected.Computers);
        EXPECT_EQ(OrdersLeft(), expected.Orders);
        EXPECT_EQ(std::ssize(User->OrdersData->Orders), expected.OldOrders);
        EXPECT_TRUE(User->OrdersData->CompletedOrders.Contains("x"));
        EXPECT_EQ((*User->Wallet)["STAR"], expected.Stars);
    }
}

TEST_F(UserMigrationsRunnerTest, ChangesNothingElse) {
    // The keys of the members that migrations may change. Statistics aren't among them, since
    // without an earlier package there are no purchases to take over.
    const std::set<std::string> changed{"wallet", "inventory", "ordersData", "ordersData2", "miningData", "version"};
    const std::string text = RichPlayer();
    for (int version = 2; version < UserSystem::User::NewestVersion; ++version) {
        // Each round reads the full record again, so that nothing migrated in the round before
        // hides a change in this one.
        ASSERT_TRUE(FromJson(text, *User, ThrowJsonError));
        User->Version = version;
        std::map<std::string, std::string> before;
        for (const Member& member : TypeOf<UserSystem::User>().Members()) before[member.Key] = MemberJson(User.get(), member);
        Migrate();
        EXPECT_EQ(User->Version, UserSystem::User::NewestVersion);
        for (const Member& member : TypeOf<UserSystem::User>().Members()) {
            if (!changed.contains(member.Key)) EXPECT_EQ(MemberJson(User.get(), member), before[member.Key]) << "from " << version;
        }
    }
}

TEST_F(UserMigrationsRunnerTest, RemovesProgramsThatAreNoLongerMade) {
    Read(3, R"("inventory":{"computers":)" + Computers("s") + R"(},"miningData":{"places":[{"id":"M"},{"id":"N"}]})");
    (*User->MiningData)["M"]->Mining.SetComputer(std::make_shared<ComputerSystem::Computer>(*User->Inventory->Computers[0]), std::nullopt);
    Migrate();
    for (const auto& computer : {User->Inventory->Computers[0], (*User->MiningData)["M"]->Mining.Computer()}) {
        ASSERT_EQ(computer->SoftwareInfo.Apps.size(), 1u);
        EXPECT_EQ(computer->SoftwareInfo.Apps[0].AppId, "GM-001");
    }
}

TEST_F(UserMigrationsRunnerTest, FreesTheSlotsOfOrdersThatHaveGone) {
    // The inventory's computer has an empty ID, which an order without a computer must not be
    // taken to match.
    Read(6, R"("ordersData2":{"orders":[)" + Order("a", "order") + "," + Order("b", "quest") +
                R"(],"slots":[{"index":0,"orderId":"a"},{"index":1,"orderId":"b"}]},"inventory":{"computers":[{"ID":""}]})");
    Migrate();
    EXPECT_TRUE(User->OrdersData2->Slots[0].IsFree(Now));
    EXPECT_FALSE(User->OrdersData2->Slots[1].IsFree(Now));
    // The order had no computer, so none goes with it.
    EXPECT_EQ(User->Inventory->Computers.Count(), 1);
}

TEST_F(UserMigrationsRunnerTest, LeavesANewPlayerWhatHeHas) {
    User->PackageID = UserSystem::User::CurrentPackage;
    const std::string before = ToJson(*User);
    Migrate();
    EXPECT_EQ(User->Version, 7);
    EXPECT_TRUE(User->Wallet->OTHER.Contains("STAR"));
    // Takes back the two expected changes, the STAR entry and the version; the rest must then read
    // exactly as before.
    User->Wallet->OTHER.Clear();
    User->Version = 4;
    EXPECT_EQ(ToJson(*User), before);
}

TEST_F(UserMigrationsRunnerTest, TakesOverWhatWasBoughtInTheEarlierPackage) {
    EarlierPackage = R"({"ID":"A","version":4,"statistics":{"commercials":{"purchases":[{"id":"gems_1"},{"id":"gems_2"}]}}})";
    Read(4, R"("statistics":{"commercials":{"purchases":[{"id":"gems_3"}]}})");
    // A failed request must leave the version and the wallet as they were, so that the next run
    // can do the whole step again.
    IsBroken = true;
    EXPECT_THROW(Migrate(), Exception);
    EXPECT_EQ(User->Version, 4);
    EXPECT_EQ((*User->Wallet)["HARD"], 10);

    IsBroken = false;
    Migrate();
    EXPECT_EQ(User->Version, 7);
    // The two purchases taken over add 200 to the 10 of a new player; gems_3, which the record
    // already had, adds nothing.
    EXPECT_EQ((*User->Wallet)["HARD"], 210);
    std::string purchases;
    for (const auto& purchase : User->Statistics->CommercialStats.Purchases) purchases += purchase.ID + " ";
    EXPECT_EQ(purchases, "gems_3 gems_1 gems_2 ");
}

TEST_F(UserMigrationsRunnerTest, DoesNotTouchRecordsOfOtherVersions) {
    // Migrations run from versions 2 to 6. These four lie on both sides of that range, and the
    // stars would show a change if one ran.
    for (const int version : {0, 1, 7, 8}) {
        Read(version, R"("ordersData":{"stars":12})");
        Migrate();
        EXPECT_EQ(User->Version, version);
        EXPECT_FALSE(WasSaved());
    }
}
