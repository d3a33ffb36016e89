/*
 * Carries out typed operations that change the player's record for testing; it is compiled only
 * where NDEBUG is not defined. A line is split at semicolons, each piece is looked up by its first
 * word in a table, and the entry calls a method of the panel. Most methods change the running game
 * at once. Those that rewrite the record as a whole only queue a change, and the queue is applied
 * after the whole line, while the game loads anew. Wrong input is reported by exceptions, trouble
 * in the order tasks by the log.
 */
#include "screens/developer/AdminPanel.h"

#ifndef NDEBUG

#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/DailyRewards/DailyRewardsData.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Session/UserService.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/app/Keyboard.h"
#include "engine/data/Json.h"
#include "engine/values/Guid.h"
#include "engine/values/Number.h"
#include "engine/values/Text.h"
#include "foundation/services/SceneService.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/tutorial/TutorialService.h"

namespace Wirecat {

using Core::OrdersService;
using Core::UserService;
using Core::Databases::ComputerItemsDb;
using Core::Databases::ItemCategory;
using Core::UserSystem::User;

namespace {

constexpr const char* Source = "Cheat";
constexpr const char* WindowKey = "AdminPanelWindow";

auto& Parts() { return *UserService::Managers().ComputerItemsManager; }

// What stands behind an operation's name.
struct Words {
    // The name of the operation is at index 0, so its arguments begin at 1.
    std::vector<std::string> All;

    const std::string& operator[](std::size_t i) const {
        if (i >= All.size()) throw ArgumentException("Something is missing behind " + All.front());
        return All[i];
    }
    template <class T> T Number(std::size_t i) const {
        // The access checks the index first, so the message below can read the same word without
        // asking again.
        const auto number = Engine::Number::Parse<T>((*this)[i]);
        return number ? *number : throw ArgumentException("\"" + All[i] + "\" is no number");
    }
    AdminPanel::CurrencyType Currency() const {
        // The currency is always the first argument, and is matched by the name of its enum value.
        const auto type = ParseEnum<AdminPanel::CurrencyType>((*this)[1]);
        return type ? *type : throw ArgumentException("There is no currency \"" + All[1] + "\"");
    }
    // The left side of the comma is there only for its check: it throws when nothing is left. The
    // words are joined again because a JSON value may contain spaces.
    std::string Rest(std::size_t from) const { return (*this)[from], Text::Join({All.begin() + static_cast<int>(from), All.end()}, " "); }
};

// Run is a plain function pointer, so an entry's lambda can't capture anything and gets the panel
// handed in.
struct Operation {
    std::string_view Name;
    // Only shown by Help, never checked. Some are placeholders, others a sample that can be typed
    // as it is.
    const char* Arguments;
    void (*Run)(AdminPanel& panel, const Words& words);
};

// Run and Help both read this table, so a new operation needs just one entry here.
constexpr std::array Operations{
    Operation{"AddItem", "PART", [](AdminPanel& panel, const Words& words) { panel.AddItem(words[1]); }},
    Operation{"GiveAllItems", "", [](AdminPanel& panel, const Words&) { panel.GiveAllItems(); }},
    Operation{"ClearInventory", "", [](AdminPanel& panel, const Words&) { panel.ClearInventory(); }},
    Operation{"AddResources", "RESOURCE", [](AdminPanel& panel, const Words& words) { panel.AddResources(words[1]); }},
    Operation{"ClearStorage", "", [](AdminPanel& panel, const Words&) { panel.ClearStorage(); }},
    Operation{"LoadCurrency", "SOFT", [](AdminPanel& panel, const Words& words) { panel.LoadCurrency(words.Currency()); }},
    Operation{"AddCurrency", "SOFT 100",
              [](AdminPanel& panel, const Words& words) { panel.AddCurrency(words.Currency(), words.Number<float>(2)); }},
    Operation{"WithdrawCurrency", "SOFT 100",
              [](AdminPanel& panel, const Words& words) { panel.WithdrawCurrency(words.Currency(), words.Number<float>(2)); }},
    Operation{"SetCumulativeDay", "DAY", [](AdminPanel& panel, const Words& words) { panel.SetCumulativeDay(words.Number<int>(1)); }},
    Operation{"SetConsecutiveDay", "DAY", [](AdminPanel& panel, const Words& words) { panel.SetConsecutiveDay(words.Number<int>(1)); }},
    Operation{"SetOrderInSlot", "SLOT ORDER",
              [](AdminPanel& panel, const Words& words) { panel.SetOrderInSlot(words.Number<int>(1), words[2]).Forget(); }},
    Operation{"GenerateOrders", "ORDER,ORDER COUNT",
              [](AdminPanel& panel, const Words& words) { panel.GenerateOrders(words[1], words.Number<int>(2)).Forget(); }},
    Operation{"ClearOrders", "", [](AdminPanel& panel, const Words&) { panel.ClearOrders(); }},
    Operation{"SkipWholeTutorialForAdmin", "", [](AdminPanel& panel, const Words&) { panel.SkipWholeTutorialForAdmin(); }},
    Operation{"ResetUser", "", [](AdminPanel& panel, const Words&) { panel.ResetUser(); }},
    Operation{"Set", "level.level 12", [](AdminPanel& panel, const Words& words) { panel.SetRecord(words[1], words.Rest(2)); }},
};

void ForgetDaysFrom(OrderedSet<int>& days, int first) {
    // Goes through a copy, because removing from the set while walking it would upset the walk.
    // With days 1 to 4 and first 3, days 1 and 2 remain.
    for (const int day : std::vector<int>(days.begin(), days.end())) {
        if (day >= first) days.Remove(day);
    }
}

}

void AdminPanel::Execute() {
    Keyboard::OnKey().Add(this, [](const Key& key) {
        const PrefabsController* windows = PrefabsController::Instance.Get();
        // The search for the window keeps a second press from opening another one on top.
        if (key.Name == "F8" && windows && !windows->Object()->Find(WindowKey)) PrefabsService::OpenUI(WindowKey, PrefabType::Global);
    });
}

void AdminPanel::Run(const std::string& line) {
    // A line that failed halfway leaves nothing to the next one.
    _changes.clear();
    // The semicolon separates operations wherever it stands, so a JSON value can't contain one.
    for (const std::string& part : Text::Split(line, ";")) {
        const Words words{Text::Split(Text::Trim(part), " ")};
        const auto operation = std::ranges::find(Operations, words.All.front(), &Operation::Name);
        if (operation == Operations.end()) throw ArgumentException("There is no operation \"" + words.All.front() + "\"");
        // If this throws, the rest of the line isn't run. What earlier operations did at once
        // stays done, but queued changes are not applied.
        operation->Run(*this, words);
    }
    // Queued changes come last, whatever their place in the line: "ResetUser; AddCurrency SOFT
    // 100" adds the money first and then resets. The queue is moved out, so the task owns its
    // changes.
    if (!_changes.empty()) ChangeAndReload(std::exchange(_changes, {})).Forget();
}

std::string AdminPanel::Help() {
    std::string text;
    for (const Operation& operation : Operations) text += std::string(operation.Name) + " " + operation.Arguments + "\n";
    return text;
}

void AdminPanel::AddItem(const std::string& id) {
    const auto item = (*ComputerItemsDb::Instance)[id];
    if (!item) throw ArgumentException("There is no part \"" + id + "\"");
    Parts().AddItems({item->CreateReference(Source)}, true);
}

void AdminPanel::GiveAllItems() {
    std::vector<std::shared_ptr<Core::ComputerItemReference>> references;
    for (const auto& item : ComputerItemsDb::Instance->GetItems(ItemCategory::All)) references.push_back(item->CreateReference(Source));
    Parts().AddItems(references, true);
}

void AdminPanel::ClearInventory() { Parts().ClearItems(); }

void AdminPanel::AddResources(const std::string& id) {
    const auto& catalogue = *Core::Databases::UpgradeResources::ResourcesDatabase::Instance;
    const auto* resource = catalogue.GetResourceByIdentifier(QUELVOAPI::Data::Identifier(id));
    if (!resource) throw ArgumentException("There is no resource \"" + id + "\"");
    User::Instance->Change([&](User& user) { user.Inventory->UpgradeResources.TryAdd(resource->CreateReference()); });
}

void AdminPanel::ClearStorage() {
    User::Instance->Change([](User& user) { user.Inventory->UpgradeResources.Clear(); });
}

// Remembers the balance as it is now. WithdrawCurrency takes this amount in place of its own
// argument.
void AdminPanel::LoadCurrency(CurrencyType type) { _loadedCurrency[type] = (*User::Instance->Wallet)[type].Value(); }

void AdminPanel::AddCurrency(CurrencyType type, float value) {
    User::Instance->Change([&](User& user) {
        // The wallet is reached through the record handed to Change, not through the shared
        // instance. The value may be negative, which is how money is withdrawn.
        auto& balance = user.Wallet->Get(NameOf(type));
        balance.SetValue(balance.Value() + value);
    });
}

void AdminPanel::WithdrawCurrency(CurrencyType type, float value) {
    // With 500 loaded, "WithdrawCurrency SOFT 100" asks for 500; with nothing loaded it asks for
    // 100.
    const float loaded = _loadedCurrency[type], amount = loaded == 0 ? value : loaded;
    // A balance below the amount is left as it is, so this never takes it below zero by
    // withdrawing too much.
    if ((*User::Instance->Wallet)[type].Value() >= amount) AddCurrency(type, -amount);
}

void AdminPanel::SetCumulativeDay(int day) {
    User::Instance->Change([day](User& user) {
        user.DailyRewardData->CumulativeLogin = day;
        // Rewards from the new day on become open again, or a day set back would find them already
        // collected.
        ForgetDaysFrom(user.DailyRewardData->CumulativeCollected, day);
    });
}

void AdminPanel::SetConsecutiveDay(int day) {
    User::Instance->Change([day](User& user) {
        FromJson("{\"RetentionDay\":" + std::to_string(day) + "}", user.DailyRewardData->ConsecutiveLogin);
        ForgetDaysFrom(user.DailyRewardData->ConsecutiveCollected, day);
    });
}

// The id is taken by value, since the words it came from are gone while the task still waits.
Task<> AdminPanel::SetOrderInSlot(int slotIndex, std::string orderId) {
    auto& data = *User::Instance->OrdersData2;
    // One order at a time for each slot. The mark is set before the wait and taken off after it.
    if (_generatingForSlots.contains(slotIndex)) {
        Log::Error(Format("Still generating for slot: {0}", slotIndex));
        co_return;
    }
    if (std::ranges::count(data.Slots, slotIndex, &Core::Orders::Slot::Index) == 0) {
        Log::Error(Format("Slot with index {0} not found", slotIndex));
        co_return;
    }
    const auto* rules = OrdersService::Instance->OrdersManager();
    if (!rules) throw Exception("The player isn't open for orders yet");
    // The panel may be closed during the wait. This reference tells so afterwards, before any
    // member is touched.
    const Ref<AdminPanel> self = this;
    _generatingForSlots.insert(slotIndex);
    OrdersService::Pointer order;
    try {
        order = co_await rules->GenerateOrder(orderId);
    } catch (const Exception& error) { Log::Error(error.Message()); }
    if (!self) co_return;
    _generatingForSlots.erase(slotIndex);
    if (!order) {
        Log::Error("Order with id " + orderId + " could not be generated");
        co_return;
    }
    // The order goes into the slot and into the list within one change, so the two can't be seen
    // apart.
    User::Instance->Change([&](User& user) {
        std::ranges::find(user.OrdersData2->Slots, slotIndex, &Core::Orders::Slot::Index)->SetOrder(*order);
        user.OrdersData2->Orders.Add(order);
    });
}

Task<> AdminPanel::GenerateOrders(std::string comaSeparatedOrderIds, int countEveryOrder) {
    // Marks the first and last log lines of this run, since several runs may overlap.
    const std::string run = Guid::New().Dashed();
    Log::Error("Started generating: " + run);
    for (const std::string& id : Text::Split(comaSeparatedOrderIds, ",")) {
        int generated = 0;
        for (int i = 0; i < countEveryOrder; i++) {
            try {
                // Each order has its own try, so one that fails only lowers the count. Of three
                // with one failure the log says 2/3.
                generated += co_await OrdersService::Instance->AddOrderById(id);
            } catch (const std::exception& error) { Log::Error(Format("{0} generation error: {1}", id, error.what())); }
        }
        Log::Error(Format("{0} generated {1}/{2}", id, generated, countEveryOrder));
    }
    Log::Error("Finished generation: " + run);
}

void AdminPanel::ClearOrders() {
    for (const auto& order : (*User::Instance->OrdersData2)["order"]) OrdersService::Instance->Decline(order);
}

void AdminPanel::SkipWholeTutorialForAdmin() {
    TutorialService::Instance->Manager()->CompleteAllStagesWithActions();
    User::Instance->Change([](User& user) {
        auto& statistics = *user.Statistics;
        // -1 stands for a tutorial not yet completed. A number already stored is kept.
        if (statistics.TutorialSessionCompleted == -1) statistics.TutorialSessionCompleted = statistics.Sessions;
    });
}

void AdminPanel::ResetUser() {
    // Only queued. The reset happens on the record when the game has let go of it.
    _changes.emplace_back([](User& user) {
        user.Reset(user.ID);
        user.LevelData->Reset(1);
        // What brings old saves up to date gives new players their things.
        user.Version = User().Version;
    });
}

void AdminPanel::SetRecord(const std::string& path, const std::string& json) {
    // Wraps the value from the innermost key outwards: "level.level" and 12 become {"level":12}
    // and then {"level":{"level":12}}. The value must be JSON itself, so a text needs its quotes.
    std::string whole = json;
    const std::vector<std::string> keys = Text::Split(path, ".");
    for (auto key = keys.rbegin(); key != keys.rend(); ++key) whole = "{\"" + *key + "\":" + whole + "}";
    // Whoever mistypes a value learns it before the game starts anew.
    User trial;
    // Read into a record that is thrown away. An error leaves this method before anything is
    // queued.
    FromJson(whole, trial, ThrowJsonError);
    _changes.emplace_back([whole](User& user) {
        // The text may lack a version, and would then be taken for an old save.
        const int version = user.Version;
        FromJson(whole, user);
        // The version can rise but not fall.
        user.Version = std::max(user.Version, version);
    });
}

Task<> AdminPanel::ChangeAndReload(std::vector<Change> changes) {
    // Keeps the record alive on its own, since the shared instance is emptied during the reload.
    const std::shared_ptr<User> user = User::Instance;
    // The load is started but not yet awaited, because the changes have to be made in the middle
    // of it.
    const Task<> scene = SceneService::LoadScene(Scene::Loading);
    // Changes wait until the running game has given up its user. Made earlier, they would hit a
    // game still at work with the record.
    co_await Until([] { return !User::Instance; });
    user->Change([&](User& record) {
        // Applied in the order of the line, so a Set after ResetUser works on the fresh record.
        for (const Change& change : changes) change(record);
    });
    co_await scene;
}

}

#endif
