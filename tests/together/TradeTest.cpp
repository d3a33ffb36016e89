/*
 * Tests trades of parts between two players, from the offer through acceptance to the moment each
 * side has resolved it. Set and FanForChip only build requests and data; As and Try run them for a
 * given account. ExpectTraded is the measure throughout: both inventories must show the trade, or
 * neither. The last two tests hold to that while connections are cut and while a server process is
 * killed, restarting the backend on the same data.
 */
#include "backend/modules/TradingModule.h"
#include "together/Players.h"

#include <csignal>
#include <sys/prctl.h>
#include <sys/wait.h>

using namespace QUELVOAPI;
using namespace Models::Trades;

namespace {

struct Part {
    std::string ID;
    int Wear = 0;
    // Compares the wear as well, so a part that comes back with its ID but another wear is
    // noticed.
    bool operator==(const Part&) const = default;
    static void Members(auto& type) { type.Field("id", &Part::ID).Field("wear", &Part::Wear); }
};
using Name = std::string;
using Parts = std::vector<Part>;
using PartTrade = Trade<Name, Part>;

const Part Fan{"CL-001", 1}, Chip{"CP-001", 2}, Board{"MB-001", 0};

struct TradeTest : PlayersTest {
    Modules::TradingModule& Module() { return QUELVO_API::Trading(); }

    // Names no owner: the inventory belongs to whoever the request is run as.
    Core::Request<Trader<Name, Part>> Set(const Name& name, const Parts& parts) {
        Trader<Name, Part> trader;
        trader.Payload = name;
        trader.Inventory = parts;
        return Module().SetTrader(trader);
    }
    // Asked as the owner, who needs no code; other players have to pass the trader's code.
    Parts Owned(const Account& player) { return As(player, Module().GetTrader<Name, Part>({player.ID, ""})).Data.Inventory; }
    // Mia's fan for Tom's chip.
    PartTrade FanForChip(const Account& to) const {
        // The items are listed under the ID of the player who gives them away, and the 3 is the
        // price in gems.
        PartTrade trade({{Mia.ID, {Fan}}, {to.ID, {Chip}}}, TradeStatus::Direct, 3);
        trade.Receiver = to.ID;
        return trade;
    }
    void Prepare() {
        As(Mia, Set("Mia", {Fan, Board}));
        As(Tom, Set("Tom", {Chip}));
    }
    // The parts of both, which a trade may move but neither lose nor double.
    void ExpectTraded(bool isTraded) {
        // The order counts in this comparison: a received part comes after those that were kept.
        EXPECT_EQ(Owned(Mia), isTraded ? (Parts{Board, Chip}) : (Parts{Fan, Board}));
        EXPECT_EQ(Owned(Tom), isTraded ? Parts{Fan} : Parts{Chip});
    }
};

}

TEST_F(TradeTest, TwoPlayersTradeAndHearOfIt) {
    Prepare();
    std::vector<std::pair<std::string, std::string>> heard;
    const auto notes = Module().ListenForTrades();
    notes.OnMessage([&](const auto& frame) { heard.emplace_back(frame.Method, frame.Response); });
    // Tom has to be listening before Mia sends, or the message could pass him by.
    Open(Tom, notes);

    const PartTrade sent = As(Mia, Module().SendTrade(FanForChip(Tom))).Data;
    EXPECT_EQ(sent.Status, TradeStatus::Direct);
    EXPECT_EQ(sent.GemPrice, 3);
    ASSERT_TRUE(RunUntil([&] { return !heard.empty(); }));
    EXPECT_EQ(heard[0].first, "sent");
    EXPECT_EQ(JSON::From<PartTrade>(heard[0].second).ID, sent.ID);

    const auto incoming = As(Tom, Module().GetTrades<Name, Part>({TradeType::Incoming, 20, 1})).Data;
    EXPECT_EQ(incoming.PageInfo.Count, 1);
    EXPECT_EQ(incoming.List.at(0).Items.at(Mia.ID), Parts{Fan});
    EXPECT_EQ(incoming.List.at(0).Users->at(Mia.ID), "Mia");
    // An offer alone moves nothing.
    ExpectTraded(false);
    EXPECT_TRUE(As(Tom, Module().AcceptTrade({*sent.ID})).Data.Result);
    ExpectTraded(true);

    // What a device has from before the trade would bring back what was given away.
    EXPECT_EQ(Try(Mia, Set("Mia", {Fan, Board})), "trade_unresolved");
    EXPECT_TRUE(As(Mia, Module().ResolveTrade({*sent.ID})).Data.Result);
    // Once Mia has resolved the trade she may store an inventory again, even one that has lost the
    // board.
    EXPECT_EQ(Try(Mia, Set("Mia", {Chip})), "");
    // Each side resolves for itself: the same trade is Resolved for Mia and still Accepted for
    // Tom.
    EXPECT_EQ(As(Mia, Module().GetTrades<Name, Part>({TradeType::Outcoming, 20, 1})).Data.List.at(0).Status, TradeStatus::Resolved);
    EXPECT_EQ(As(Tom, Module().GetTrades<Name, Part>({TradeType::Incoming, 20, 1})).Data.List.at(0).Status, TradeStatus::Accepted);
    EXPECT_EQ(Owned(Tom), Parts{Fan});
}

TEST_F(TradeTest, OnlyOwnersTradeWhatTheyOwn) {
    Prepare();
    const Account zoe = SignUp();
    const std::string code = As(Mia, Module().GetTrader<Name, Part>({Mia.ID, ""})).Data.Code;
    EXPECT_EQ(Try(zoe, Module().GetTrader<Name, Part>({Mia.ID, "guess"})), "trader_not_found");
    EXPECT_EQ(As(zoe, Module().GetTrader<Name, Part>({Mia.ID, code})).Data.Inventory, (Parts{Fan, Board}));
    Trader<Name, Part> stolen;
    stolen.ID = Mia.ID;
    // Zoe may look at Mia's trader with the code, but that gives her no right to write it.
    EXPECT_EQ(Try(zoe, Module().SetTrader(stolen)), "trader_not_you");

    PartTrade trade({{Mia.ID, {Fan, Fan}}}, TradeStatus::Global, 0);
    EXPECT_EQ(Try(Mia, Module().SendTrade(trade)), "item_not_owned") << "there is only one";
    const std::string direct = *As(Mia, Module().SendTrade(FanForChip(Tom))).Data.ID;
    // To an outsider the direct offer doesn't seem to exist, whereas Mia, who knows of it, is told
    // that it isn't hers to accept.
    EXPECT_EQ(Try(zoe, Module().AcceptTrade({direct})), "trade_not_found");
    EXPECT_EQ(Try(zoe, Module().DeclineTrade({direct})), "trade_not_found");
    EXPECT_EQ(Try(Mia, Module().AcceptTrade({direct})), "trade_not_yours");

    // Meanwhile Tom has used up the chip.
    As(Tom, Set("Tom", {Board}));
    EXPECT_EQ(Try(Tom, Module().AcceptTrade({direct})), "item_not_owned");
    EXPECT_EQ(Owned(Mia), (Parts{Fan, Board}));
    EXPECT_TRUE(As(Tom, Module().DeclineTrade({direct})).Data.Result);
    // With the chip back, only the refusal of the offer can be what stops the next acceptance.
    As(Tom, Set("Tom", {Chip}));
    EXPECT_FALSE(As(Tom, Module().AcceptTrade({direct})).Data.Result);

    // An offer to everybody: whoever is first gets it.
    trade.Items = {{Mia.ID, {Fan}}, {"", {Chip}}};
    const std::string open = *As(Mia, Module().SendTrade(trade)).Data.ID;
    EXPECT_EQ(As(zoe, Module().GetTrades<Name, Part>({TradeType::Global, 20, 1})).Data.List.size(), 1u);
    // Zoe sees the offer but has no parts, and her failed attempt leaves it open for Tom.
    EXPECT_EQ(Try(zoe, Module().AcceptTrade({open})), "item_not_owned");
    EXPECT_EQ(Try(zoe, Module().DeclineTrade({open})), "trade_not_yours");
    EXPECT_TRUE(As(Tom, Module().AcceptTrade({open})).Data.Result);
    EXPECT_EQ(Try(zoe, Module().AcceptTrade({open})), "trade_not_found");
    ExpectTraded(true);

    // One that nobody wants ends by itself.
    trade.Items = {{Mia.ID, {Board}}};
    const std::string old = *As(Mia, Module().SendTrade(trade)).Data.ID;
    // The two steps add up to 7.01 days, so the end of the offer is pinned down to between 6.99
    // and 7.01 days.
    Engine::Clock::Advance(6.99 * 24 * 3600);
    EXPECT_EQ(As(Tom, Module().GetTrades<Name, Part>({TradeType::Global, 20, 1})).Data.List.size(), 1u);
    Engine::Clock::Advance(0.02 * 24 * 3600);
    EXPECT_TRUE(As(Tom, Module().GetTrades<Name, Part>({TradeType::Global, 20, 1})).Data.List.empty());
}

// Each request of a trade in turn gets lost, or its answer does, and the server starts anew before it is made again.
TEST_F(TradeTest, HappensOnceWhateverIsCutOff) {
    const std::vector<std::string> steps{"trader", "trade", "trade/accept", "trade/resolve"};
    for (const std::string& step : steps) {
        for (const bool doesArrive : {false, true}) {
            SCOPED_TRACE(step + (doesArrive ? " without an answer" : " without a request"));
            // New accounts keep the trades and inventories of earlier rounds out of this one.
            Mia = SignUp();
            Tom = SignUp();
            bool isCut = false;
            Fault = [&](const StubBackend::Request& request) -> std::optional<StubBackend::Answer> {
                // Compares the whole path, so that trade doesn't also hit trade/accept. Only the
                // first match is cut, which lets the repetition through.
                if (isCut || request.Path != "/api/trading/" + step) return std::nullopt;
                isCut = true;
                // Forwarded, the request takes effect and just its answer is lost after 20 bytes.
                // Otherwise the backend never hears of it.
                StubBackend::Answer answer = doesArrive ? Forward(request) : StubBackend::Answer{};
                answer.CutAfter = 20;
                return answer;
            };
            // Like a player, it tries again when the connection fails.
            const auto insist = [&](const Account& player, const auto& make) {
                for (;;) {
                    const auto result = As(player, make());
                    // Only a broken connection is tried again; a refusal by the backend is a
                    // result and goes back to the test.
                    if (result.IsSuccess || result.Error.Key != "connection_error") return result;
                    // The repetition meets a server that knows only what the last one had stored
                    // on disk.
                    Server.reset();
                    StartServer();
                }
            };
            insist(Mia, [&] { return Set("Mia", {Fan, Board}); });
            insist(Tom, [&] { return Set("Tom", {Chip}); });
            const std::string trade = *insist(Mia, [&] { return Module().SendTrade(FanForChip(Tom)); }).Data.ID;
            // If the first attempt was carried out but its answer lost, accepting again must still
            // report success and move nothing more.
            EXPECT_TRUE(insist(Tom, [&] { return Module().AcceptTrade({trade}); }).Data.Result);
            EXPECT_TRUE(insist(Mia, [&] { return Module().ResolveTrade({trade}); }).Data.Result);
            EXPECT_TRUE(insist(Tom, [&] { return Module().ResolveTrade({trade}); }).Data.Result);
            // Without a cut the round would pass and prove nothing.
            EXPECT_TRUE(isCut);
            ExpectTraded(true);

            // An offer that was made twice can't be accepted twice.
            for (const PartTrade& left : As(Tom, Module().GetTrades<Name, Part>({TradeType::Incoming, 20, 1})).Data.List) {
                // A send whose answer was lost leaves a second offer behind. Tom gave his chip
                // away in the first, so this one fails on ownership.
                if (left.Status == TradeStatus::Direct) EXPECT_EQ(Try(Tom, Module().AcceptTrade({*left.ID})), "item_not_owned");
            }
            ExpectTraded(true);
            // Fault refers to variables of this round, so it has to go before they do, and the
            // next sign-ups must not run into it.
            Fault = nullptr;
        }
    }
}

// A server in a process of its own is killed at any moment while a trade is accepted.
TEST_F(TradeTest, HappensOnBothSidesOrOnNeitherWhenTheServerIsKilled) {
    Prepare();
    std::chrono::steady_clock::duration duration{};
    int happened = 0;
    for (int round = 0; round < 20; ++round) {
        SCOPED_TRACE(round);
        As(Mia, Set("Mia", {Fan, Board}));
        As(Tom, Set("Tom", {Chip}));
        const std::string trade = *As(Mia, Module().SendTrade(FanForChip(Tom))).Data.ID;
        // Stopped before the fork, so that the child alone works on the data folder.
        Server.reset();

        int port[2];
        ASSERT_EQ(pipe(port), 0);
        const pid_t process = fork();
        if (process == 0) {
            // Takes the child down with the test, should that end before it gets to kill it.
            prctl(PR_SET_PDEATHSIG, SIGKILL);
            StartServer();
            const std::uint16_t number = Server->Port();
            write(port[1], &number, sizeof number);
            // The child must not return into the test; it serves until it is killed.
            for (;;) pause();
        }
        std::uint16_t number = 0;
        // Blocks until the child has written its port, which it does once its server has started.
        ASSERT_EQ(read(port[0], &number, sizeof number), static_cast<ssize_t>(sizeof number));
        close(port[0]);
        close(port[1]);

        // Sent past the stand-in, which would wait for the answer.
        Be(Tom);
        QUELVO_API::SetBackend("http://127.0.0.1:" + std::to_string(number));
        std::optional<bool> answer;
        Module().AcceptTrade({trade}).OnResponse([&](const auto& result) { answer = result.Result; }).Execute();
        // The first time tells how long it takes.
        const auto start = std::chrono::steady_clock::now();
        // Later rounds kill after a growing share of the time measured in round 0: half of it in
        // round 6, all of it in round 12, and more than one and a half times as much in round 19.
        // So the kill falls before, during and after the acceptance.
        RunUntil([&] { return round == 0 ? answer.has_value() : std::chrono::steady_clock::now() - start >= duration * round / 12; });
        if (round == 0) duration = std::chrono::steady_clock::now() - start;
        kill(process, SIGKILL);
        // Waits until the process is really gone before another server opens the same files.
        waitpid(process, nullptr, 0);
        // Lets the interrupted request end while the answer it refers to still exists.
        Settle();
        QUELVO_API::SetBackend(Backend.Address);
        StartServer();

        const bool isTraded = Owned(Tom) == Parts{Fan};
        // Tom's side says whether the trade happened, and Mia's has to agree.
        ExpectTraded(isTraded);
        // Holds in one direction only: without an answer the trade may have happened or not.
        if (answer) EXPECT_TRUE(isTraded) << "what was said to have happened has happened";
        happened += isTraded;
        // Completes the trade if the kill prevented it, and confirms it if not.
        EXPECT_TRUE(As(Tom, Module().AcceptTrade({trade})).Data.Result);
        ExpectTraded(true);
        // Both have to resolve, or the next round couldn't store its inventories.
        As(Mia, Module().ResolveTrade({trade}));
        As(Tom, Module().ResolveTrade({trade}));
    }
    // Round 0 waits for its answer, so at least that trade must have gone through.
    EXPECT_GT(happened, 0);
}
