/*
 * Checks how computer parts are shown, stacked and sold: the card for a part, the tiles in
 * scrolling grids, the tips on kinds of parts and the names of pictures. The fixture empties the
 * player's inventory, so that what a test adds is all there is to count. Tests that sell hand the
 * card the same references they put into the inventory, and read money, labels and inventory back
 * after the taps. Tiles get an item and its references wrapped in a keeper, which they show and
 * follow. Windows and cells need time to appear, so checks come after a Wait or some Frames.
 */
#include "screens/SessionTest.h"

#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Wallet/Wallet.h"
#include "engine/ui/VirtualGrid.h"
#include "engine/values/Text.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/catalogue/ItemSpecification.h"
#include "screens/catalogue/ItemsTip.h"
#include "screens/catalogue/RegisterTypes.h"
#include "screens/catalogue/TransferItems.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace Wirecat {

using namespace Core::Databases;
using Core::UserSystem::CurrencyType;

namespace {

// A player with an empty inventory.
struct ItemsTest : SessionTest {
    using Keeper = std::shared_ptr<InventoryItemKeeper>;
    using References = ItemSpecification::References;

    const std::shared_ptr<const ComputerItemsDb> Catalogue = ComputerItemsDb::Instance;

    ItemsTest() {
        RegisterCatalogueTypes();
        User->Inventory->ComputerItems.Clear();
    }

    // The rarest of a kind.
    ItemInfo::Item Best(ItemCategory category) const {
        // Of several items with the same Points the first one wins, as max_element keeps the
        // earliest. The category must hold at least one item, because the result is dereferenced.
        const auto items = Catalogue->GetItems(category);
        return *std::ranges::max_element(items, {}, [](const auto& item) { return item->Points; });
    }
    // Makes separate references to one item and adds them through the manager. They are shared
    // with the inventory, so a test can mark a returned copy afterwards and the card takes the
    // mark into account.
    static References Own(const ItemInfo::Item& item, int count) {
        References copies;
        for (int i = 0; i < count; i++) copies.push_back(item->CreateReference("test"));
        Core::UserService::Managers().ComputerItemsManager->AddItems(copies);
        return copies;
    }
    // A reused cell keeps the button it was given and only a cell without one gets a new
    // component, so calling this twice on a cell adds just one.
    static GridHWButton& TileOn(GameObject& object) {
        auto* tile = object.GetComponent<GridHWButton>();
        return tile ? *tile : *object.AddComponent<GridHWButton>();
    }
    float Money() const { return (*User->Wallet)[CurrencyType::SOFT].Value(); }
    // Takes the text as shown by the first label on or below the named object. The object must
    // exist, so the card has to be open by then.
    static std::string Read(const char* name) { return Driver::Find(name)->GetComponentInChildren<Label>()->ShownText(); }
    // The pause lets a window open or close before the next name is looked up.
    void TapAndWait(const char* name) {
        Tap(Driver::Find(name));
        Wait(0.3);
    }
};

}

// A card given an item instead of references has no copies behind it, so it offers no sale.
// Thermal grease has no score, which is why one is expected for the other two kinds only.
TEST_F(ItemsTest, ACardTellsAllOfAPartThatIsOnlyLookedAt) {
    for (const ItemCategory category : {ItemCategory::GPU, ItemCategory::Motherboard, ItemCategory::ThermalGrease}) {
        const auto item = Best(category);
        ItemSpecification::Open()->Set(item);
        Wait(0.5);
        Save("card-" + NameOf(category));
        EXPECT_EQ(Read("Name"), item->Model + " " + item->Manufacturer);
        EXPECT_FALSE(Driver::Find("Sell"));
        EXPECT_EQ(Driver::Find("Score") != nullptr, category != ItemCategory::ThermalGrease);
        // The card must be gone before the next one opens, since Driver::Find goes by name and
        // could meet the old one.
        Press("Escape");
        Wait(0.3);
        EXPECT_FALSE(Driver::Find("Card"));
    }
    EXPECT_THAT(Errors, IsEmpty());
}

// Seven copies are owned, but copies[1] belongs to an order and copies[2] is used, so five may be
// sold. Selling two and then the other three must leave just those two, and the card stays open
// until Close is tapped.
TEST_F(ItemsTest, ACardSellsTheCopiesThatMayBeSold) {
    const auto item = Best(ItemCategory::GPU);
    References copies = Own(item, 7);
    copies[1]->SetOrderId("order");
    copies[2]->SetPartUsed();
    const float before = Money();
    // Asking the manager for the price keeps the test true when prices in the catalogue change.
    const auto price = static_cast<float>(Core::Managers::ComputerItemsManager::GetSaleGold(*item));
    auto* card = ItemSpecification::Open();
    card->Set(copies);
    std::vector<int> left;
    // Collecting the calls, and not just the last count, also shows that closing reports once.
    card->OnClose.Add([&](int count) { left.push_back(count); });
    Wait(0.3);
    EXPECT_THAT(Read("Name"), HasSubstr("(×7)"));
    Save("card-own");

    // The best parts are locked from the start.
    TapAndWait("Sell");
    TapAndWait("\"Yes\"");
    EXPECT_EQ(Read("HowMany"), "5") << "one belongs to a customer, and one is used";
    // One brings the number down from five to one, and More raises it to two. The title then goes
    // from ×7 to ×5, because it still counts the two copies that can't be sold.
    TapAndWait("One");
    TapAndWait("More");
    Save("card-count");
    TapAndWait("Confirm");
    EXPECT_EQ(Money(), before + 2 * price);
    EXPECT_THAT(Read("Name"), HasSubstr("(×5)"));

    TapAndWait("Sell");
    // The number isn't touched this time, so it stands at the three copies still for sale: 2 + 3
    // makes the five prices checked below.
    TapAndWait("\"Yes\"");
    TapAndWait("Confirm");
    EXPECT_EQ(Money(), before + 5 * price) << "a second sale sells what was chosen, and no more";
    // Neither of the two copies left may be sold, so the key to sell goes away while the card
    // stays.
    EXPECT_FALSE(Driver::Find("Sell"));
    EXPECT_THAT(User->Inventory->ComputerItems, ElementsAre(copies[1], copies[2]));
    TapAndWait("Close");
    EXPECT_THAT(left, ElementsAre(2));
}

// Selling the last copies closes the card without a tap on Close. The same references are then
// shown once more, and as the inventory no longer holds them, the card must not offer them a
// second time.
TEST_F(ItemsTest, ACardGoesWithTheLastCopyAndSellsNoneThatIsGone) {
    const auto item = Best(ItemCategory::RAM);
    const References copies = Own(item, 2);
    const float before = Money();
    auto* card = ItemSpecification::Open();
    card->Set(copies);
    // Starts at -1, because 0 is the expected answer and would hide a callback that didn't come.
    int left = -1;
    card->OnClose.Add([&](int count) { left = count; });
    Wait(0.3);
    TapAndWait("Sell");
    TapAndWait("\"Yes\"");
    TapAndWait("Confirm");
    Wait(0.3);
    EXPECT_EQ(left, 0);
    EXPECT_FALSE(Driver::Find("Card"));

    const float after = Money();
    EXPECT_GT(after, before);
    ItemSpecification::Open()->Set(copies);
    Wait(0.3);
    EXPECT_FALSE(Driver::Find("Sell"));
}

// Grids reuse a few cells for many items, so a tile must clear what its last part left behind. The
// test marks some of the first four tiles, scrolls to the end and back, and looks for traces at
// both ends.
TEST_F(ItemsTest, TilesShowTheirPartWhateverTheyShowedBefore) {
    std::vector<Keeper> keepers;
    for (const auto& item : Catalogue->GetItems(ItemCategory::All)) {
        // The number of copies goes round in fours: items 0, 1, 2 and 3 get 1, 2, 3 and 150
        // copies, and item 4 begins again with 1. The second of each round has one used copy and
        // the third has one that belongs to an order, so neighbouring tiles differ in what they
        // have to show.
        const int count = static_cast<int>(keepers.size()) % 4 + 1;
        References copies;
        for (int i = 0; i < (count == 4 ? 150 : count); i++) copies.push_back(item->CreateReference("test"));
        if (count == 2) copies[0]->SetPartUsed();
        if (count == 3) copies[0]->SetOrderId("order");
        keepers.push_back(std::make_shared<InventoryItemKeeper>(item, copies));
    }
    GameObject* window = Build(R"(<WindowFrame text="Parts" icon="package-variant-closed" left="36" top="56" width="1848" height="1000">
        <ScrollGrid name="Large" layout="parts/Tile" cell="262 304" gap="14 18" padding="14 18 14 30" left="30" width="1130" top="50" bottom="40"/>
        <ScrollGrid name="Small" layout="parts/SmallTile" cell="172 176" gap="14 18" padding="14 18 14 30" left="1200" right="30" top="50" bottom="40"/>
    </WindowFrame>)");
    // Has to come before the grids are filled, since their cells are made from the layouts named
    // above.
    Layout::SetFolder(Home / "assets/layouts");
    // ShowCell is set before the count, so that the grid knows how to fill its cells when it
    // learns how many items there are. After two frames the cells can be reached through
    // VisibleItems.
    const auto fill = [&](const char* name) {
        auto* grid = window->Find(name)->GetComponentInChildren<VirtualGrid>();
        // Serves new cells and reused ones alike, so Set has to replace the earlier part
        // completely.
        grid->ShowCell = [&](GameObject& cell, int item) { TileOn(cell).Set(keepers[static_cast<std::size_t>(item)]); };
        grid->SetCount(static_cast<int>(keepers.size()));
        Frames(2);
        return grid;
    };
    VirtualGrid *large = fill("Large"), *small = fill("Small");
    // The choice and the lock belong to the part, while the two marks after them are set on the
    // tiles alone. That decides what must outlast the scrolling: the choice comes back with its
    // keeper, and the marks vanish once the tile is set again.
    keepers[1]->SetSelected(true);
    Core::UserService::Managers().ComputerItemsManager->LockItems({keepers[0]->Item});
    large->VisibleItems()[2].Cell->GetComponent<GridHWButton>()->SetUnfit("Does not fit");
    large->VisibleItems()[3].Cell->GetComponent<GridHWButton>()->SetIsNew(true);
    Wait(0.3);
    Save("tiles");

    // Down and up again: every cell now shows what a new one would.
    for (VirtualGrid* grid : {large, small}) {
        // The last item is thermal grease, which has no score and wasn't chosen. Its cell may have
        // shown a part with either before, so both must have been switched off by Set.
        grid->ScrollTo(grid->Count() - 1, false);
        Frames(2);
        const auto* last = grid->VisibleItems().back().Cell->GetComponent<GridHWButton>();
        EXPECT_EQ(last->ItemKeeper->Item->Category(), ItemCategory::ThermalGrease);
        EXPECT_FALSE(last->Object()->Find("Score")->IsActive());
        EXPECT_FALSE(last->Object()->Find("Chosen")->IsActive());
        Save(grid == large ? "tiles-large" : "tiles-small");
        grid->ScrollToStart();
        Frames(2);
        // Back at the start the first part has its score again, and the second is still chosen
        // because its keeper remembers it.
        EXPECT_TRUE(grid->VisibleItems()[0].Cell->Find("Score")->IsActive());
        EXPECT_TRUE(grid->VisibleItems()[1].Cell->Find("Chosen")->IsActive());
        // A mark that isn't there at all is as good as a hidden one, so a missing child passes
        // too.
        for (const auto& [index, cell] : grid->VisibleItems()) {
            for (const char* gone : {"Unfit", "New"})
                EXPECT_FALSE(cell->Find(gone) && cell->Find(gone)->IsActive()) << index << " " << gone;
        }
    }
    EXPECT_THAT(Errors, IsEmpty());
}

// Copies of the same item share a stack, and stacks come in the order in which their first copy
// lies in the inventory. In the used inventory the marks on a copy count as well.
TEST_F(ItemsTest, LikePartsLieOnOneStack) {
    // Writes stacks as ID*count, one after the other, so a single comparison checks the grouping,
    // the sizes and the order.
    const auto seen = [](const TransferItems::Stacks& stacks) {
        std::string text;
        for (const auto& stack : stacks) text += stack->Item->ID + "*" + std::to_string(stack->Count()) + " ";
        return text;
    };
    const auto part = [&](const char* id) { return (*Catalogue)[id]->CreateReference("shop"); };
    const auto ofOrder = part("RM-01"), gone = part("RM-01");
    // The source doesn't split a stack: this copy joins the one from the shop, which gives
    // RM-01*2.
    ofOrder->Source = "order";
    // The stack goes by the ID that the copy has now and not by the item it was created from, so
    // RM-XX-0123 turns up as RM-XX.
    gone->ID = "RM-XX-0123";
    User->Inventory->ComputerItems.ForceAdd({part("RM-01"), part("MB-01"), ofOrder, gone, part("ST-03")});
    EXPECT_EQ(seen(TransferItems::GetInventoryItems(ItemCategory::RAM)), "RM-01*2 RM-XX*1 ") << "whatever one owns can be seen";
    // Categories can be joined like flags. RM-01 stays one stack of two although MB-01 lies
    // between its copies.
    EXPECT_EQ(seen(TransferItems::GetInventoryItems(ItemCategory::RAM | ItemCategory::Motherboard)), "RM-01*2 MB-01*1 RM-XX*1 ");
    EXPECT_EQ(seen(TransferItems::GetInventoryItems(ItemCategory::Drive)), "ST-03*1 ");
    // None matches nothing here, whereas GetUsedInventoryItems below is given None and still
    // returns all eight copies.
    EXPECT_EQ(seen(TransferItems::GetInventoryItems(ItemCategory::None)), "");
    Core::Filters::ItemFilter filter;
    filter.AddCriterion({"ID", Core::Filters::Comparison::Equals, "MB-01"});
    EXPECT_EQ(seen(TransferItems::GetInventoryItems(ItemCategory::All, filter)), "MB-01*1 ");

    // Copies 0 and 3 are used, 1 and 4 belong to one order and 5 to another, while 2, 6 and 7
    // carry no mark. The two pairs make stacks of two. Copies 2, 5, 6 and 7 lie alone, as those
    // without a mark aren't joined here, so eight copies give six stacks.
    References used;
    for (int i = 0; i < 8; i++) used.push_back(part("RM-01"));
    for (int i : {0, 3}) used[static_cast<std::size_t>(i)]->SetPartUsed();
    for (int i : {1, 4}) used[static_cast<std::size_t>(i)]->SetOrderId("one");
    used[5]->SetOrderId("other");
    User->Inventory->UsedComputerItems.ForceAdd(used);
    EXPECT_EQ(seen(TransferItems::GetUsedInventoryItems(ItemCategory::None)), "RM-01*2 RM-01*2 RM-01*1 RM-01*1 RM-01*1 RM-01*1 ");
}

// Measures one tile with each item of the catalogue in German and in English, so a name or
// translation that is too long fails together with its ID.
TEST_F(ItemsTest, ATileHasRoomForAllThatItSays) {
    GameObject* tile = Build("<Tile left=\"100\" top=\"100\"/>")->Find("Tile");
    const auto widthOf = [&](const char* label) {
        // With endless width the text isn't wrapped, so X is the length it would like to have and
        // not what the tile leaves it.
        return tile->Find(label)->GetComponent<Label>()->PreferredSize({TextRequest::Endless, 0})->X;
    };
    for (const char* language : {"de", "en"}) {
        Store.Set("LOCALIZATION_SERVICE_LAST_USED_LANGUAGE_KEY", language);
        // Run after the key is stored, so that the service picks up the language just chosen.
        QUELVOAPI::Localization::LocalizationService::Instance->Execute();
        for (const auto& item : Catalogue->GetItems(ItemCategory::All)) {
            TileOn(*tile).Set(std::make_shared<InventoryItemKeeper>(item, References()));
            const float room = tile->Find("Name")->Transform.Size().X;
            EXPECT_LE(widthOf("Name"), room) << language << " " << item->ID << " " << item->Manufacturer << " " << item->Model;
            // Both facts are measured against the width of the name, less 10 to keep them apart:
            // in a room of 200 they may take 190 together.
            EXPECT_LE(widthOf("Fact") + widthOf("Fact2"), room - 10) << language << " " << item->ID;
        }
    }
}

// Opens the tip for each listed kind in both languages and checks that its three texts fit their
// boxes. None has no page, so asking for it must open nothing.
TEST_F(ItemsTest, EachKindOfPartsHasAPageForNewcomers) {
    for (const char* language : {"de", "en"}) {
        Store.Set("LOCALIZATION_SERVICE_LAST_USED_LANGUAGE_KEY", language);
        QUELVOAPI::Localization::LocalizationService::Instance->Execute();
        for (const ItemCategory category :
             {ItemCategory::Case, ItemCategory::Motherboard, ItemCategory::CPU, ItemCategory::RAM, ItemCategory::GPU, ItemCategory::SATA,
              ItemCategory::M2, ItemCategory::Drive, ItemCategory::Cooler, ItemCategory::PowerSupply, ItemCategory::ThermalGrease,
              ItemCategory::All}) {
            ItemsTip::ShowTipPanel(category);
            Wait(0.5);
            Save("tip-" + NameOf(category) + "-" + language);
            for (const char* line : {"What", "Fits", "Where"}) {
                const GameObject* text = Driver::Find(line);
                const Vec2 room = text->Transform.Size();
                // The width is fixed and the height left open, so Y is the height of the wrapped
                // text.
                EXPECT_LE(text->GetComponent<Label>()->PreferredSize({room.X, TextRequest::Endless})->Y, room.Y)
                    << NameOf(category) << " " << language;
            }
            // The panel must be gone before the next one is asked for, or the old texts could be
            // measured under the new name.
            Press("Escape");
            Wait(0.5);
            EXPECT_FALSE(Driver::Find("ItemsTip"));
        }
    }
    ItemsTip::ShowTipPanel(ItemCategory::None);
    EXPECT_FALSE(Driver::Find("ItemsTip"));
    EXPECT_THAT(Errors, IsEmpty());
}

// One tile is given several keepers in turn, and it must speak for and listen to the last one
// alone.
TEST_F(ItemsTest, ATileTellsItsKeeperOfTapsAndFollowsItsChoice) {
    const Keeper first = std::make_shared<InventoryItemKeeper>(Best(ItemCategory::CPU), References());
    const Keeper second = std::make_shared<InventoryItemKeeper>(Best(ItemCategory::GPU), References());
    std::string heard;
    for (const Keeper& keeper : {first, second}) {
        keeper->OnShortTap.Add([&](InventoryItemKeeper& tapped) { heard += "short " + tapped.Item->ID + ";"; });
        keeper->OnLongTap.Add([&](InventoryItemKeeper& tapped) { heard += "long " + tapped.Item->ID + ";"; });
    }
    auto* tile = &TileOn(*Build("<SmallTile left=\"100\" top=\"100\"/>")->Find("SmallTile"));
    // Moving on to second must end the tie to first, and setting second again must not double it:
    // a doubled tie could put "short" into heard twice for one tap.
    for (const Keeper& keeper : {first, second, second}) tile->Set(keeper);
    Frames(1);
    Tap(tile->Object());
    PressAt(tile->Object()->Transform.RootRect().Center());
    // Held for 1.1 seconds the press counts as long, and letting go must not add a short tap.
    Wait(1.1);
    Release();
    EXPECT_EQ(heard, "short " + second->Item->ID + ";long " + second->Item->ID + ";");

    const auto isOn = [&](const char* part) { return tile->Object()->Find(part)->IsActive(); };
    // The tile shows second by now, so a choice made on first must not reach it.
    first->SetSelected(true);
    EXPECT_FALSE(isOn("Chosen"));
    // Set before the choice, so that the tile finds it when told of the change and shows the tick
    // as well. The flag is static and outlives the test, so it is switched off again below.
    MultiSelect::IsActive = true;
    second->SetSelected(true);
    EXPECT_TRUE(isOn("Chosen"));
    EXPECT_TRUE(isOn("Ticked"));
    MultiSelect::IsActive = false;
    second->SetSelected(false);
    EXPECT_FALSE(isOn("Chosen"));
    EXPECT_FALSE(isOn("Ticked"));
}

TEST_F(ItemsTest, PicturesAreFoundByTheWordsOfTheData) {
    const auto gpu = Best(ItemCategory::GPU);
    // The background goes by the first word of the rarity in lower case: Epic would give
    // ui-tile-epic. Without a space, find returns npos and substr keeps the whole text.
    const std::string tile = "ui-tile-" + Engine::Text::Lower(gpu->Rarity.substr(0, gpu->Rarity.find(' ')));
    // A null Sprite means that the picture isn't checked, while an empty string is a result to be
    // expected. The pointers into gpu and tile stay valid, as both outlive the table.
    const struct {
        const char *Group, *Name, *Sprite, *Ground;
    } cases[] = {{"currency", "SOFT", "cur-coin", "ui-tile-rare"},
                 {"currency", "HARD", "cur-gem", "ui-tile-legendary"},
                 {"currency", "STAR", "cur-star", "ui-tile-basic"},
                 {"reputation", "Reputation", "reputation-Reputation", "ui-tile-rare"},
                 {"interior_items", "OR-001", "interior-OR-001", ""},
                 {"items", gpu->ID.c_str(), nullptr, tile.c_str()},
                 {"computer_items", "GP-none", "carton", ""},
                 {"loot_box", "Epic", "chest-Epic", "ui-tile-epic"},
                 {"boosters", "OrderDeliveryBooster_50", nullptr, "ui-tile-epic"},
                 {"unlock_reward", "Mining", nullptr, "ui-tile-legendary"},
                 {"nobody", "knows", "", ""}};
    for (const auto& [group, name, sprite, ground] : cases) {
        if (sprite) EXPECT_EQ(AssetsService::GetSpriteByGroup(group, name), sprite) << group << " " << name;
        EXPECT_EQ(AssetsService::GetRewardBGByGroup(group, name), ground) << group << " " << name;
    }
    // Asks the canvas and not just the service, so an icon name without a picture fails here.
    for (const auto& [prefix, category] : ItemsIDPrefix::All)
        EXPECT_TRUE(Canvas::Instance->Has(AssetsService::GetCategoryIcon(category))) << prefix;
    // Old saves may have computers in cases that are no longer made.
    EXPECT_EQ(AssetsService::GetCase("CS-none"), "carton");
    EXPECT_EQ(AssetsService::GetCaseShadow("CS-none"), "");
}

}
