#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/Rarity.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Catalogue/Workbench.h"
#include "engine/storage/Files.h"
#include "engine/values/Text.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Databases;

namespace {

const std::filesystem::path Assets = std::filesystem::path(SOURCE_DIR) / "assets";

// The parts as they are shipped.
struct ContentTest : testing::Test {
    std::shared_ptr<const ComputerItemsDb> Db;

    ContentTest() {
        RegisterTypes();
        Db = CatalogueFile::Load<ComputerItemsDb>(Assets / "data/ComputerItems.json", ThrowJsonError);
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
    for (const auto& item : Db->GetItems(ItemCategory::All)) {
        EXPECT_EQ((*Db)[item->ID], item) << item->ID << " is there twice, or in the wrong list";
        EXPECT_NO_THROW(ComputerItems::RarityExtensions::GetRarity(item->Rarity)) << item->ID;
        EXPECT_TRUE(Db->Rarities.Contains(item->Rarity)) << item->ID;
        EXPECT_GT(item->Price, 0) << item->ID;
    }
    EXPECT_EQ(Db->Rarities.Count(), 18);
}

TEST_F(ContentTest, HasATextForAllThatItTells) {
    for (const char* language : {"en", "de"}) {
        OrderedMap<std::string, std::string> texts;
        FromJson(Files::Read(Assets / "texts/Localizations" / (std::string(language) + ".json")), texts, ThrowJsonError);
        const auto check = [&](const std::string& key) { EXPECT_TRUE(texts.Contains(key)) << key << " in " << language; };
        for (const auto& item : Db->GetItems(ItemCategory::All)) {
            for (const auto& [key, value] : item->VisualizeFields()) {
                check(key);
                if (value.find('/') != std::string::npos) check(value);
            }
            // Without a language, a label is its key and a blank.
            for (const auto& [label, value] : item->GetSpecifications()) check(Text::Trim(label));
        }
    }
}
