#pragma once

#include "Core/Catalogue/Rarity.h"
#include "Core/Computer/ComputerBuilder.h"
#include "Core/LootBoxes/LootBoxInfo.h"
#include "Core/Rewards/Reward.h"
#include "engine/values/Readable.h"

// The things that the player can be given. They are known by their IDs in the catalogues, and what is given are new copies.
namespace Wirecat::Core::RewardsSystem {

// Parts of one kind.
class ComputerItemsReward : public CountedReward {
public:
    explicit ComputerItemsReward(std::string itemId = {}, int quantity = 1, std::string source = {})
        : CountedReward(quantity), ItemId(std::move(itemId)), Source(std::move(source)) {}

    std::string ItemId;
    // What the parts say of where they come from.
    std::string Source;

    SpriteInfo GetSpriteInfo() const override { return {"computer_items", ItemId}; }
    std::string GetDescription() const override;

    static void Members(auto& type) {
        type.Field("_itemId", &ComputerItemsReward::ItemId)
            .Field("_quantity", &ComputerItemsReward::Count)
            .Field("_source", &ComputerItemsReward::Source);
    }

protected:
    Space GetSpace() const override { return {.ComputerItems = Count}; }
    void Check() const override;
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

// Parts out of the shop, by chance. The rarity is that of a whole group: a single tier gives nothing.
class RandomComputerItemByRarityReward : public CountedReward {
public:
    explicit RandomComputerItemByRarityReward(Databases::ComputerItems::Rarity rarity = {}, int quantity = 1, std::string source = {})
        : CountedReward(quantity), Rarity(rarity), Source(std::move(source)) {}

    Databases::ComputerItems::Rarity Rarity;
    std::string Source;

    SpriteInfo GetSpriteInfo() const override;
    std::string GetDescription() const override { return "GLOBAL_UI/random_part"; }

    static void Members(auto& type) {
        type.Field("_rarity", &RandomComputerItemByRarityReward::Rarity)
            .Field("_quantity", &RandomComputerItemByRarityReward::Count)
            .Field("_source", &RandomComputerItemByRarityReward::Source);
    }

protected:
    Space GetSpace() const override { return {.ComputerItems = Count}; }
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

// A whole computer: on a shelf where one has a free place, or else in a box.
class ComputerReward : public Reward {
public:
    using Identifier = QUELVOAPI::Data::Identifier;

    explicit ComputerReward(std::string pcId = {}, std::vector<Identifier> items = {}, std::string source = {})
        : PcId(std::move(pcId)), Items(std::move(items)), Source(std::move(source)) {}

    // Whoever writes the reward knows it by this. The computer gets an ID of its own.
    std::string PcId;
    // Its parts, in any order.
    std::vector<Identifier> Items;
    std::string Source;

    // One to look at. Throws when the parts don't fit together.
    const std::shared_ptr<ComputerSystem::Computer>& GetPC() const;

    // The computer is shown by its case.
    SpriteInfo GetSpriteInfo() const override;
    std::string GetDescription() const override { return {}; }

    static void Members(auto& type) {
        type.Field("pcId", &ComputerReward::PcId).Field("items", &ComputerReward::Items).Field("source", &ComputerReward::Source);
    }

protected:
    // No two computers are the same thing.
    std::string GetKey() const override;
    void Check() const override { Assemble(); }
    void Give(UserSystem::User& user, const Origin& origin) const override;

private:
    ComputerSystem::ComputerBuilder Build() const;
    std::shared_ptr<ComputerSystem::Computer> Assemble() const;

    mutable std::shared_ptr<ComputerSystem::Computer> _pc;
};

// A piece of furniture.
class InteriorItemsReward : public Reward {
public:
    explicit InteriorItemsReward(std::string id = {}, std::string source = {}) : Id(std::move(id)), Source(std::move(source)) {}

    std::string Id;
    std::string Source;

    SpriteInfo GetSpriteInfo() const override { return {"interior_items", Id}; }
    std::string GetDescription() const override { return "GLOBAL_UI/interior_items_reward"; }

    static void Members(auto& type) { type.Field("id", &InteriorItemsReward::Id).Field("source", &InteriorItemsReward::Source); }

protected:
    std::string GetKey() const override { return Id + "_" + Source; }
    void Check() const override;
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

// Boxes of parts. What is in them is drawn when the player opens them, unless it is said here.
class LootBoxReward : public CountedReward {
public:
    using Identifier = QUELVOAPI::Data::Identifier;

    explicit LootBoxReward(UserSystem::LootBoxType type = {}, int count = 0, bool predefinedItems = false,
                           std::vector<Identifier> itemIds = {})
        : CountedReward(count), LootBoxType(type), PredefinedItems(predefinedItems), ItemIds(std::move(itemIds)) {}

    UserSystem::LootBoxType LootBoxType;
    bool PredefinedItems;
    // There is one in each of them.
    std::vector<Identifier> ItemIds;

    SpriteInfo GetSpriteInfo() const override { return {"loot_box", NameOf(LootBoxType)}; }
    std::string GetDescription() const override;
    // The number alone, whatever the format.
    std::string GetQuantity(const std::string&) const override { return Readable(Count); }

    static void Members(auto& type) {
        type.Field("type", &LootBoxReward::LootBoxType)
            .Field("count", &LootBoxReward::Count)
            .Field("predefinedItems", &LootBoxReward::PredefinedItems)
            .Field("itemIds", &LootBoxReward::ItemIds);
    }

protected:
    std::string GetKey() const override;
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

// Pieces of an upgrade resource.
class UpgradeResourceReward : public CountedReward {
public:
    using Identifier = QUELVOAPI::Data::Identifier;

    explicit UpgradeResourceReward(Identifier id = {}, int count = 0) : CountedReward(count), Id(std::move(id)) {}

    Identifier Id;

    SpriteInfo GetSpriteInfo() const override { return {"upgrade_resource", Id.Value()}; }
    std::string GetDescription() const override { return "GLOBAL_UI/upgrade_resource_reward"; }

    static void Members(auto& type) {
        type.Field("id", &UpgradeResourceReward::Id).LeaveOutNull().Field("count", &UpgradeResourceReward::Count);
    }

protected:
    Space GetSpace() const override { return {.UpgradeResources = Count}; }
    void Check() const override;
    void Give(UserSystem::User& user, const Origin& origin) const override;
};

}
