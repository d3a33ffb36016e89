/*
 * Runs the shipped order templates through creation, completion and storytelling. Orders are
 * created from what is sold at a level, GeneratePcByCompleteOrder makes a finished computer for
 * them, and ByHand repeats the work as a player would. The texts are then looked up in each
 * shipped language, for current templates and for orders that outlived theirs. A last test loads a
 * small file with a broken template in it.
 */
#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Orders/ByHand.h"
#include "Core/Orders/ClientInfoBuilder.h"
#include "Core/Orders/GeneratePcByCompleteOrder.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "Core/Orders/Requirements/SoftwareRequirements.h"
#include "Core/Orders/Shipped.h"
#include "Core/Texts.h"
#include "engine/values/Text.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Orders;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct TemplatesTest : testing::Test, Shipped {
    // A new list with the building orders first; the templates themselves are shared.
    std::vector<Technical::OrdersDB::Pointer> All() const {
        std::vector<Technical::OrdersDB::Pointer> all = Templates->BuildingOrders;
        std::ranges::copy(Templates->SoftwareOrders, std::back_inserter(all));
        return all;
    }
};

}

TEST_F(TemplatesTest, GiveOrdersThatCanBeDoneAtEachLevel) {
    // The fixed seed gives ByHand the same random numbers in each run.
    Random random(1);
    ByHand player(random);
    for (int level = 1; level <= 50; ++level) {
        // Both the order and its solution may use only what is sold at this level, so a template
        // that needs a later part fails here.
        const Catalogues sold = Catalogues::SoldAt(level);
        int choice = 0;
        for (const auto& tech : All()) {
            if (!tech->Levels.IsInRange(level)) continue;
            ++choice;
            const auto order = tech->Create(sold);
            ASSERT_TRUE(order) << tech->OrderId << " at level " << level;
            // A customer's computer must not fulfil the order as it arrives. Orders for a new
            // computer have none and skip the check.
            EXPECT_FALSE(order->Computer && order->IsCompleted(order->Computer.get(), sold)) << tech->OrderId << " at level " << level;
            const auto finished = GeneratePcByCompleteOrder(sold, *order).GenerateCompletedComputer();
            ASSERT_TRUE(finished) << tech->OrderId << " at level " << level;
            // An empty text means that the player managed it; otherwise the text tells what went
            // wrong.
            EXPECT_EQ(player.Do(*order, *finished, sold), "") << tech->OrderId << " at level " << level;
        }
        // Four wait, and up to five were done lately.
        EXPECT_GE(choice, 10) << level;
    }
}

TEST_F(TemplatesTest, NeverLetThePlayerPayForACustomersSoftware) {
    for (const auto& tech : Templates->SoftwareOrders) {
        // The first level of the template, where the least is sold.
        const Catalogues sold = Catalogues::SoldAt(tech->Levels.From);
        const auto order = tech->Create(sold);
        const auto finished = GeneratePcByCompleteOrder(sold, *order).GenerateCompletedComputer();
        const auto& brought = order->Computer->SoftwareInfo;
        // Finishing the order must leave this ID as the customer brought it.
        EXPECT_EQ(finished->SoftwareInfo.SoftwareID, brought.SoftwareID) << tech->OrderId;
        // An app that the customer didn't bring has no entry, so that is checked before its
        // purchase is looked at. A new app therefore has to be free of charge.
        const auto isPaid = [&](const std::string& id) { return brought.GetApp(id) && brought.GetApp(id)->InstallInfo.IsPurchased; };
        for (const auto& app : finished->SoftwareInfo.Apps)
            EXPECT_TRUE((*sold.Software)[app.AppId]->Price == 0 || isPaid(app.AppId)) << tech->OrderId << ", " << app.AppId;
        // Drivers may be there only if the customer had already bought PR-003.
        EXPECT_TRUE(!finished->SoftwareInfo.HaveDrivers() || isPaid("PR-003")) << tech->OrderId;
    }
}

TEST_F(TemplatesTest, TellStoriesWithoutGaps) {
    for (const auto& tech : All()) {
        const Catalogues sold = Catalogues::SoldAt(tech->Levels.From);
        const auto order = tech->Create(sold);
        ExpectText(OrderExtensions::GetShortDescriptionKey(tech->OrderId));
        for (const auto& [language, texts] : ShippedTexts()) {
            const std::string* story = texts.Find(OrderExtensions::GetDescriptionKey(tech->OrderId));
            // Stops the test here, since the story is dereferenced next.
            ASSERT_TRUE(story) << tech->OrderId << " in " << language;
            // A bracket that is left after the replacement marks a placeholder that nothing
            // filled.
            EXPECT_EQ(OrderExtensions::ReplaceAll(*story, *order, sold).find('['), std::string::npos)
                << tech->OrderId << " in " << language;
        }
        for (const auto& requirement : order->Requirements) ExpectText(requirement->TranslationKey());
        // Templates without a customer of their own get one of the names checked below.
        if (!tech->Client.empty()) ExpectText("CUSTOMERS/" + Text::Lower(tech->Client) + "_thanks");
    }
    for (const std::string& name : ClientInfoBuilder::Names()) {
        ExpectText(name);
        ExpectText("CUSTOMERS/" + Text::Lower(name));
        ExpectText("CUSTOMERS/" + Text::Lower(name) + "_thanks");
    }
}

// Boards of earlier versions hold orders whose templates are gone, or ask for more by now.
TEST_F(TemplatesTest, TellTheStoriesOfFormerOrdersToo) {
    using namespace Requirements::Building;
    using namespace Requirements::Software;
    using Databases::ComputerItems::ItemsDetails::operator""_GB;
    // Any game will do to fill the stories, so the first one is taken; the catalogue must have at
    // least one.
    const auto game = std::make_shared<InstallGameRequirement>(Databases::SoftwareDb::Instance->Games.begin()->get()->ID);
    const auto card = std::make_shared<InsertGpuWithMemoryRequirement>(8_GB);
    const std::pair<const char*, std::shared_ptr<Requirements::Requirement>> former[] = {
        {"osOrder.stairs", game},
        {"osOrder.winter", game},
        {"osOrder.holiday", game},
        {"osOrder.sure", std::make_shared<InstallOSRequirement>("OS-000")},
        {"osOrder.nephew", std::make_shared<InstallProgramRequirement>("PR-003")},
        {"buildOrder.quiet", std::make_shared<InsertSSDRequirement>()},
        {"buildOrder.dragon", card},
        {"buildOrder.juggler", std::make_shared<InsertCpuWithThreadsRequirement>(8)},
        {"buildOrder.cinema", card}};
    for (const auto& [techId, wish] : former) {
        // Built by hand from an ID and one wish, without a template or a computer, so the story
        // must manage with these alone.
        Order order;
        order.TechId = techId;
        order.Requirements = {wish};
        ExpectText(OrderExtensions::GetShortDescriptionKey(techId));
        for (const auto& [language, texts] : ShippedTexts()) {
            // Takes the whole order, where current templates are looked up by their ID alone.
            const std::string* story = texts.Find(OrderExtensions::GetStoryKey(order));
            ASSERT_TRUE(story) << techId << " in " << language;
            EXPECT_EQ(OrderExtensions::ReplaceAll(*story, order, Catalogues::Loaded()).find('['), std::string::npos) << techId;
        }
    }
}

TEST_F(TemplatesTest, AreLeftOutAndNamedWhenTheyAreWrong) {
    const std::string tags = ", Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
    // The new Guid keeps runs at the same time from using each other's file.
    const auto file = std::filesystem::temp_directory_path() / ("TechOrders-" + Guid::New().Digits() + ".json");
    // Two entries that differ in their ID and requirement class: FeedCat is unknown, CleanViruses
    // is not. The raw text is interrupted to put the assembly tags after each class name.
    Files::Write(file, R"({"software": [
        {"OrderId": "osOrder.wrong", "Requirement1": {"$t": "Wirecat.Core.Orders.Technical.Requirements.Software.FeedCat)" +
                           tags + R"("}},
        {"OrderId": "osOrder.right", "Requirement1": {"$t": "Wirecat.Core.Orders.Technical.Requirements.Software.CleanViruses)" +
                           tags + R"("}}]})");
    std::vector<std::string> errors;
    const auto read =
        Databases::CatalogueFile::Load<Technical::OrdersDB>(file, [&](const JsonException& error) { errors.push_back(error.Path); });
    // Removed before the assertions, so a failure there leaves no file behind.
    std::filesystem::remove(file);
    EXPECT_TRUE((*read)["osOrder.right"]);
    EXPECT_FALSE((*read)["osOrder.wrong"]);
    // Exactly one error, whose path contains the ID so that the entry can be found. The good
    // template after it was still read.
    EXPECT_THAT(errors, ElementsAre(HasSubstr("osOrder.wrong")));
}
