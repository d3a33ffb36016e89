/*
 * Describes the goals that a quest can set, in classes that derive from Requirement directly or
 * through one another. The content fills the fields that Members names, and from these come the
 * key of the progress (ProgressKey), the number to reach (TargetValue) and the text. OnSubscribe
 * is where a kind starts to follow the game; a subclass shares it unless it overrides it again.
 * Goals that are either done or not done have a target of 1. Quest::IsComplete asks through
 * CheckCompletion alone, so a new kind needs no change there.
 */
#pragma once

#include "Core/City/LoreNotes.h"
#include "Core/LootBoxes/LootBoxInfo.h"
#include "Core/Quests/Requirement.h"
#include "Core/Rooms/Room.h"
#include "Core/Wallet/CurrencyTransaction.h"

// What quests can ask for. The members are what the content says of each.
namespace Wirecat::Core::Quests {

using Databases::Interior::Room;

// It counts how much a currency grew. What is spent doesn't lessen it.
class AccumulateCurrency : public Requirement {
public:
    UserSystem::CurrencyTransaction Currency;

    // The key holds the currency's name but not the amount: a currency named "gold" gives
    // "ac_gold_progress", whatever the sum. Two of these for one currency get the same key.
    std::string ProgressKey() const override { return "ac_" + Currency.CurrencyName + "_progress"; }
    double TargetValue() const override { return Currency.Amount; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("currency", &AccumulateCurrency::Currency); }

protected:
    void OnSubscribe() override;
};

// The player must have an amount of a currency.
class WalletAmount : public Requirement {
public:
    UserSystem::CurrencyTransaction Currency;

    // The prefix keeps this apart from AccumulateCurrency: for "gold" one has "wa_gold_progress"
    // and the other "ac_gold_progress", so a quest can ask for both.
    std::string ProgressKey() const override { return "wa_" + Currency.CurrencyName + "_progress"; }
    double TargetValue() const override { return Currency.Amount; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("currency", &WalletAmount::Currency); }

protected:
    void OnSubscribe() override;
};

// The player must have the money, and pays it when the quest is collected.
class GiveMoney : public WalletAmount {
public:
    // A key of its own tells paying from merely having the money. Target and subscription stay
    // those of WalletAmount.
    std::string ProgressKey() const override { return "pay_" + Currency.CurrencyName + "_progress"; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;
    std::string CollectAdditionalText() const override;
    // The price is the same field that TargetValue reads, so the two can't drift apart: a target
    // of 500 is a price of 500.
    UserSystem::CurrencyTransaction CollectPrice() const override { return Currency; }
    // One ID serves all payments of this kind, whatever the quest or sum. OpenRoom replaces it
    // with its own.
    std::string PurchaseId() const override { return "give_money_req"; }

    static void Members(auto& type) { WalletAmount::Members(type); }
};

// The player pays for the move into a room. It describes itself by its room and price alone.
class OpenRoom : public GiveMoney {
public:
    Room TargetRoom = Room::Office;

    // The room makes the key, not the currency as in the base class, so a change of price leaves
    // it as it is.
    std::string ProgressKey() const override { return "open_" + NameOf(TargetRoom); }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;
    std::string PurchaseId() const override;

    static void Members(auto& type) {
        // This adds "currency", which is declared two classes up. Without the call the content
        // could name a room but no price for it.
        GiveMoney::Members(type);
        type.Field("room", &OpenRoom::TargetRoom);
    }
};

// Counts the stars that the player gains; the next class counts those that they lose.
class AccumulateReputation : public Requirement {
public:
    int Value = 0;

    std::string ProgressKey() const override { return "ar_progress"; }
    double TargetValue() const override { return Value; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("value", &AccumulateReputation::Value); }

protected:
    void OnSubscribe() override;
    // Turns a signed change of reputation into what counts towards Value: here 3 stars gained
    // count as 3, and a loss of 2 as -2. A subclass can change the direction by overriding this
    // alone.
    virtual int Counted(int gained) const { return gained; }
};

class LostReputation : public AccumulateReputation {
public:
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { AccumulateReputation::Members(type); }

protected:
    // The sign is turned round, so a loss that arrives as -3 counts as 3. Value is therefore
    // written as a positive number in the content here too.
    int Counted(int gained) const override { return -gained; }
};

// Asks for a level reached, not for a sum gathered: Level is itself the target, so a Level of 5
// means level 5 and not five levels more.
class ReputationLevel : public Requirement {
public:
    int Level = 0;

    std::string ProgressKey() const override { return "rl_progress"; }
    double TargetValue() const override { return Level; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("level", &ReputationLevel::Level); }

protected:
    void OnSubscribe() override;
};

// The level after the one on which the player met the quest, or the highest.
class ReputationLevelNext : public ReputationLevel {
public:
    std::string ProgressKey() const override { return "rl_next_progress"; }

    // No field is named, not even the inherited "level", so the content can't fix the level. It
    // depends on the player.
    static void Members(auto&) {}

protected:
    // The inherited TargetValue reads Level, which is 0 until something sets it. The level has to
    // be chosen before any progress is measured against it.
    void OnSubscribe() override;
};

// The target is the level to arrive at, not a number of upgrades: with Level 3, a market that
// stands at 2 needs one more. Progress has to be given as a level as well.
class SalesMarketUpgrade : public Requirement {
public:
    int Level = 0;

    std::string ProgressKey() const override { return "bu_sales_market_progress"; }
    double TargetValue() const override { return Level; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("level", &SalesMarketUpgrade::Level); }

protected:
    void OnSubscribe() override;
};

// The drawer in which loose parts lie has to grow.
class StorageUpgrade : public Requirement {
public:
    int Level = 0;

    // Differs from the key of SalesMarketUpgrade, so that a quest can ask for both upgrades and
    // keep their progress apart.
    std::string ProgressKey() const override { return "bu_storage_progress"; }
    double TargetValue() const override { return Level; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("level", &StorageUpgrade::Level); }

protected:
    void OnSubscribe() override;
};

// Count is the whole description: no field limits what is sold or for how much. Left at 0, it
// makes the target 0.
class SalesMarketSell : public Requirement {
public:
    int Count = 0;

    std::string ProgressKey() const override { return "sales_market_sell"; }
    double TargetValue() const override { return Count; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("count", &SalesMarketSell::Count); }

protected:
    void OnSubscribe() override;
};

// No field picks out certain orders, so the content can say how many but not which.
class CompleteOrders : public Requirement {
public:
    int Count = 0;

    std::string ProgressKey() const override { return "co_progress"; }
    double TargetValue() const override { return Count; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("count", &CompleteOrders::Count); }

protected:
    void OnSubscribe() override;
};

class FloppyDecrypt : public Requirement {
public:
    std::string FloppyId;

    std::string ProgressKey() const override { return "floppy_decrypt"; }
    // There is nothing to count beyond done or not done. Which floppy is meant stands in FloppyId
    // alone.
    double TargetValue() const override { return 1; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("floppy", &FloppyDecrypt::FloppyId); }

protected:
    void OnSubscribe() override;
};

// Type says which box and Amount how many: "amount" 3 gives a target of 3. Type stays Basic and
// Amount 0 unless they are set.
class LootBoxBuy : public Requirement {
public:
    UserSystem::LootBoxType Type = UserSystem::LootBoxType::Basic;
    int Amount = 0;

    std::string ProgressKey() const override { return "loot_box_buy"; }
    double TargetValue() const override { return Amount; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("type", &LootBoxBuy::Type).Field("amount", &LootBoxBuy::Amount); }

protected:
    void OnSubscribe() override;
};

// To read what is told of a place in the city.
class MapActivityOpen : public Requirement {
public:
    City::LoreNotes Place = City::LoreNotes::Any;

    // The place is part of the key, so requirements for two places keep separate progress.
    std::string ProgressKey() const override { return "map_activity_open_" + NameOf(Place); }
    double TargetValue() const override { return 1; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("place", &MapActivityOpen::Place); }

protected:
    void OnSubscribe() override;
};

// Game and Amount are set independently: Blocks with an Amount of 5 gives a target of 5, as Snake
// would.
class PlayArcadeGame : public Requirement {
public:
    enum class Games { Snake, Blocks, Bricks };

    Games Game = Games::Snake;
    int Amount = 0;

    std::string ProgressKey() const override { return "play_arcade_game"; }
    double TargetValue() const override { return Amount; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("game", &PlayArcadeGame::Game).Field("amount", &PlayArcadeGame::Amount); }

protected:
    void OnSubscribe() override;
};

// The player buys furniture of a type for a room. What they have already counts.
class BuyFurniture : public Requirement {
public:
    Room TargetRoom = Room::Attic;
    std::string Type;

    std::string ProgressKey() const override;
    // A single fitting piece is enough, so a quest that wants two types needs two requirements.
    double TargetValue() const override { return 1; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("room", &BuyFurniture::TargetRoom).Field("type", &BuyFurniture::Type); }

protected:
    void OnSubscribe() override;

private:
    // Judges an item by its ID alone, so a piece just bought and one owned already can be put to
    // the same test.
    bool IsWanted(const std::string& itemId) const;
};

// Room and trash ID together say what has to go. It is one piece, hence the target of 1.
class CleanTrash : public Requirement {
public:
    Room TargetRoom = Room::Attic;
    std::string TrashId;

    std::string ProgressKey() const override;
    double TargetValue() const override { return 1; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("room", &CleanTrash::TargetRoom).Field("trash", &CleanTrash::TrashId); }

protected:
    void OnSubscribe() override;
};

// To have a computer of one's own of so many points in a room.
class PcPowerInRoom : public Requirement {
public:
    Room TargetRoom = Room::Attic;
    int Power = 0;

    std::string ProgressKey() const override;
    // The target is the score itself, so progress has to be a score too and not a number of
    // computers.
    double TargetValue() const override { return Power; }
    std::string GetTranslationKey(std::vector<std::string>& args) const override;

    static void Members(auto& type) { type.Field("room", &PcPowerInRoom::TargetRoom).Field("power", &PcPowerInRoom::Power); }

protected:
    void OnSubscribe() override;

private:
    // A double like TargetValue, so a score keeps its fraction when it is set against the target.
    double BestScore() const;
};

// There are no skills yet, so this is always met.
class UpgradeSkill : public Requirement {
public:
    std::string ProgressKey() const override { return "us_{0}_progress"; }
    // A target of zero asks for no progress, and the class has no field and no subscription that
    // could change that.
    double TargetValue() const override { return 0; }
    std::string GetTranslationKey(std::vector<std::string>&) const override { return "QUESTS/requirement_upgrade_skill"; }

    static void Members(auto&) {}
};

}
