/*
 * Checks the shipped catalogues and texts rather than code, so a failure here usually calls for a
 * change of data. Each demand of a game is tried on computers filled with parts that are for sale,
 * and the number of parts that meet it serves as its measure. From this follow that no demand is
 * impossible and that the games are spread over the graphics cards.
 */
#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Computer/Computer.h"
#include "Core/Software/RegisterTypes.h"
#include "Core/Software/SoftwareDb.h"
#include "Core/Texts.h"
#include "Source.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Databases;
using namespace Wirecat::Core::Databases::Software;

namespace {

// What the largest boards hold of one kind of part.
constexpr int Slots = 4;

// The software as it is shipped.
struct SoftwareContentTest : testing::Test {
    std::shared_ptr<const SoftwareDb> Db;
    std::shared_ptr<const ComputerItemsDb> Parts;

    SoftwareContentTest() {
        Databases::RegisterTypes();
        Software::RegisterTypes();
        // Any error in the shipped files throws, so no title can drop out unseen before the
        // checks.
        Db = CatalogueFile::Load<SoftwareDb>(BuiltAssets / "data/SoftwareDb.json", ThrowJsonError);
        Parts = CatalogueFile::Load<ComputerItemsDb>(BuiltAssets / "data/ComputerItems.json", ThrowJsonError);
    }

    // How many parts for sale do for it, in as many slots as there are.
    long CountPartsFor(const Requirement& requirement) const {
        // Each part is tried alone, in four copies. That matters for sums: a demand for 32 GB of
        // RAM is met by a part of 8 GB.
        return std::ranges::count_if(Parts->Shop(requirement.Category()), [&](const auto& part) {
            ComputerSystem::Computer computer;
            for (int slot = 0; slot < Slots; ++slot) computer.Items.Add(part->CreateReference("test"));
            return requirement.IsMet(computer, *Parts, *Db);
        });
    }
};

}

// Frame rates are worked out from all seven kinds.
TEST_F(SoftwareContentTest, DemandsOfPartsWhatSomePartHas) {
    for (const auto& game : Db->Games) {
        for (const auto* requirements : {&game->MinimalRequirements, &game->RecomendedRequirements}) {
            std::set<std::string_view> kinds;
            for (const auto& requirement : *requirements) {
                kinds.insert(requirement->NameKey());
                EXPECT_GT(CountPartsFor(*requirement), 0)
                    << game->Model << ": " << requirement->NameKey() << " " << requirement->Description();
            }
            // The set ignores repeated kinds, so a second demand of one kind can't make up for one
            // that is lacking.
            EXPECT_EQ(kinds.size(), 7u) << game->Model;
        }
    }
}

// Every few graphics cards there is a game that wanted the next one.
TEST_F(SoftwareContentTest, HasGamesForEachStage) {
    const long all = std::ssize(Parts->Shop(ItemCategory::GPU));
    // 0 and the number of all cards are the ends of the scale, so the gaps before the first and
    // after the last game are checked too.
    std::vector<long> cards{0, all};
    for (const auto& game : Db->Games) {
        // The strictest graphics demand decides. A game without one counts as content with all
        // cards.
        long enough = all;
        for (const auto& requirement : game->RecomendedRequirements) {
            if (requirement->Category() == ItemCategory::GPU) enough = std::min(enough, CountPartsFor(*requirement));
        }
        cards.push_back(enough);
    }
    std::ranges::sort(cards);
    // The division drops the remainder: with 20 cards a gap may be 6. Counts of 0, 5, 11, 14 and
    // 20 would pass, while 0, 7 and 20 would not.
    for (std::size_t i = 1; i < cards.size(); ++i) EXPECT_LE(cards[i] - cards[i - 1], all / 3) << "after " << cards[i - 1];
}

TEST_F(SoftwareContentTest, HasATextForEachTitle) {
    // Only a description is looked up for games, whereas programs need a translated name as well.
    for (const auto& game : Db->Games) ExpectText("PR_DESCRIPTION/" + game->ID + "_description");
    for (const auto& program : Db->Programs) {
        ExpectText("PR_DESCRIPTION/" + program->ID + "_name");
        ExpectText("PR_DESCRIPTION/" + program->ID + "_description");
    }
}
