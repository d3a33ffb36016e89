#include "Core/Orders/ClientInfoBuilder.h"
#include "Core/Orders/GeneratePcByCompleteOrder.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Orders/Shipped.h"
#include "Core/Texts.h"
#include "engine/values/Text.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Orders;

namespace {

struct TemplatesTest : testing::Test, Shipped {
    std::vector<Technical::OrdersDB::Pointer> All() const {
        std::vector<Technical::OrdersDB::Pointer> all = Templates->BuildingOrders;
        std::ranges::copy(Templates->SoftwareOrders, std::back_inserter(all));
        return all;
    }
};

}

TEST_F(TemplatesTest, GiveOrdersThatCanBeDoneAtEachLevel) {
    for (int level = 1; level <= 50; ++level) {
        const Catalogues sold = Catalogues::SoldAt(level);
        int choice = 0;
        for (const auto& tech : All()) {
            if (!tech->Levels.IsInRange(level)) continue;
            ++choice;
            const auto order = tech->Create(sold);
            ASSERT_TRUE(order) << tech->OrderId << " at level " << level;
            ASSERT_TRUE(GeneratePcByCompleteOrder(sold, *order).GenerateCompletedComputer()) << tech->OrderId << " at level " << level;
        }
        // Four wait, and up to five were done lately.
        EXPECT_GE(choice, 10) << level;
    }
}

TEST_F(TemplatesTest, HaveTheirTexts) {
    for (const auto& tech : All()) {
        ExpectText(OrderExtensions::GetShortDescriptionKey(tech->OrderId));
        ExpectText(OrderExtensions::GetDescriptionKey(tech->OrderId));
    }
    for (const std::string& name : ClientInfoBuilder::Names()) {
        ExpectText(name);
        ExpectText("CUSTOMERS/" + Text::Lower(name));
    }
}
