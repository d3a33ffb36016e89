/*
 * Implements what the single kinds of requirements follow and how their texts are put together.
 * Each OnSubscribe attaches a handler to an event of the player's data or of a manager, and the
 * handler passes a number to SetProgress or AddProgress. Kinds that measure a state also read it
 * once on subscribing, so what was reached earlier counts; kinds that count events start from the
 * stored number and see only what happens while they are attached. GetTranslationKey fills the
 * arguments anew with each call and returns the key of the text.
 */
#include "Core/Quests/RequirementKinds.h"

#include "Core/Arcade/MiniGamesData.h"
#include "Core/City/MapActivitiesManager.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/Inventory/Inventory.h"
#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/Orders/OrdersData.h"
#include "Core/Quests/QuestsData.h"
#include "Core/Quests/Story.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Rooms/DirtyItems.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Rooms/RoomsInfo.h"
#include "Core/SalesMarket/SalesMarket.h"
#include "Core/Session/UserService.h"
#include "Core/Story/EncryptedStory.h"
#include "Core/Story/Floppies.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "backend-data/core/StringExtensions.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Quests {

using QUELVOAPI::Data::StringExtensions::WordToSnakeCase;

namespace {

// The beginning of the text keys; the kinds add their own ending in lower case.
constexpr const char* Texts = "QUESTS/requirement_";

std::string LowerName(auto value) { return Text::Lower(NameOf(value)); }

// The points of the strongest of these that is the player's own.
int BestScoreOf(const std::vector<std::shared_ptr<ComputerSystem::Computer>>& computers) {
    // Stays 0 when there is no computer that counts. Places without a computer, and computers that
    // can't be sold or disassembled, are passed over.
    int best = 0;
    for (const auto& computer : computers) {
        if (!computer || !computer->CanSellOrDisassemble()) continue;
        best = std::max(best, ComputerSystem::ComputerExtensions::GetTotalScore(*computer).Points);
    }
    return best;
}

}

std::string AccumulateCurrency::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Currency.Amount)};
    return std::string(Texts) + "accumulate_" + Text::Lower(Currency.CurrencyName) + "_currency";
}

void AccumulateCurrency::OnSubscribe() {
    // Counts only rises, so spending takes nothing back. A balance that goes from 100 to 150, then
    // to 120 and to 130, adds 50 and 10, which makes 60.
    User()->Wallet->Get(Currency.CurrencyName).OnValueChanged.Add(Attached(), [this](float old, float now) {
        if (now > old) AddProgress(now - old);
    });
}

std::string WalletAmount::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Currency.Amount)};
    return Texts + Text::Lower(Currency.CurrencyName) + "_currency_in_wallet";
}

void WalletAmount::OnSubscribe() {
    const auto& balance = User()->Wallet->Get(Currency.CurrencyName);
    // Stores the balance itself and not the gain, so the progress falls when money is spent. A
    // requirement that was met can become unmet before the quest is collected.
    balance.OnValueChanged.Add(Attached(), [this](float, float now) { SetProgress(now); });
    // No event comes for money that is already there, so the balance is read once at the start.
    SetProgress(balance.Value());
}

std::string GiveMoney::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Currency.Amount)};
    return std::string(Texts) + "give_money_" + Text::Lower(Currency.CurrencyName);
}

std::string GiveMoney::CollectAdditionalText() const {
    const bool isSoft = Currency.CurrencyName == NameOf(UserSystem::CurrencyType::SOFT);
    // Soft currency is written with a sign, as in "-500$"; any other has its name after the
    // amount.
    return Format("-{0:N0}{1}", Currency.Amount, isSoft ? "$" : Currency.CurrencyName);
}

std::string OpenRoom::GetTranslationKey(std::vector<std::string>& args) const {
    args = {NameOf(TargetRoom), Currency.ToString()};
    return {};
}

// CollectReward hands this to the wallet with the payment, so that each room has a name of its own
// there.
std::string OpenRoom::PurchaseId() const { return "open_room_" + LowerName(TargetRoom); }

std::string AccumulateReputation::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Value)};
    return std::string(Texts) + "accumulate_reputation";
}

void AccumulateReputation::OnSubscribe() {
    User()->LevelData->OnExpGained.Add(Attached(), [this](int, int gained, int) {
        // Counted decides how much of a gain matters. A result of 0 or less is left out, so this
        // handler never lowers the progress.
        if (Counted(gained) > 0) AddProgress(Counted(gained));
    });
}

std::string LostReputation::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Value)};
    return std::string(Texts) + "lost_reputation";
}

std::string ReputationLevel::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Level)};
    return std::string(Texts) + "reputation_level";
}

void ReputationLevel::OnSubscribe() {
    // The level is set and not added up, so a jump over several levels ends at the right number.
    User()->LevelData->OnLevelUp.Add(Attached(), [this](int, int level, int) { SetProgress(level); });
    SetProgress(User()->LevelData->Level());
}

void ReputationLevelNext::OnSubscribe() {
    const std::string key = ProgressKey() + "_target";
    const auto& level = *User()->LevelData;
    // The target is chosen once and kept beside the progress, under a key of its own. Somebody who
    // begins at level 4 gets 5, and after a restart at level 5 the target is still 5 and not 6. It
    // goes away with the quest's progress on collecting.
    if (!Stored(key)) {
        // At the highest level there is no next one, so the level already reached is the target.
        const int target = level.IsMaxLevel() ? level.Level() : level.Level() + 1;
        User()->Change([&](auto& user) { user.QuestsData->SetQuestProgress(ParentQuest->UniqueId, key, target); });
    }
    // The wanted level has to be in place before the base class attaches, because that reports the
    // current level at once.
    Level = static_cast<int>(Stored(key).value_or(0));
    ReputationLevel::OnSubscribe();
}

std::string SalesMarketUpgrade::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Level)};
    return std::string(Texts) + "sales_market_upgrade";
}

void SalesMarketUpgrade::OnSubscribe() {
    // Levels bought before the quest count as well: with level 3 reached and 2 wanted, the
    // requirement is met from the start.
    SetProgress(User()->SalesMarket->Level());
    User()->SalesMarket->LevelChanged.Add(Attached(), [this](int, int level) { SetProgress(level); });
}

std::string StorageUpgrade::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Level)};
    return std::string(Texts) + "storage_upgrade";
}

void StorageUpgrade::OnSubscribe() {
    // Follows the level of the storage for computer items only, beginning with the one it has now.
    SetProgress(User()->Inventory->ComputerItems.Level());
    User()->Inventory->ComputerItems.LevelChanged.Add(Attached(), [this](int, int level) { SetProgress(level); });
}

std::string SalesMarketSell::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Count)};
    return std::string(Texts) + "sales_market_sell";
}

void SalesMarketSell::OnSubscribe() {
    auto& sales = User()->SalesMarket->Sales;
    using Change = std::remove_reference_t<decltype(sales)>::Change;
    sales.CollectionChanged.Add(Attached(), [this](const Change& change) {
        // Each item added to the sales counts, and removing one takes nothing back. What was on
        // sale before the quest is not counted.
        if (change.Action == Change::Kind::Add) AddProgress(1);
    });
}

std::string CompleteOrders::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Count)};
    return std::string(Texts) + "complete_orders";
}

void CompleteOrders::OnSubscribe() {
    // Counts one for each order collected from now on, whichever order it is.
    User()->OrdersData2->OnOrderCollect.Add(Attached(), [this] { AddProgress(1); });
}

std::string FloppyDecrypt::GetTranslationKey(std::vector<std::string>& args) const {
    // With an unknown floppy the needed power is 0, so the text never asks for a stronger
    // computer.
    const auto* floppy = Core::Story::Floppy::Find(FloppyId);
    // A quest that hasn't begun has no player yet.
    const int best = User() ? BestScoreOf(User()->Inventory->Computers.ToVector()) : 0;
    const int needed = floppy ? floppy->RequiredPcPower : 0;
    args = {Readable(needed), Readable(best)};
    // Some lie in the city until somebody picks them up.
    if (User() && !User()->EncryptedStory->Contains(FloppyId)) return std::string(Texts) + "floppy_decrypt_find";
    // With 500 needed, a best computer of 300 gives the text that asks for more power, and one of
    // exactly 500 gives the one that says ready. A floppy that the player doesn't have yet was
    // dealt with above, whatever their computers can do.
    return std::string(Texts) + (best < needed ? "floppy_decrypt" : "floppy_decrypt_ready");
}

void FloppyDecrypt::OnSubscribe() {
    User()->EncryptedStory->OnFloppyDecrypted.Add(Attached(), [this](const std::string& floppy) {
        if (floppy == FloppyId) SetProgress(1);
    });
    // The floppy may have been decrypted before the quest began, and the event doesn't come again
    // for that.
    if (User()->EncryptedStory->IsDecoded(FloppyId)) SetProgress(1);
}

std::string LootBoxBuy::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Amount), QuelvoLocalization::Translate("CHEST/" + LowerName(Type) + "_rarity")};
    return std::string(Texts) + "loot_box_buy";
}

void LootBoxBuy::OnSubscribe() {
    // The event belongs to the class and not to one player's data, so only Attached() ends this
    // handler with the quest.
    Managers::LootBoxesManager::LootBoxBought.Add(Attached(), [this](UserSystem::LootBoxType type) {
        if (type == Type) AddProgress(1);
    });
}

std::string MapActivityOpen::GetTranslationKey(std::vector<std::string>&) const {
    // The place's name is turned into snake case, so every place needs a text of its own under
    // that key.
    return Texts + ("open_map_activity_" + WordToSnakeCase(NameOf(Place)));
}

void MapActivityOpen::OnSubscribe() {
    // The event comes from a manager and not from the player's record, so the managers have to
    // exist before the quest is subscribed. A note opened earlier isn't looked up.
    UserService::Managers().MapActivitiesManager->OnNoteOpened.Add(Attached(), [this](City::LoreNotes place) {
        if (place == Place) SetProgress(1);
    });
}

std::string PlayArcadeGame::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Amount), QuelvoLocalization::Translate("ARCADE/" + LowerName(Game))};
    return Texts + ("play_" + LowerName(Game) + "_game");
}

void PlayArcadeGame::OnSubscribe() {
    using UserSystem::GameData;
    UserSystem::MiniGamesData& live = *User()->MiniGamesLiveData;
    // The order has to match the values of Game, which serves as the index: 0 takes the snake
    // data, 1 the blocks and 2 the bricks. A new game needs its place here too.
    GameData* const games[]{&live.SnakeData, &live.BlocksData, &live.BricksData};
    games[static_cast<std::size_t>(Game)]->Status.OnChanged.Add(Attached(), [this](GameData::GameStatus status) {
        // Every change to Playing counts as one game, however it ends.
        if (status == GameData::GameStatus::Playing) AddProgress(1);
    });
}

// The room and the type are part of the key, so that two such requirements in one quest don't
// share a number.
std::string BuyFurniture::ProgressKey() const { return LowerName(TargetRoom) + "_buy_furniture_" + Type; }

std::string BuyFurniture::GetTranslationKey(std::vector<std::string>& args) const {
    args = {QuelvoLocalization::Translate("FURNITURE/" + WordToSnakeCase(Type))};
    return Texts + ("buy_furniture_" + LowerName(TargetRoom));
}

bool BuyFurniture::IsWanted(const std::string& itemId) const {
    const auto item = (*Databases::Interior::InteriorItemsDb::Instance)[TargetRoom][itemId];
    // An item that the room doesn't know is not wanted, and neither is one that is there by
    // default, even when its type fits.
    return item && !item->IsDefault && item->Type == Type;
}

void BuyFurniture::OnSubscribe() {
    // A room that the player doesn't have is not followed, and the stored progress stays as it is.
    if (!User()->RoomsData->ContainsKey(TargetRoom)) return;
    auto& room = (*User()->RoomsData)[TargetRoom];
    room.OnItemBought.Add(Attached(), [this](const std::string& itemId) {
        if (IsWanted(itemId)) AddProgress(1);
    });
    // Furniture bought before the quest raises no event any more, so the items already in the room
    // are looked through.
    const bool hasOne = std::ranges::any_of(room.BoughtItems(), [this](const std::string& itemId) { return IsWanted(itemId); });
    if (hasOne && CurrentValue() < TargetValue()) SetProgress(1);
}

// With the room and the piece of trash in the key, a quest can ask for several pieces and keep
// them apart.
std::string CleanTrash::ProgressKey() const { return LowerName(TargetRoom) + "_clean_trash_" + TrashId; }

std::string CleanTrash::GetTranslationKey(std::vector<std::string>& args) const {
    const auto& trash = Rooms::DirtyItems(TargetRoom);
    const auto item = std::ranges::find(trash, TrashId, &Rooms::DirtyItem::Id);
    // Trash that isn't in the room's list is shown by its bare ID.
    args = {item == trash.end() ? TrashId : QuelvoLocalization::Translate("CLEANING/" + item->Name)};
    return Texts + ("clean_trash_" + LowerName(TargetRoom));
}

void CleanTrash::OnSubscribe() {
    if (!User()->RoomsData->ContainsKey(TargetRoom)) return;
    auto& room = (*User()->RoomsData)[TargetRoom];
    // What is already clean needs no handler, as the progress is at 1 and nothing here lowers it.
    if (room.IsTrashCleaned(TrashId)) return SetProgress(1);
    room.OnTrashCleaned.Add(Attached(), [this](const std::string& trash) {
        if (trash == TrashId) SetProgress(1);
    });
}

std::string PcPowerInRoom::ProgressKey() const { return "pc_power_in_" + LowerName(TargetRoom); }

std::string PcPowerInRoom::GetTranslationKey(std::vector<std::string>& args) const {
    args = {Readable(Power)};
    return Texts + ("pc_power_in_" + LowerName(TargetRoom));
}

// The best single computer in the room counts, not the sum: scores of 900 and 700 give 900.
double PcPowerInRoom::BestScore() const { return BestScoreOf((*UserService::Managers().ComputerManager)[TargetRoom]); }

void PcPowerInRoom::OnSubscribe() {
    SetProgress(BestScore());
    // Any change to the player's computers measures the room afresh, so the progress can also
    // fall: when the one with 900 goes, the 700 of the other is stored.
    User()->Inventory->Computers.CollectionChanged.Add(Attached(), [this] { SetProgress(BestScore()); });
}

}
