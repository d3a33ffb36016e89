/*
 * Checks how a wallet keeps, pays and reports its currencies. SOFT and HARD have members of their
 * own, and other names get entries in OTHER. The first tests look at balances and JSON, the next
 * catches toasts through a hook, and the last reads the reports that the analytics service wrote
 * into a test folder.
 */
#include "Core/Wallet/Wallet.h"

#include "Core/Outside.h"
#include "backend/core/Device.h"
#include "engine/objects/World.h"
#include "engine/storage/Files.h"
#include "engine/storage/TestFolder.h"
#include "engine/values/Text.h"
#include "foundation/telemetry/ProductAnalyticsService.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::UserSystem;
using testing::ElementsAre;

TEST(Wallet, KeepsEachCurrencyUnderItsExactName) {
    Wallet wallet;
    wallet.Change({CurrencyType::SOFT, 30});
    wallet.Change({"soft", 5});
    // Asking for a currency is enough to make an entry for it, as the JSON below shows.
    EXPECT_EQ(wallet[CurrencyType::SparkKey], 0);
    EXPECT_EQ(Engine::ToJson(wallet), R"({"SOFT":{"_encodedValue":"MzAuMA=="},"HARD":{"_encodedValue":""},)"
                                      R"("OTHER":{"soft":{"_encodedValue":"NS4w"},"SparkKey":{"_encodedValue":""}}})");
    EXPECT_THROW(wallet.Change({}), ArgumentException);
}

TEST(Wallet, PaysOnlyWhatIsThere) {
    Wallet wallet;
    wallet.Change({"SOFT", 99.5});
    // A payment that can't be met in full takes nothing.
    EXPECT_FALSE(wallet.Subtract({"SOFT", 100}, "shop", {}));
    EXPECT_EQ(wallet.SOFT, 99.5);
    EXPECT_TRUE(wallet.Subtract({"SOFT", 99.5}, "shop", {}));
    EXPECT_EQ(wallet.SOFT, 0);
    // A price of NaN can never be met.
    EXPECT_FALSE(wallet.HasEnough({"SOFT", std::numeric_limits<float>::quiet_NaN()}));
}

TEST(Wallet, TellsThePlayerWhatIsMissing) {
    std::vector<std::string> toasts;
    Outside::ShowToast = [&](const std::string& text) { toasts.push_back(text); };
    Wallet wallet;
    wallet.Change({"STAR", 1});
    EXPECT_TRUE(wallet.HasEnoughWithPopUp({"STAR", 1}));
    // Five currencies fall short but four toasts come: for STAR the answer is false without a
    // word.
    for (const char* currency : {"SOFT", "HARD", "SparkKey", "ArcadeToken", "STAR"}) EXPECT_FALSE(wallet.HasEnoughWithPopUp({currency, 2}));
    // Without the texts a key stands for itself.
    EXPECT_THAT(toasts, ElementsAre("ORDERS_MENU/not_enough_money ", "ORDERS_MENU/not_enough_gems ", "ORDERS_MENU/not_enough_spark_vaults ",
                                    "ORDERS_MENU/not_enough_tokens "));
    // The hook refers to the local list, so it must be gone before the test ends.
    Outside::ShowToast = {};
}

using WalletReports = TestFolder;

TEST_F(WalletReports, TellWhatWasReallyEarnedAndSpent) {
    // The folder must be set before the service is made, so that its reports land there.
    QUELVOAPI::Device::PersistentDataPath = Folder;
    GameObject::Create("Product")->AddComponent<ProductAnalyticsService>();
    World::Update();
    Wallet wallet;
    wallet.Add({"SOFT", 50}, true, "order", "");
    wallet.Add({"HARD", 5}, false, "store", "");
    // The last false keeps this out of the reports, as it does for the payment under "tutorial".
    // Change reports nothing either.
    wallet.Add({"SOFT", 1}, true, "tutorial", "", false);
    wallet.Change({"SOFT", 1});
    wallet.Subtract({"SOFT", 20}, "shop", {.PurchaseId = "CP-001", .PurchaseType = "part"});
    // Only 32 SOFT are left by now (50 + 1 + 1 - 20), so this payment fails and must not be
    // reported.
    wallet.Subtract({"SOFT", 1000}, "shop", {});
    wallet.Subtract({"HARD", 1}, "tutorial", {}, false);
    World::Clear();

    std::vector<std::string> reports;
    for (const std::string& entry : Text::Split(Files::Read(Files::List(Folder / "ANALYTICS").at(0)), "\n\n")) {
        // Without its first letter the word matches "currency" in either case. What stands before
        // the brace is cut off, leaving the JSON.
        if (entry.find("urrency") != entry.npos) reports.push_back(entry.substr(entry.find('{')));
    }
    EXPECT_THAT(reports, ElementsAre(R"({"currency":"SOFT","amount":50,"source":"order","type":"Earned"})",
                                     R"({"currency":"HARD","amount":5,"source":"store","type":"Bought"})",
                                     R"({"id":"CP-001","type":"part","amount":1,"price":20,"currency":"SOFT"})"));
}
