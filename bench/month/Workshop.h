/*
 * Runs one player's game on a clock that callers move by hand. The constructor sets the clock,
 * points the process-wide settings, resources and user at its own objects, and starts the user
 * service before building the managers. Those share one session, so they act on the same user and
 * read the same time. Callers let time pass with Wait and begin a visit with Enter; both run
 * frames, where posted calls and world updates happen. The destructor takes the managers down
 * first and the globals last.
 */
#pragma once

#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/DailyRewards/DailyRewardsManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Orders/OrdersManager.h"
#include "Core/Outside.h"
#include "Core/People/NpcTasksManager.h"
#include "Core/Quests/QuestIntros.h"
#include "Core/Quests/QuestsManager.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Season/TechPassManager.h"
#include "Core/Session/UserService.h"
#include "Core/Statistics/StatisticsService.h"
#include "Core/Tasks/DailyTasksContent.h"
#include "Core/Wallet/Wallet.h"
#include "Source.h"
#include "backend/core/Device.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/time/Clock.h"
#include "screens/people/NpcTasksService.h"

namespace Month {

using namespace Wirecat;
using namespace Wirecat::Core;
using ComputerSystem::Computer;
using Databases::ItemCategory;
using Part = std::shared_ptr<ComputerItemReference>;

// A new player's workshop without screens: the game's rules over a calendar that moves only when somebody spends time. There can be
// one at a time.
class Workshop {
public:
    explicit Workshop(const DateTime& firstEvening);
    ~Workshop();

    UserSystem::User& User() { return *_user; }
    SessionManagers& Rules() { return UserService::Managers(); }
    Managers::OrdersManager& Orders() { return *_orders; }
    Managers::QuestsManager& Quests() { return *_quests; }
    DailyRewards::DailyRewardsManager& Gifts() { return *_gifts; }
    DailyTasks::CommonTasksManager& Day() { return *_day; }
    DailyTasks::CommonTasksManager& Week() { return *_week; }
    Tasks::NPC::NpcTasksManager& People() { return *_people; }
    TechPass::TechPassManager& Season();

    float Coins() { return User().Wallet->SOFT.Value(); }
    float Gems() { return User().Wallet->HARD.Value(); }
    // False means that the wallet refused the sum.
    bool Pay(float coins, const char* what);

    // The player comes in. A new day gives them a level.
    void Enter();
    void Wait(double minutes);
    // One frame, in which work on other threads can arrive.
    void Frame();

    // The player's own parts that lie loose, one of each kind, the cheapest first.
    std::vector<Part> LooseParts(ItemCategory category);
    // In rooms, and none of a customer's.
    std::vector<std::shared_ptr<Computer>> OwnComputers();
    // Zero if the catalogue doesn't have the part.
    int PriceOf(const ComputerItemReference& part) const;

    // Something happened that may be new to the player.
    void Note(const std::string& event);
    // What was new since the last call.
    std::vector<std::string> TakeNews() { return std::exchange(_news, {}); }

private:
    // Before the player's record, which notes when it began.
    struct Start {
        // Clock::Reset gets milliseconds since the Unix epoch: an evening one second after it
        // gives 1000. Members are initialised in the order of their declaration, so this has to
        // stay above _user.
        explicit Start(const DateTime& evening) { Clock::Reset((evening - DateTime::UnixEpoch).Ticks() / TimeSpan::TicksPerMillisecond); }
    } _start;
    // Device::Settings points at this member, so the destructor clears that pointer before the
    // store goes.
    Engine::KeyValueStore _store{":memory:"};
    std::shared_ptr<UserSystem::User> _user = std::make_shared<UserSystem::User>();
    // The quests manager is given a reference to this, so it's declared first and outlives it.
    std::unique_ptr<Quests::QuestIntrosSaver> _intros;
    std::unique_ptr<Managers::QuestsManager> _quests;
    std::unique_ptr<Managers::OrdersManager> _orders;
    std::unique_ptr<DailyRewards::DailyRewardsManager> _gifts;
    std::unique_ptr<DailyTasks::CommonTasksManager> _day, _week;
    std::unique_ptr<Tasks::NPC::NpcTasksManager> _people;
    std::unique_ptr<TechPass::TechPassManager> _season;
    // Only ever grows, while _news is emptied by TakeNews.
    std::set<std::string> _known;
    std::vector<std::string> _news;
};

inline Workshop::Workshop(const DateTime& firstEvening) : _start(firstEvening) {
    using QUELVOAPI::Device;
    Device::Settings = &_store;
    Device::Resources = BuiltAssets / "data";
    // The key in Wait and the intros saver below repeat this ID, so all of them have to change
    // together.
    _user->ID = "A";
    UserSystem::User::SetInstance(_user);
    GameObject::Create("User", World::KeptRoot())->AddComponent<UserService>();
    // No time passes, but a frame runs with the new component before its Instance is used.
    Wait(0);
    // These players try everything and are often refused. Nobody reads the reasons.
    Outside::ShowToast = nullptr;
    UserService::Instance->Initialize(_user, nullptr);

    using Databases::CatalogueFile::Load;
    // The managers get the clock's function and not a fixed time, so they follow each Wait.
    const Managers::Session session{_user, &Clock::UtcNow, nullptr};
    _intros = std::make_unique<Quests::QuestIntrosSaver>("A", [](const auto&) { return false; });
    _quests = std::make_unique<Managers::QuestsManager>(session, Load<Quests::StoriesDb>(Device::Resources / "Stories.json")->Copy());
    _quests->BeginStories(*_intros);
    // Rules() goes through the user service, so this has to come after Initialize.
    _orders = std::make_unique<Managers::OrdersManager>(
        session, Core::Orders::Technical::OrdersDB::Load(Device::Resources / "TechOrders2.json"),
        *Load<Core::Orders::SlotsDataDb>(Device::Resources / "OrderSlots.json"), *Rules().ComputerManager, [](const auto&) { return ""; });
    _gifts = std::make_unique<DailyRewards::DailyRewardsManager>(session, DailyRewards::DailyRewardsDb::Load());
    _day = std::make_unique<DailyTasks::CommonDailyTasksManager>(session, &DailyTasks::ContentOfDay);
    _week = std::make_unique<DailyTasks::CommonWeeklyTasksManager>(session, &DailyTasks::ContentOfWeek);
    _people = std::make_unique<Tasks::NPC::NpcTasksManager>(session, Load<PeopleDb>(Device::Resources / "People.json")->Tasks);
}

inline Workshop::~Workshop() {
    // The reverse of the order in which they were made, while the user, the store and the world
    // still exist.
    _season.reset(), _people.reset(), _week.reset(), _day.reset(), _gifts.reset(), _orders.reset(), _quests.reset();
    World::Clear();
    // Calls still queued run now, before the user and the settings are taken away.
    RunPostedCalls();
    UserSystem::User::SetInstance(nullptr);
    QUELVOAPI::Device::Settings = nullptr;
}

inline TechPass::TechPassManager& Workshop::Season() {
    // Made on first use and again once the season is over. The old manager goes before the next is
    // constructed, so that two never overlap. A reference kept from an earlier call is then
    // dangling, so ask again each time.
    if (!_season || _season->IsOver()) {
        _season.reset();
        _season =
            std::make_unique<TechPass::TechPassManager>(Managers::Session{_user, &Clock::UtcNow, nullptr},
                                                        TechPass::Pass::ReadList(Files::Read(BuiltAssets / "seasons/tech_pass.json")));
    }
    return *_season;
}

inline bool Workshop::Pay(float coins, const char* what) {
    // Read as soon as Change returns, which relies on the lambda running within that call.
    bool isPaid = false;
    User().Change([&](auto& user) { isPaid = user.Wallet->Subtract({UserSystem::CurrencyType::SOFT, coins}, what, {what, what}); });
    return isPaid;
}

inline void Workshop::Enter() {
    // The service of the last visit has to be gone at once, before its successor is created. On
    // the first visit there is none.
    if (StatisticsService::Instance) StatisticsService::Instance->Object()->DestroyNow();
    GameObject::Create("Statistics", World::KeptRoot())->AddComponent<StatisticsService>();
    Frame();
    StatisticsService::Instance->OnUserLoaded(_user);
}

inline void Workshop::Wait(double minutes) {
    // The clock takes seconds: 1.5 minutes advance it by 90.
    Clock::Advance(minutes * 60);
    // There is no backend to which the record could be sent.
    _store.Set("Hashable$User#A_OnlineSaveTime", ToJson(Clock::UtcNow()));
    Frame();
}

inline void Workshop::Frame() {
    // Posted calls come first, so the update in the same frame already sees what they did.
    RunPostedCalls();
    World::Update();
    World::Bury();
}

inline std::vector<Part> Workshop::LooseParts(ItemCategory category) {
    // emplace keeps the first part of a kind and ignores later ones. With parts a, b, a priced 50,
    // 20, 50 the result is b, a.
    std::map<std::string_view, Part> kinds;
    for (const Part& part : User().Inventory->ComputerItems) {
        // Categories are compared as bits, so a caller can ask for several at once.
        if (part->Category() & category) kinds.emplace(part->DatabaseID(), part);
    }
    std::vector<Part> parts;
    for (const auto& [kind, part] : kinds) parts.push_back(part);
    // Parts of unknown price count as 0 and come first. The order among equal prices isn't fixed.
    std::ranges::sort(parts, {}, [this](const Part& part) { return PriceOf(*part); });
    return parts;
}

inline std::vector<std::shared_ptr<Computer>> Workshop::OwnComputers() {
    // A copy, so erasing from it leaves the manager's own list alone.
    auto computers = Rules().ComputerManager->Computers();
    std::erase_if(computers, [](const auto& computer) { return !computer->CanSellOrDisassemble(); });
    return computers;
}

inline int Workshop::PriceOf(const ComputerItemReference& part) const {
    const auto item = (*Databases::ComputerItemsDb::Instance)[part];
    return item ? item->Price : 0;
}

inline void Workshop::Note(const std::string& event) {
    // An event is news once in the workshop's life: noting it again after TakeNews adds nothing.
    if (_known.insert(event).second) _news.push_back(event);
}

}
