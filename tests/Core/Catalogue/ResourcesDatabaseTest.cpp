/*
 * Loads the shipped upgrade resources and checks that a piece leads back to its resource. Two
 * pieces of one resource have different identifiers, yet both a piece's identifier and the
 * resource's own find the same object, compared by address. An unknown identifier gives null.
 */
#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/Catalogue/CatalogueFile.h"
#include "Source.h"

#include <gtest/gtest.h>

using namespace Wirecat::Core::Databases;
using namespace Wirecat::Core::Databases::UpgradeResources;
using QUELVOAPI::Data::Identifier;

TEST(ResourcesDatabase, KnowsEachPieceOfAResource) {
    const auto db = CatalogueFile::Load<ResourcesDatabase>(BuiltAssets / "data/UpgradeResources.json", Engine::ThrowJsonError);
    ASSERT_FALSE(db->MapResources.empty());
    for (const Resource& resource : db->MapResources) {
        const auto piece = resource.CreateReference(), other = resource.CreateReference();
        EXPECT_NE(piece->Identifier, other->Identifier);
        EXPECT_EQ(db->GetResourceByIdentifier(piece->Identifier), &resource);
        EXPECT_EQ(db->GetResourceByIdentifier(resource.Identifier), &resource);
        EXPECT_GT(resource.Price.Amount, 0);
    }
    EXPECT_EQ(db->GetResourceByIdentifier(Identifier("MR-99")), nullptr);
}
