#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Computer/Computer.h"
#include "Core/Software/RegisterTypes.h"
#include "Core/Software/SoftwareDb.h"
#include "engine/storage/Files.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Databases;
using namespace Wirecat::Core::Databases::Software;

namespace {

const std::filesystem::path Assets = std::filesystem::path(SOURCE_DIR) / "assets";
// What the largest boards hold of one kind of part.
constexpr int Slots = 4;

// The software as it is shipped.
struct SoftwareContentTest : testing::Test {
    std::shared_ptr<const SoftwareDb> Db;

    SoftwareContentTest() {
        Databases::RegisterTypes();
        Software::RegisterTypes();
        Db = CatalogueFile::Load<SoftwareDb>(Assets / "data/SoftwareDb.json", ThrowJsonError);
    }
};

}

// Frame rates are worked out from all seven kinds.
TEST_F(SoftwareContentTest, DemandsOfPartsWhatSomePartHas) {
    const auto items = CatalogueFile::Load<ComputerItemsDb>(Assets / "data/ComputerItems.json", ThrowJsonError);
    for (const auto& game : Db->Games) {
        for (const auto* requirements : {&game->MinimalRequirements, &game->RecomendedRequirements}) {
            std::set<std::string_view> kinds;
            for (const auto& requirement : *requirements) {
                kinds.insert(requirement->NameKey());
                const auto isMetBy = [&](const auto& part) {
                    ComputerSystem::Computer computer;
                    for (int slot = 0; slot < Slots; ++slot) computer.Items.Add(part->CreateReference("test"));
                    return requirement->IsMet(computer, *items, *Db);
                };
                EXPECT_TRUE(std::ranges::any_of(items->Shop(requirement->Category()), isMetBy))
                    << game->Model << ": " << requirement->NameKey() << " " << requirement->Description();
            }
            EXPECT_EQ(kinds.size(), 7u) << game->Model;
        }
    }
}

TEST_F(SoftwareContentTest, HasATextForEachTitle) {
    for (const char* language : {"en", "de"}) {
        OrderedMap<std::string, std::string> texts;
        FromJson(Files::Read(Assets / "texts/Localizations" / (std::string(language) + ".json")), texts, ThrowJsonError);
        const auto check = [&](const std::string& key) { EXPECT_TRUE(texts.Contains(key)) << key << " in " << language; };
        for (const auto& game : Db->Games) check("PR_DESCRIPTION/" + game->ID + "_description");
        for (const auto& program : Db->Programs) {
            check("PR_DESCRIPTION/" + program->ID + "_name");
            check("PR_DESCRIPTION/" + program->ID + "_description");
        }
    }
}
