#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/Rarity.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Catalogue/Workbench.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Texts.h"
#include "Source.h"
#include "engine/values/Text.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Databases;
using namespace Wirecat::Core::Databases::ComputerItems;

namespace {

// Whoever buys a whole computer pays the price of its parts, divided by this.
constexpr int BuyerShare = 150;
// Customers may ask for as many threads as this, on whatever board they have.
constexpr int WantedThreads = 16;
// The most by which a part costs more than the one before it.
constexpr float LargestStep = 1.7F;

// The kinds of parts that don't fit every board.
constexpr ItemCategory FittingBoards = ItemCategory::Case | ItemCategory::CPU | ItemCategory::Cooler | ItemCategory::RAM;

// Cases say nothing of boards: it is the board that has to go in.
bool Fit(const ComputerItem& board, const ComputerItem& part) {
    return (part.Category() == ItemCategory::Case ? board.IsCompatibleWith(part) : part.IsCompatibleWith(board)).IsFit;
}

int RankOf(const ComputerItem& item) { return RarityExtensions::RarityOrder(RarityExtensions::GetRarity(item.Rarity)); }

// The parts as they are shipped.
struct ContentTest : testing::Test {
    std::shared_ptr<const ComputerItemsDb> Db;

    ContentTest() {
        RegisterTypes();
        Db = CatalogueFile::Load<ComputerItemsDb>(BuiltAssets / "data/ComputerItems.json", ThrowJsonError);
    }

    // Puts in one part after the other, each into the next slot of its kind, and gives the score. None may have anything against it.
    int Assemble(std::initializer_list<const char*> ids) {
        Workbench computer;
        int score = 0;
        for (const char* id : ids) {
            const auto item = (*Db)[id];
            if (!item) {
                ADD_FAILURE() << "There is no " << id;
                continue;
            }
            const int slot = computer.Count(item->Category());
            const auto fit = item->CanBeInserted(computer, slot);
            EXPECT_TRUE(fit && fit.Errors.empty()) << id << ": " << (fit.Errors.empty() ? "" : fit.Errors.front().DebugError);
            computer.Put(item, slot);
            score += item->Points;
        }
        return score;
    }
};

}

TEST_F(ContentTest, MakesAComputerForABeginner) {
    const int score = Assemble({"CS-04", "MB-01", "CP-01", "TG-000", "CL-03", "RM-02", "GP-01", "ST-01", "PS-22"});
    EXPECT_GT(score, 4000);
    EXPECT_LT(score, 5000);
}

// Whoever has it can take any order there is.
TEST_F(ContentTest, MakesAComputerToDreamOf) {
    EXPECT_GT(Assemble({"CS-05", "MB-21", "CP-02", "TG-04", "CL-21", "RM-21", "RM-21", "RM-21", "RM-21", "GP-11", "GP-11", "M2-21", "M2-21",
                        "ST-21", "ST-21", "ST-21", "ST-21", "PS-21"}),
              50'000);
}

TEST_F(ContentTest, IsFoundSoldAndColouredByWhatItSays) {
    std::set<std::string> names;
    for (const auto& item : Db->GetItems(ItemCategory::All)) {
        EXPECT_EQ((*Db)[item->ID], item) << item->ID << " is there twice, or in the wrong list";
        EXPECT_TRUE(names.insert(item->Model).second) << item->Model << " is the name of two";
        EXPECT_NO_THROW(RarityExtensions::GetRarity(item->Rarity)) << item->ID;
        EXPECT_TRUE(Db->Rarities.Contains(item->Rarity)) << item->ID;
        if (item->Category() == ItemCategory::ThermalGrease) continue;
        EXPECT_GT(item->HardPrice, 0) << item->ID;
        EXPECT_GE(item->Price / BuyerShare, Managers::ComputerItemsManager::GetSaleGold(*item)) << item->ID << " brings more by itself";
    }
    EXPECT_EQ(Db->Rarities.Count(), 18);
}

// Each in every slot that the board has, and the strongest that fit: there must be a power supply even for those.
TEST_F(ContentTest, FillsEachBoard) {
    for (const auto& board : Db->Motherboards) {
        SCOPED_TRACE(board->Model);
        Workbench computer;
        const auto fill = [&](ItemCategory category, int slots, const auto& isWanted) {
            auto parts = Db->Shop(category);
            // The largest modules fill a board before its slots are taken.
            if (category != ItemCategory::RAM) std::ranges::reverse(parts);
            for (int slot = 0; slot < slots; ++slot) {
                const auto part = std::ranges::find_if(parts, [&](const auto& candidate) {
                    const auto fit = candidate->CanBeInserted(computer, slot);
                    return fit && fit.Errors.empty() && isWanted(*candidate);
                });
                ASSERT_NE(part, parts.end()) << NameOf(category) << " " << slot;
                computer.Put(*part, slot);
            }
        };
        const auto any = [](const ComputerItem&) { return true; };
        fill(ItemCategory::Case, 1, [&](const ComputerItem& pcCase) { return board->IsCompatibleWith(pcCase).IsFit; });
        computer.Put(board);
        fill(ItemCategory::CPU, 1, any);
        fill(ItemCategory::Cooler, 1, any);
        fill(ItemCategory::RAM, board->Slots.RAM, any);
        fill(ItemCategory::GPU, board->Slots.GPU, any);
        fill(ItemCategory::SATA, board->Slots.SATA, any);
        fill(ItemCategory::M2, board->Slots.M2, any);
        fill(ItemCategory::PowerSupply, 1, any);
    }
}

TEST_F(ContentTest, HasABoardForEachPart) {
    for (const auto& item : Db->GetItems(FittingBoards)) {
        EXPECT_TRUE(std::ranges::any_of(Db->Motherboards, [&](const auto& board) { return Fit(*board, *item); })) << item->Model;
    }
}

// Nobody saves for a board that takes no memory yet, or for a processor without a board.
TEST_F(ContentTest, SellsNothingBeforeWhatItFits) {
    const auto check = [&](ItemCategory category, ItemCategory partners) {
        for (const auto& item : Db->Shop(category)) {
            const auto offered = Db->Shop(partners);
            EXPECT_TRUE(std::ranges::any_of(offered,
                                            [&](const auto& partner) {
                                                return partner->OpenLevel <= item->OpenLevel &&
                                                       (Fit(*item, *partner) || Fit(*partner, *item));
                                            }))
                << item->Model << " needs a " << NameOf(partners);
        }
    };
    for (const auto& [prefix, category] : ItemsIDPrefix::All) {
        if (!(category & FittingBoards)) continue;
        check(category, ItemCategory::Motherboard);
        check(ItemCategory::Motherboard, category);
    }
}

// Customers bring computers with older boards, which they want to keep.
TEST_F(ContentTest, HasWhatCustomersAskFor) {
    for (const auto& board : Db->Motherboards) {
        if (board->MemoryType == "DDR5") continue;
        SCOPED_TRACE(board->Model);
        EXPECT_GT(board->Slots.SATA, 0);
        EXPECT_GT(board->Slots.GPU, 0);
        EXPECT_TRUE(std::ranges::any_of(
            Db->CPUs, [&](const auto& cpu) { return cpu->ThreadCount >= WantedThreads && cpu->IsCompatibleWith(*board); }));

        const auto fits = [&](const auto& item) { return item->Category() == ItemCategory::PowerSupply || item->IsCompatibleWith(*board); };
        for (const auto& old :
             Db->GetItems(ItemCategory::Cooler | ItemCategory::RAM | ItemCategory::GPU | ItemCategory::Drive | ItemCategory::PowerSupply)) {
            if (!fits(old) || RankOf(*old) >= RarityExtensions::RarityOrder(Rarity::Legendary_I)) continue;
            EXPECT_TRUE(
                std::ranges::any_of(Db->Shop(old->Category()), [&](const auto& item) { return item->Points > old->Points && fits(item); }))
                << "Nothing is better than " << old->Model;
        }
    }
}

// Of each kind the player can buy something at once, something of each group of rarities later, and never has to save for long until
// the next part, which is always worth it.
TEST_F(ContentTest, TemptsWithTheNextStep) {
    for (const auto& [prefix, category] : ItemsIDPrefix::All) {
        auto items = Db->Shop(category);
        std::ranges::sort(items, {}, [](const auto& item) { return item->Price; });
        EXPECT_EQ(items.front()->OpenLevel, 1) << prefix;
        std::set<int> groups{0};
        for (std::size_t i = 1; i < items.size(); ++i) {
            const ComputerItem &last = *items[i - 1], &next = *items[i];
            SCOPED_TRACE(last.Model + ", " + next.Model);
            EXPECT_GT(next.Points, last.Points);
            EXPECT_GE(next.OpenLevel, last.OpenLevel);
            EXPECT_GE(RankOf(next), RankOf(last));
            EXPECT_LE(static_cast<float>(next.Price), static_cast<float>(last.Price) * LargestStep);
            groups.insert(RankOf(next) / 3);
        }
        EXPECT_EQ(groups.size(), 6U) << prefix;
    }
}

TEST_F(ContentTest, HasATextForAllThatItTells) {
    for (const auto& item : Db->GetItems(ItemCategory::All)) {
        for (const auto& [key, value] : item->VisualizeFields()) {
            ExpectText(key);
            if (value.find('/') != std::string::npos) ExpectText(value);
        }
        // Without a language, a label is its key and a blank.
        for (const auto& [label, value] : item->GetSpecifications()) ExpectText(Text::Trim(label));
    }
}
