/*
 * Plays single and group offers against a player's record, with definitions in JSON and a time
 * that the tests set. A test fills SingleOffers or GroupOffers first and then calls Begin, which
 * builds both managers on the current Player, listens to them and starts them. Earn, Buy,
 * PayInStore and Pass change the record or the time, and what the managers make of it gathers in
 * Told until News takes it out. Kill throws the managers and the record away and begins again from
 * the saved text, so whatever wasn't stored is gone afterwards.
 */
#include "Core/Costs/CostKinds.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/FlowGame/EnergyData.h"
#include "Core/FlowGame/FlowGameManager.h"
#include "Core/Mining/MiningData.h"
#include "Core/Offers/GroupOffersManager.h"
#include "Core/Offers/RegisterTypes.h"
#include "Core/Offers/SingleOffersManager.h"
#include "Core/PlayerTest.h"
#include "Core/Purchasing/ProductsDb.h"
#include "Core/Purchasing/Store.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Text.h"
#include "foundation/services/SceneService.h"
#include "foundation/telemetry/AnalyticsRemoteConfigService.h"

using namespace Wirecat;
using namespace Wirecat::Core;
using namespace Wirecat::Core::Offers;
using testing::ElementsAre;
using testing::IsEmpty;
using ElementState = GroupOffersManager::ElementState;
using RecordOfUser = UserSystem::User;

namespace {

// Short for what the files write at length: [Kind] for a class's tag, and spans in hours.
std::string Definitions(std::string text) {
    // Ends with a quotation mark because the opening marks below begin the string:
    // [C:SceneCondition]] becomes "$t": "Offers.Core.Conditions.SceneCondition, Gamecode, and so
    // on up to that closing quote.
    constexpr const char* Assembly = ", Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null\"";
    for (const auto& [mark, place] : {std::pair{"[C:", "Offers.Core.Conditions."},
                                      {"[G:", "Offers.Core.GroupTypes."},
                                      {"[R:", "Wirecat.Core.RewardsSystem."},
                                      {"[P:", "Wirecat.Core.CostSystem."}}) {
        text = Text::Replace(text, mark, std::string("\"$t\": \"") + place);
    }
    // Each pair of closing brackets is taken for the end of a tag, so a definition must not close
    // two JSON lists directly after each other.
    text = Text::Replace(text, "]]", std::string(Assembly));
    // A span of other hours than these stays in the text as it is, and the definition is no longer
    // JSON. Add the number here before using it.
    for (int hours : {0, 1, 4, 24}) {
        text =
            Text::Replace(text, "<" + std::to_string(hours) + "h>", R"({"ticks": )" + std::to_string(hours * TimeSpan::TicksPerHour) + "}");
    }
    return text;
}

// A player who has learned the game, and a clock that only the test moves on.
struct OffersTest : PlayerTest {
    // Starts as the fixture's user, but Kill puts a new record in its place. Don't keep references
    // into it across a Kill.
    std::shared_ptr<RecordOfUser> Player = User;
    std::unique_ptr<SingleOffersManager> Single;
    std::unique_ptr<GroupOffersManager> Group;
    // Read anew by each Begin, so a Kill starts with the same definitions. The empty list leaves a
    // manager with nothing to do.
    std::string SingleOffers = "[]", GroupOffers = "[]";
    // What began and, with a minus, what ended.
    std::vector<std::string> Told;

    OffersTest() {
        // The definitions name their classes by tags, so the types have to be known before Begin
        // reads the first text.
        CostSystem::RegisterTypes();
        RewardsSystem::RegisterTypes();
        Offers::RegisterTypes();
        GameObject::Create("Analytics")->AddComponent<AnalyticsRemoteConfigService>();
        RunUntil(&AnalyticsRemoteConfigService::Ready);
        // With -1 here no offer would begin, as the first test shows; 0 already counts as having
        // finished the tutorial.
        Player->Change([](auto& user) { user.Statistics->TutorialSessionCompleted = 0; });
    }

    void Begin() {
        // The time is passed as a function, so the managers see each later change of Now.
        const Managers::Session session{Player, [this] { return Now; }, Refusals};
        Single = std::make_unique<SingleOffersManager>(session);
        Group = std::make_unique<GroupOffersManager>(session);
        for (OffersManager* manager : {static_cast<OffersManager*>(Single.get()), static_cast<OffersManager*>(Group.get())}) {
            // Listening comes before Start because Start itself can begin and end offers: Rain has
            // no conditions and is told of there, and a purchase found at the start ends it there.
            manager->OnOfferActivated.Add([this](Offer& offer) { Told.push_back(offer.Id); });
            manager->OnOfferDeactivated.Add([this](Offer& offer) { Told.push_back("-" + offer.Id); });
        }
        Single->Start(Definitions(SingleOffers));
        Group->Start(Definitions(GroupOffers));
    }
    // The game ends at this moment, and is started again: only what was saved is left.
    void Kill() {
        // The managers work on the old record, so they go before Player is replaced.
        Single.reset();
        Group.reset();
        // Takes the text that was really stored, not the record in memory. If nothing was saved,
        // value() throws and the test fails.
        const std::string saved = QUELVOAPI::Data::HashableRecord::Stored("Hashable$User#A").value();
        Player = std::make_shared<RecordOfUser>();
        FromJson(saved, *Player, ThrowJsonError);
        Begin();
    }
    // Time passes at a stroke, and the managers look.
    void Pass(double hours) {
        Now += TimeSpan::FromHours(hours);
        // The engine's clock moves by 1.01 however many hours pass for the offers. Even Pass(0)
        // therefore moves it on and runs one update.
        Clock::Advance(1.01);
        World::Update();
    }
    // Empties the list as it returns it, so each check sees what happened since the one before. A
    // call without a check drops what doesn't matter to the test.
    std::vector<std::string> News() { return std::exchange(Told, {}); }
    static std::vector<std::string> Ids(const std::vector<Offer*>& offers) {
        std::vector<std::string> ids;
        for (const Offer* offer : offers) ids.push_back(offer->Id);
        return ids;
    }
    float Has(const char* currency) { return (*Player->Wallet)[currency].Value(); }
    void Earn(const char* currency, float amount) {
        // A negative amount takes coins away, which the tests use to make a condition fail and
        // then be met again.
        Player->Change([&](auto& user) { user.Wallet->Add({currency, amount}, true, "", "", false); });
    }
    // As the key that takes the price: both within one change.
    bool Buy(const char* id) {
        // The id has to be among the definitions, since the result of Find is used unchecked.
        SingleOffer& offer = *Single->Find(id);
        if (!Single->CanBuy(offer)) return false;
        bool isPaid = false;
        Player->Change([&](auto& user) {
            // Price and goods belong to one change, so no save can fall between them. If the price
            // can't be paid, the purchase isn't noted.
            isPaid = offer.Cost->Withdraw(user, "", {});
            if (isPaid) Single->Offer_OnPurchased(offer);
        });
        return isPaid;
    }
    // The store gives out what was paid there.
    void PayInStore(const std::string& product, float gems) {
        const Purchasing::QuelvoProduct bought{
            product, {}, {std::make_shared<RewardsSystem::CurrencyReward>(UserSystem::CurrencyTransaction("HARD", gems))}};
        // The purchase is in the statistics before the store tells of it, so listeners find it
        // there. If no manager is listening, that entry is what the next start can go by.
        Player->Change([&](auto& user) {
            RewardsSystem::Reward::Apply(bought.Rewards, user, {});
            user.Statistics->CommercialStats.Purchases.push_back({product, Now, 1});
            CostSystem::Store::OnProductPurchased(bought);
        });
    }
    std::vector<ElementState> States(const char* id) {
        const GroupOffer& offer = *Group->Find(id);
        std::vector<ElementState> states;
        // The states come in the order in which the definition lists the elements, which needn't
        // be that of their "order" numbers.
        for (const auto& element : offer.Elements) states.push_back(Group->StateOf(offer, *element));
        return states;
    }
};

// Begins when the player has 100 coins, lasts an hour and rests for four; it can be had twice.
constexpr const char* Tin = R"([{"id": "tin", "name": "tin", "conditions": {"conditions": [
    {[C:CurrencyCondition]], "id": "c", "currency": {"currency": "SOFT", "value": 100}, "op": {"Op": 3}}]},
    "pp": {"r": 2}, "sp": {"r": "2", "cooldown": <4h>}, "duration": <1h>,
    "cost": {[P:CurrencyCost]], "_currencyTransaction": {"currency": "SOFT", "value": 40}},
    "rewards": [{[R:CurrencyReward]], "transaction": {"currency": "HARD", "value": 5}}]}])";

// Paid in the store.
constexpr const char* Rain = R"([{"id": "rain", "name": "rain", "conditions": {"conditions": []}, "pp": {"r": 1},
    "sp": {"r": -1, "cooldown": <4h>}, "duration": <1h>, "cost": {[P:RealPayment]], "id": "rain"},
    "rewards": [{[R:CurrencyReward]], "transaction": {"currency": "HARD", "value": 5}}]}])";

// Three steps, each of which wants more gems to be bought.
constexpr const char* Ladder = R"([{"id": "ladder", "name": "ladder", "conditions": {"conditions": []}, "sp": {"r": 1}, "duration": <24h>,
    "type": {[G:ChainDeals]], "d": <0h>}, "elements": [
    {"id": "a", "order": 1, "rewards": [{[R:CurrencyReward]], "transaction": {"currency": "SOFT", "value": 1}}], "conditions": {"conditions": [
        {[C:InAppPurchases.CurrencyPurchaseCondition]], "id": "a", "isSavable": true, "currency": {"currency": "HARD", "value": 100}}]}},
    {"id": "b", "order": 2, "rewards": [{[R:CurrencyReward]], "transaction": {"currency": "SOFT", "value": 10}}], "conditions": {"conditions": [
        {[C:InAppPurchases.CurrencyPurchaseCondition]], "id": "b", "isSavable": true, "currency": {"currency": "HARD", "value": 50}}]}},
    {"id": "c", "order": 3, "rewards": [{[R:CurrencyReward]], "transaction": {"currency": "SOFT", "value": 100}}], "conditions": {"conditions": [
        {[C:InAppPurchases.CurrencyPurchaseCondition]], "id": "c", "isSavable": true, "currency": {"currency": "HARD", "value": 500}}]}}]}])";

}

TEST_F(OffersTest, NothingBeginsBeforeThePlayerHasLearnedTheGame) {
    Player->Change([](auto& user) { user.Statistics->TutorialSessionCompleted = -1; });
    SingleOffers = Rain;
    Begin();
    Pass(1);
    EXPECT_THAT(News(), IsEmpty());
    // Rain has no conditions of its own, so this value alone has held it back, and one frame is
    // enough for it to begin.
    Player->Change([](auto& user) { user.Statistics->TutorialSessionCompleted = 3; });
    Frame();
    EXPECT_THAT(News(), ElementsAre("rain"));
}

TEST_F(OffersTest, AnOfferBeginsEndsRestsAndComesBackAsOftenAsItMay) {
    SingleOffers = Tin;
    Begin();
    Earn("SOFT", 100);
    EXPECT_THAT(News(), ElementsAre("tin"));
    // With the start at hour 0, the offer ends at 1.0 and rests until 5.0. The steps of 0.9 and
    // 0.1, and later 3.9 and 0.1, look just before each limit and right on it.
    Pass(0.9);
    EXPECT_THAT(News(), IsEmpty());
    Pass(0.1);
    EXPECT_THAT(News(), ElementsAre("-tin"));
    Pass(3.9);
    // At hour 4.9 the conditions fail and are met again, but the offer is still resting, so this
    // doesn't count.
    Earn("SOFT", -50);
    Earn("SOFT", 50);
    EXPECT_THAT(News(), IsEmpty());
    Pass(0.1);
    EXPECT_THAT(News(), IsEmpty()) << "its conditions have been met all the time";
    // The rest is over now, but what starts the offer is the conditions becoming met, not their
    // being met. The coins have to fall below 100 and come back.
    Earn("SOFT", -50);
    Earn("SOFT", 50);
    EXPECT_THAT(News(), ElementsAre("tin"));
    Pass(1);
    EXPECT_THAT(News(), ElementsAre("-tin"));
    // Both of the two times are used up, and neither a day's wait nor a restart may bring a third.
    for (int start = 0; start < 3; ++start) {
        Pass(24);
        Kill();
        EXPECT_THAT(News(), IsEmpty()) << "it was there twice";
    }
}

TEST_F(OffersTest, AKilledGameChangesNothingForAnOffer) {
    SingleOffers = Tin;
    Begin();
    Earn("SOFT", 100);
    News();
    Kill();
    EXPECT_THAT(Ids(Single->ActiveOffers()), ElementsAre("tin"));
    EXPECT_THAT(News(), IsEmpty()) << "it goes on";
    // The purchase pays out 5 gems on top of the 10 that the player had, and it ends the offer
    // before its hour is over.
    EXPECT_TRUE(Buy("tin"));
    EXPECT_EQ(std::pair(Has("SOFT"), Has("HARD")), std::pair(Player->Wallet->SOFT.Value(), 15.0F));
    Kill();
    EXPECT_EQ(Has("HARD"), 15) << "price and goods are saved together";
    EXPECT_THAT(Ids(Single->ActiveOffers()), IsEmpty());
    // The rest is counted from the stored time: 3.9 hours before the restart and 0.1 after it make
    // up the four.
    Pass(3.9);
    Kill();
    EXPECT_THAT(Ids(Single->ActiveOffers()), IsEmpty());
    Pass(0.1);
    EXPECT_THAT(Ids(Single->ActiveOffers()), IsEmpty()) << "there are too few coins";
    Earn("SOFT", 100);
    EXPECT_TRUE(Buy("tin"));
    // It isn't the price that stands in the way: of the coins earned, 100 - 40 + 100 - 40 leaves
    // 120, and 40 would do.
    EXPECT_FALSE(Buy("tin")) << "it may be had twice";
    EXPECT_EQ(Has("HARD"), 20);
}

TEST_F(OffersTest, WhoPaysWhileTheTimeRunsOutHasIt) {
    SingleOffers = Tin;
    Begin();
    Earn("SOFT", 100);
    // The hour is over and the offer has ended, yet a purchase that was already under way must
    // still go through.
    Pass(1);
    EXPECT_TRUE(Buy("tin"));
    EXPECT_EQ(Has("HARD"), 15);
    Pass(4);
    Earn("SOFT", 100);
    // If the end by time and the end by purchase each counted, both times would be gone and the
    // offer couldn't return here.
    EXPECT_THAT(Ids(Single->ActiveOffers()), ElementsAre("tin")) << "once, although it ended twice";
}

TEST_F(OffersTest, WhatWasPaidInTheStoreIsNotedOnceWhoeverHearsOfIt) {
    SingleOffers = Rain;
    Begin();
    // The offer began within Start. The store's own message is enough to end it, without a call
    // from the test.
    PayInStore("rain", 5);
    EXPECT_THAT(News(), ElementsAre("rain", "-rain"));
    // The window hears of it as well.
    Single->Offer_OnPurchased(*Single->Find("rain"));
    // The product and the offer both name 5 gems. 10 + 5 shows that they were given once, by the
    // store, and that noting the purchase adds nothing.
    EXPECT_EQ(Has("HARD"), 15);
    EXPECT_THAT(News(), IsEmpty());
    EXPECT_FALSE(Buy("rain"));
}

TEST_F(OffersTest, WhatWasPaidIsNotedAtTheNextStartWhenNobodyHeardOfIt) {
    SingleOffers = Rain;
    Begin();
    // Without its manager nobody hears the store, so the purchase stands in the statistics while
    // the offer is still stored as active.
    Single.reset();
    PayInStore("rain", 5);
    News();
    Kill();
    EXPECT_THAT(News(), ElementsAre("-rain"));
    // The same purchase is still in the statistics at this further start. It must not be noted
    // again, and the offer, which can be had once, must not return.
    Pass(24);
    Kill();
    EXPECT_THAT(News(), IsEmpty());
    EXPECT_EQ(Has("HARD"), 15);
}

TEST_F(OffersTest, AWrongClockGivesNoTimeAndTakesNone) {
    SingleOffers = Tin;
    Begin();
    Pass(1000);
    Earn("SOFT", 100);
    Pass(-1000);
    // The offer began at hour 1000 and the clock is back at 0. Plain subtraction would leave 1001
    // hours; the time left is held to the full duration of one.
    EXPECT_EQ(Single->GetTimeLeft(*Single->Find("tin")).TotalHours(), 1);
    // Ending at hour 1 shows that the start was moved to the corrected time as well; otherwise the
    // offer would last until hour 1001.
    Pass(1);
    EXPECT_THAT(News(), ElementsAre("tin", "-tin"));
    Pass(4);
    Earn("SOFT", -100);
    Earn("SOFT", 100);
    EXPECT_THAT(News(), ElementsAre("tin")) << "it has rested";
    // It ends in a far future, from which the player comes back.
    Pass(2000);
    Pass(-2000);
    EXPECT_THAT(News(), ElementsAre("-tin"));
    // An end noted in the far future must neither be told again nor undone. The second time is
    // spent, so meeting the conditions anew starts nothing.
    Pass(4);
    Earn("SOFT", -100);
    Earn("SOFT", 100);
    EXPECT_THAT(News(), IsEmpty()) << "it was there twice";
}

TEST_F(OffersTest, EachPurchaseFillsTheLadderOnce) {
    GroupOffers = Ladder;
    Begin();
    EXPECT_THAT(States("ladder"), ElementsAre(ElementState::Open, ElementState::Locked, ElementState::Locked));
    // The first step wants 100, so 60 leaves it open. The progress has to survive the restart for
    // the next 60 to complete it.
    PayInStore("gems", 60);
    EXPECT_THAT(States("ladder"), ElementsAre(ElementState::Open, ElementState::Locked, ElementState::Locked));
    Kill();
    // 20 more than the first step wants; they count for the second.
    PayInStore("gems", 60);
    EXPECT_THAT(States("ladder"), ElementsAre(ElementState::Ready, ElementState::Open, ElementState::Locked));
    EXPECT_EQ(Group->Find("ladder")->Elements[1]->Conditions.CurrentValue(), 20);
    EXPECT_EQ(Group->TotalPurchased(*Group->Find("ladder")), 120);

    const float coins = Has("SOFT");
    // The first step alone is ready and gives 1 coin. The second call finds nothing more to take.
    Group->CollectAll(*Group->Find("ladder"));
    Group->CollectAll(*Group->Find("ladder"));
    EXPECT_EQ(Has("SOFT"), coins + 1);
    // The second step had 20 and gets 10 before the restart and 20 after it, which makes the 50 it
    // wants.
    PayInStore("gems", 10);
    Kill();
    PayInStore("gems", 20);
    EXPECT_THAT(States("ladder"), ElementsAre(ElementState::Taken, ElementState::Ready, ElementState::Open))
        << "what was paid goes on counting";
    EXPECT_EQ(Group->TotalPurchased(*Group->Find("ladder")), 150);
    News();
    // The second step is ready but not collected when the time ends. Its 10 coins are paid at the
    // end, so 1 + 10 makes 11, and the restart below must not pay them again.
    Pass(24);
    EXPECT_THAT(News(), ElementsAre("-ladder"));
    EXPECT_EQ(Has("SOFT"), coins + 11) << "what is earned isn't lost with the time";
    Kill();
    EXPECT_THAT(News(), IsEmpty());
    EXPECT_EQ(Has("SOFT"), coins + 11);
}

TEST_F(OffersTest, AnOfferIsOverWhenAllOfItWasTaken) {
    GroupOffers = Ladder;
    Begin();
    // The steps want 100 + 50 + 500 = 650 together, so one purchase passes through all three.
    // Collecting gives 1 + 10 + 100 = 111 coins and ends the offer long before its day is over.
    PayInStore("gems", 5000);
    EXPECT_THAT(States("ladder"), ElementsAre(ElementState::Ready, ElementState::Ready, ElementState::Ready));
    News();
    const float coins = Has("SOFT");
    Group->CollectAll(*Group->Find("ladder"));
    EXPECT_EQ(Has("SOFT"), coins + 111);
    EXPECT_THAT(News(), ElementsAre("-ladder"));
}

TEST_F(OffersTest, AChainOpensItsFreeStepsOneByOne) {
    GroupOffers = R"([{"id": "chain", "name": "chain", "conditions": {"conditions": []}, "sp": {"r": 1}, "duration": <24h>,
        "type": {[G:ChainDeals]], "d": <4h>}, "elements": [{"id": "b", "order": 2, "conditions": {"conditions": []}},
        {"id": "a", "order": 1, "conditions": {"conditions": []}}]}])";
    Begin();
    // The definition lists "b" first although its order is 2, so the first state belongs to the
    // later step.
    EXPECT_THAT(States("chain"), ElementsAre(ElementState::Locked, ElementState::Ready));
    // Element 0 is the locked step, and a purchase of it is refused.
    EXPECT_FALSE(Group->Offer_OnPurchased(*Group->Find("chain"), *Group->Find("chain")->Elements[0]));
    Group->CollectAll(*Group->Find("chain"));
    // Four hours must lie between two steps. Three pass before the restart and one after it, so
    // the waiting time has to be stored too.
    Pass(3);
    Kill();
    EXPECT_THAT(States("chain"), ElementsAre(ElementState::Locked, ElementState::Taken));
    EXPECT_EQ(Group->TimeToNext(*Group->Find("chain")), TimeSpan::FromHours(1));
    Pass(1);
    EXPECT_THAT(States("chain"), ElementsAre(ElementState::Ready, ElementState::Taken));
}

// Each kind of condition, what makes it met and what doesn't any more.
TEST_F(OffersTest, ConditionsWatchTheGame) {
    const auto is = [this](const std::string& condition) {
        // Each call starts afresh: the old manager goes first, then the stored offer data, so that
        // no progress of an earlier condition remains. The marks in the condition are still short
        // here, because Begin expands them later.
        Single.reset();
        Player->Change([](auto& user) { user.OffersData = OffersData(); });
        SingleOffers = Text::Replace(Text::Replace(Rain, R"("conditions": [])", R"("conditions": [{)" + condition + "}]"), "<1h>", "<0h>");
        Begin();
        News();
        // Looks the offer up at each call, so a check kept from an earlier condition would ask
        // about the newest one.
        return [this] { return Single->Find("rain")->Conditions.IsCompleted(); };
    };
    {
        const auto isMet = is(R"([C:EnergyCondition]], "value": 5, "op": {"Op": 1})");
        EXPECT_FALSE(isMet()) << "not before it changes";
        Player->EnergyData->SetValue(4);
        EXPECT_TRUE(isMet());
    }
    {
        const auto isMet = is(R"([C:MiningCollectsCondition]], "value": 2, "op": {"Op": 3})");
        // One collect is too few and the second meets the condition, so operator 3 lets the value
        // 2 itself count.
        Player->MiningData->Stats.AddMiningCollects(1);
        EXPECT_FALSE(isMet());
        Player->MiningData->Stats.AddMiningCollects(1);
        EXPECT_TRUE(isMet());
    }
    {
        const auto isMet = is(R"([C:FlowGameEndCondition]], "gw": false, "usedB": [{"bt": 2, "uc": 0, "op": {"Op": 4}}])");
        FlowGame::FlowGameManager::OnGameEnded(false, {});
        EXPECT_FALSE(isMet()) << "a bonus that wasn't used fails every rule";
        // Now the bonus is listed with a count of 0, as the rule wants, but the result of the game
        // doesn't match "gw". Both have to fit in the same game.
        FlowGame::FlowGameManager::OnGameEnded(true, {{FlowGame::BonusType::PathHint, 0}});
        EXPECT_FALSE(isMet());
        FlowGame::FlowGameManager::OnGameEnded(false, {{FlowGame::BonusType::PathHint, 0}});
        EXPECT_TRUE(isMet());
    }
    {
        const auto isMet = is(R"([C:SceneCondition]], "scn": "Building")");
        SceneService::OnSceneEnter(Scene::MainNew);
        EXPECT_FALSE(isMet());
        SceneService::OnSceneEnter(Scene::Building);
        EXPECT_TRUE(isMet());
    }
    {
        const auto isMet = is(R"([C:AndCondition]], "conditions": [{[C:DelayCondition]], "d": 2}, {[C:OrCondition]], "conditions": [
            {[C:SessionsCondition]], "value": 99, "op": {"Op": 4}}, {[C:TutorialFinishCondition]]}]}])");
        // Now stands still, but each Pass moves the engine's clock by 1.01. The delay of 2 isn't
        // over after 1.01 and is after 2.02; the finished tutorial is enough for the or-part.
        Pass(0);
        EXPECT_FALSE(isMet());
        Pass(0);
        EXPECT_TRUE(isMet());
    }
}

TEST(Repetitions, AreReadFromAllThatFilesWrite) {
    // A number, a string and an object are all accepted, whatever the case of "limit" and with a
    // space before the digit. Writing gives the plain number in each case.
    for (const char* text : {"3", "\"3\"", R"({"LIMIT": 3})", R"({"limit": " 3"})"}) {
        Repetitions read;
        FromJson(text, read, ThrowJsonError);
        EXPECT_EQ(ToJson(read), "3") << text;
    }
    for (const auto& [text, error] :
         std::map<const char*, const char*>{{"2.5", "Repetitions: unexpected token Number."},
                                            {"\"a\"", "Repetitions: expected integer string, got 'a'."},
                                            {"{}", "Repetitions: expected object with field 'limit'."},
                                            {R"({"limit": []})", "Repetitions: 'limit' must be int/string, got List."}}) {
        Repetitions read;
        try {
            FromJson(text, read, ThrowJsonError);
            // Getting here means that a wrong text was accepted. The failure is noted and the loop
            // goes on with the next text.
            ADD_FAILURE() << text;
        } catch (const Exception& found) { EXPECT_THAT(found.Message(), testing::HasSubstr(error)); }
    }
}
