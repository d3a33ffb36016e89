/*
 * Checks that the shipped catalogues and the shipped picture pack agree. The fixture opens the
 * pack and loads the parts; the tests then build the picture names from IDs, slot kinds and sprite
 * infos and look them up. Scenes are checked too, since a part is seen only where the picture of
 * its board or case has a place for it. A missing picture is reported by name and the loop goes
 * on, so one run lists them all.
 */
#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/Motherboard.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/Mail/Mail.h"
#include "Core/Mail/RegisterTypes.h"
#include "Core/Rewards/ItemRewards.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Story/Floppies.h"
#include "engine/draw/PictureStore.h"
#include "engine/storage/Files.h"

#include <gmock/gmock.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Databases;

namespace {

// The catalogues as they are shipped, beside the pictures that the build made of them.
struct PicturesTest : testing::Test {
    // Found from the running program by way of Linux's /proc, so the tests work from whatever
    // directory they are started in.
    const std::filesystem::path Assets = std::filesystem::canonical("/proc/self/exe").parent_path() / "assets";
    // Must stay below Assets: members are initialised in the order of their declaration, and this
    // one uses that path.
    const PictureStore Pictures{Assets / "pictures.pack"};
    std::shared_ptr<const ComputerItemsDb> Parts;

    PicturesTest() {
        Databases::RegisterTypes();
        CostSystem::RegisterTypes();
        Parts = CatalogueFile::Load<ComputerItemsDb>(Assets / "data/ComputerItems.json", ThrowJsonError);
    }

    void Expect(const std::string& name) const { EXPECT_TRUE(Pictures.Find(name)) << "There is no picture " << name; }
    // Whether a part can be seen in that slot.
    void ExpectPlace(const std::string& scene, const std::string& slot) const {
        // Exactly one: a slot that is named twice in a scene fails just like one that is missing.
        EXPECT_EQ(std::ranges::count(Pictures.Scene(scene), slot, &ScenePlace::Picture), 1) << scene << " has no place for " << slot;
    }
};

}

TEST_F(PicturesTest, ShowsEveryPartByItselfAndInItsPlace) {
    for (const auto& part : Parts->GetItems(ItemCategory::All)) {
        Expect("part-" + part->ID);
        // Grease has no picture of its own in a slot.
        if (part->Category() != ItemCategory::ThermalGrease) Expect("seat-" + part->ID);
        if (part->Category() != ItemCategory::Case) continue;
        Expect(part->ID + "_isometric");
        Expect(part->ID + "_shadow_isometric");
    }
}

TEST_F(PicturesTest, TellsPartsApart) {
    // Keyed by the pixels themselves, so a second part with the same ones finds the entry of the
    // first, and the message can name both. Only the first page of a picture is compared.
    std::map<decltype(PicturePage::Pixels), std::string> seen;
    for (const auto& part : Parts->GetItems(ItemCategory::All)) {
        const Picture* picture = Pictures.Find("part-" + part->ID);
        // A missing picture is left to the test above.
        if (!picture) continue;
        const auto [same, isNew] = seen.emplace(Pictures.ReadPage(picture->Pages[0]).Pixels, part->ID);
        EXPECT_TRUE(isNew) << part->ID << " looks like " << same->second;
    }
}

TEST_F(PicturesTest, HasAPlaceForEverySlot) {
    int drives = 0;
    for (const auto& part : Parts->GetItems(ItemCategory::Motherboard)) {
        // The pointer made by the cast is gone after this line, but part still owns the board, so
        // the reference to its slots stays valid.
        const auto& slots = std::static_pointer_cast<const ComputerItems::Motherboard>(part)->Slots;
        const auto check = [&](const std::string& kind, int count) {
            // A board with four RAM slots needs the places RAM-0 to RAM-3.
            for (int i = 0; i < count; ++i) ExpectPlace("seat-" + part->ID, kind + "-" + std::to_string(i));
        };
        check("CPU", 1);
        check("Cooler", 1);
        check("RAM", slots.RAM);
        check("GPU", slots.GPU);
        check("M2", slots.M2);
        // Discs sit in the case and not on the board, so their places are checked below. A case
        // has to serve the board with the most SATA slots, which is why the boards are gone
        // through first.
        drives = std::max<int>(drives, slots.SATA);
    }
    for (const auto& part : Parts->GetItems(ItemCategory::Case)) {
        ExpectPlace("seat-" + part->ID, "Motherboard-0");
        ExpectPlace("seat-" + part->ID, "PowerSupply-0");
        for (int i = 0; i < drives; ++i) ExpectPlace("seat-" + part->ID, "SATA-" + std::to_string(i));
    }
}

TEST_F(PicturesTest, ShowsFurnitureMaterialsAndRewards) {
    const auto furniture = CatalogueFile::Load<Interior::InteriorItemsDb>(Assets / "data/InteriorItems.json", ThrowJsonError);
    for (const auto* room : {&furniture->Attic, &furniture->Office}) {
        for (const auto& item : *room) Expect("interior-" + item->ID);
    }
    const auto materials = CatalogueFile::Load<UpgradeResources::ResourcesDatabase>(Assets / "data/UpgradeResources.json", ThrowJsonError);
    for (const auto& material : materials->MapResources) Expect("upgrade_resource-" + material.Identifier.Value());

    using namespace RewardsSystem;
    Reward::List rewards{std::make_shared<RemoveAdsReward>(),    std::make_shared<AllFlowGameBonuses>(),
                         std::make_shared<FlowGameHintPuzzle>(), std::make_shared<EnergyReward>(),
                         std::make_shared<ReputationReward>(),   std::make_shared<SystemUnlockReward>("office")};
    for (const auto& floppy : Story::Floppy::All()) rewards.push_back(std::make_shared<FloppyReward>(std::string(floppy.Id)));
    // The numbers stand for the values of the enums, 0 to 2 here and 0 to 5 in the next line. A
    // value added beyond them is checked only once the bound is raised.
    for (int i = 0; i < 3; ++i) rewards.push_back(std::make_shared<FlowGameBonus>(FlowGame::BonusType(i)));
    for (int i = 0; i < 6; ++i) rewards.push_back(std::make_shared<LootBoxReward>(UserSystem::LootBoxType(i)));
    using enum ComputerItems::Rarity;
    for (const auto group : {Basic, Common, Rare, Unique, Epic, Legendary}) {
        rewards.push_back(std::make_shared<RandomComputerItemByRarityReward>(group));
    }
    for (const auto& reward : rewards) {
        // The picture is named after both halves, the group and the name, with a dash between
        // them.
        const auto [group, name] = reward->GetSpriteInfo();
        Expect(group + "-" + name);
    }
}

TEST_F(PicturesTest, ShowsWhatEachLetterIs) {
    // The letters are read only after both registrations, the one for mail and the one for
    // rewards.
    MailBox::RegisterTypes();
    RewardsSystem::RegisterTypes();
    for (const auto& mail : MailBox::Mail::ReadList(Files::Read(Assets / "data/MailBox/Mails.json"))) {
        Expect(mail->PreviewIcon.Group + "-" + mail->PreviewIcon.Name);
    }
}
