/*
 * Turns rewards that name catalogue IDs into new items and hands them to the player's inventory,
 * computers or rooms. Check looks the ID up, or puts the whole computer together, and throws when
 * that fails; Give then does the same work again and keeps the result. Parts and computers go
 * through the managers of UserService, while furniture, loot boxes and upgrade resources are put
 * straight into the user that Give receives.
 */
#include "Core/Rewards/ItemRewards.h"

#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Rooms/RoomsInfo.h"
#include "Core/Session/UserService.h"
#include "engine/data/Json.h"
#include "engine/values/Guid.h"
#include "engine/values/Random.h"
#include "engine/values/Text.h"

namespace Wirecat::Core::RewardsSystem {

using namespace Databases;
using ComputerSystem::ComputerBuilder;
using Interior::InteriorItemsDb;
using UpgradeResources::ResourcesDatabase;
using UserSystem::User;

namespace {

// What a catalogue says of an ID that a reward names.
template <class Entry> Entry Known(Entry entry, const std::string& id) {
    // Reward::Apply checks its whole list before it gives anything, so an unknown ID that a Check
    // finds here stops the list while the player's data is still untouched.
    if (!entry) throw Exception("There is no `" + id + "` that could be given");
    return entry;
}
auto FindPart(const std::string& id) { return Known((*ComputerItemsDb::Instance)[id], id); }
auto FindResource(const QUELVOAPI::Data::Identifier& id) {
    return Known(ResourcesDatabase::Instance->GetResourceByIdentifier(id), id.Value());
}

// Collects the text of every error in the result, so that the message tells all that is wrong with
// this step and not just the first thing.
void ThrowUnlessFit(const ComputerSystem::FitResult& result) {
    if (result) return;
    std::vector<std::string> errors;
    for (const ComputerSystem::ComputerError& error : result.Errors) errors.push_back(error.DebugError);
    throw Exception("Can not build PC due to errors: " + ToJson(errors));
}

}

std::string ComputerItemsReward::GetDescription() const { return TranslationKeyOf(ItemsIDPrefix::FindCategoryById(ItemId)); }

void ComputerItemsReward::Check() const { FindPart(ItemId); }

void ComputerItemsReward::Give(User&, const Origin&) const {
    const auto part = FindPart(ItemId);
    std::vector<std::shared_ptr<ComputerItemReference>> parts;
    // One reference for each piece, all from the same catalogue entry. A count of zero or less
    // leaves the list empty.
    for (int i = 0; i < Count; ++i) parts.push_back(part->CreateReference(Source));
    UserService::Managers().ComputerItemsManager->AddItems(parts, true);
}

Reward::SpriteInfo RandomComputerItemByRarityReward::GetSpriteInfo() const {
    return {"rewards", "Random_" + Text::Lower(NameOf(Rarity)) + "_item_reward"};
}

void RandomComputerItemByRarityReward::Give(User&, const Origin&) const {
    ComputerItemsDb::Items pool = ComputerItemsDb::Instance->Shop(ItemCategory::All);
    // The space after the name keeps a group from matching a longer name that begins alike: `A `
    // takes `A 1` but not `AB 1`.
    std::erase_if(pool, [group = NameOf(Rarity) + " "](const auto& part) { return !part->Rarity.starts_with(group); });
    if (pool.empty()) return;
    std::vector<std::shared_ptr<ComputerItemReference>> parts;
    // Nothing is taken out of the pool, so the same part can come more than once.
    for (int i = 0; i < Count; ++i) parts.push_back(Random::Global().Pick(pool)->CreateReference(Source));
    UserService::Managers().ComputerItemsManager->AddItems(parts, true);
}

const std::shared_ptr<ComputerSystem::Computer>& ComputerReward::GetPC() const {
    // Built at the first call and kept; later changes to Items don't show in it. If the build
    // throws, nothing is kept and the next call tries again. Give doesn't hand this one out but
    // assembles another.
    if (!_pc) _pc = Build().Computer();
    return _pc;
}

Reward::SpriteInfo ComputerReward::GetSpriteInfo() const {
    // The first case among the parts counts. Without one the picture has no name, and nothing is
    // thrown.
    const auto pcCase = std::ranges::find_if(
        Items, [](const Identifier& item) { return ItemsIDPrefix::FindCategoryById(item.Value()) == ItemCategory::Case; });
    return {"computer_items", pcCase == Items.end() ? "" : pcCase->Value()};
}

// A new key at each call means that Reward::Merge never finds an equal one, so every computer
// stays a reward by itself.
std::string ComputerReward::GetKey() const { return Guid::New().Digits(); }

void ComputerReward::Give(User&, const Origin&) const { UserService::Managers().ComputerManager->AddPC(Assemble()); }

// Puts the parts in one at a time, sorted by the order of their kind; those of equal order stay as
// Items has them. The result isn't assembled yet, which is enough for GetPC to show.
ComputerBuilder ComputerReward::Build() const {
    std::vector<std::string> ids;
    for (const Identifier& item : Items) ids.push_back(item.Value());
    // Each behind what it is mounted on.
    std::ranges::stable_sort(ids, {}, &ItemsIDPrefix::GetOrderById);

    ComputerBuilder builder(ComputerItemsDb::Instance);
    // Each part is tried against what is already in the builder, and the first that doesn't fit
    // ends the build with an exception.
    for (const std::string& id : ids) ThrowUnlessFit(builder.TryAutoAddItem(FindPart(id)->CreateReference(Source)));
    return builder;
}

// Goes one step further than Build: the finished set has to pass as a whole too. Check calls this
// for the exception alone and drops the computer, and Give calls it again for the one that the
// player keeps.
std::shared_ptr<ComputerSystem::Computer> ComputerReward::Assemble() const {
    ComputerBuilder builder = Build();
    ThrowUnlessFit(builder.Assemble());
    return builder.Computer();
}

void InteriorItemsReward::Check() const { Known((*InteriorItemsDb::Instance)[InteriorItemsDb::GetRoomById(Id)][Id], Id); }

void InteriorItemsReward::Give(User& user, const Origin&) const {
    const Interior::Room room = InteriorItemsDb::GetRoomById(Id);
    // Has to be asked before the next line, after which the room has its record and would no
    // longer count as new.
    const bool isNewRoom = !user.RoomsData->ContainsKey(room);
    UserSystem::RoomInfo& info = user.RoomsData->Rooms[room];
    // A room gets its plain furniture when the player first enters it, but only if it has no record yet. This reward makes one, so it adds
    // that furniture as well.
    if (isNewRoom) {
        for (const auto& item : (*InteriorItemsDb::Instance)[room]) {
            if (item->IsDefault) info.AddBoughtItem(item->ID);
        }
    }
    info.AddBoughtItem(Id);
}

std::string LootBoxReward::GetDescription() const { return "CHEST/chest_" + Text::Lower(NameOf(LootBoxType)) + "_rarity"; }

std::string LootBoxReward::GetKey() const {
    // Boxes add up only when type and items agree, the items in the same order: the type followed
    // by `,a,b` is another key than with `,b,a`.
    std::string key = NameOf(LootBoxType);
    for (const Identifier& item : ItemIds) key += "," + item.Value();
    return key;
}

void LootBoxReward::Give(User& user, const Origin&) const {
    // Each box gets an info object of its own, so that no two in the inventory share one.
    for (int i = 0; i < Count; ++i)
        user.Inventory->LootBoxes.Add(std::make_shared<UserSystem::LootBoxInfo>(LootBoxType, PredefinedItems, ItemIds));
}

void UpgradeResourceReward::Check() const { FindResource(Id); }

void UpgradeResourceReward::Give(User& user, const Origin&) const {
    const auto* resource = FindResource(Id);
    // A new reference for each piece, as with the computer parts.
    for (int i = 0; i < Count; ++i) user.Inventory->UpgradeResources.ForceAdd(resource->CreateReference());
}

}
