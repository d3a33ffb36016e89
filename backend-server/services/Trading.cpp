/*
 * Keeps inventories and moves items between players by trades. Each request first ends expired
 * offers and makes sure that the caller has a trader row, then runs its handler. A trade starts as
 * Global or Direct and becomes Accepted or Declined; an accepted one becomes Resolved once both
 * sides have taken it over. Items change owner at acceptance only, so ownership is checked both
 * when an offer is sent and when it is accepted. Many queries compare states by their number, so
 * the order of the Status values must stay as it is.
 */
#include "backend-server/services/Trading.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Database.h"
#include "backend-server/data/DiskSpace.h"
#include "backend-server/data/Security.h"
#include "backend-server/http/Lines.h"
#include "engine/values/DateTime.h"

namespace Server {

namespace {

constexpr std::size_t CodeLength = 12;
constexpr std::int64_t MostItems = 2000;
constexpr std::size_t MostItemsTraded = 20;
constexpr std::size_t LargestItem = 4096; // A payload is no larger either.
constexpr std::int64_t MostTrades = 50;   // Those of one player that are not over, and as many that are.
constexpr std::int64_t MostFoundAtOnce = 50;
// Also the upper bound for the page and limit that List reads, which keeps their product far
// within 64 bits.
constexpr std::int64_t MostGems = std::numeric_limits<std::int32_t>::max();
// In milliseconds, the unit of the clock and of the ends column.
constexpr std::int64_t Week = 7LL * 24 * 60 * 60 * 1000;

// Read takes these columns by position, so a change of order or number here needs the same change
// there.
constexpr const char* TradeColumns = "id, sender, receiver, offered, wanted, status, gems, ends, sender_done, receiver_done";

// The condition becomes part of the SQL text. Callers pass only fixed text and bind values from
// requests as parameters.
std::string TradesWhere(const std::string& condition) { return "SELECT " + std::string(TradeColumns) + " FROM trades WHERE " + condition; }

// Checks both the number of items and the size of each; an item of exactly 4096 bytes still
// passes.
std::vector<std::string> CheckSizes(std::vector<std::string> items, std::size_t most) {
    const bool isTooLarge =
        items.size() > most || std::ranges::any_of(items, [](const std::string& item) { return item.size() > LargestItem; });
    if (isTooLarge) throw Refusal(413, "too_many_items", "This is more than can be traded");
    return items;
}

Answer Result(bool isSo) { return {JsonWriter().Flag("result", isSo).Done()}; }

}

Trading::Trading(Router& router, Lines& lines, Database& database, DiskSpace& space, const Settings& settings)
    : _lines(lines), _database(database), _space(space), _settings(settings) {
    const auto add = [&](const std::string& path, auto work, bool stores = false) {
        // The handler outlives the constructor, so it holds work and stores as copies.
        router.Add("POST", "/api/trading/" + path, Access::SignedIn, [this, work, stores](const Call& call) {
            // Runs before the work, so that no handler can list or accept an offer whose time is
            // over.
            EndOldOffers();
            // The handlers count on this row: SetTrader only updates it, and DescribeTrader takes
            // the first result without asking whether there is one.
            Enter(call.Account);
            if (stores) _space.Take(call.Account, call.Address, std::ssize(call.Body));
            return (this->*work)(call.Account, JsonReader(call.Body));
        });
    };
    add("trader/get", &Trading::GetTrader);
    add("trader", &Trading::SetTrader, true);
    add("trade/get", &Trading::List);
    add("trade", &Trading::Send, true);
    add("trade/accept", &Trading::Accept);
    add("trade/decline", &Trading::Decline);
    add("trade/resolve", &Trading::Resolve);
    lines.Add("/ws/tradenotifier", true, [](const auto&, const auto&, const JsonReader&) {}); // Only speaks.
}

// Open offers on either side are declined. In accepted trades only this account's side is marked
// as done, so the other player can still take over theirs and thereby resolve the trade.
void Trading::Forget(const std::string& account) {
    _database.Run("UPDATE trades SET status = ?1 WHERE status < ?2 AND (sender = ?3 OR receiver = ?3)", std::int64_t(Declined),
                  std::int64_t(Accepted), account);
    for (const Row& row :
         _database.Run("SELECT id FROM trades WHERE status = ?1 AND (sender = ?2 OR receiver = ?2)", std::int64_t(Accepted), account))
        TakeOver(account, row.Text(0));
}

Answer Trading::GetTrader(const std::string& account, const JsonReader& json) {
    const std::string trader = json.Text("/traderID");
    // Players see their own inventory without a code, by their ID or by none at all.
    if (trader.empty() || trader == account) return {DescribeTrader(account)};
    const auto rows = _database.Run("SELECT code FROM traders WHERE account = ?", trader);
    // An unknown player and a wrong code get the same refusal, so the answer doesn't tell which of
    // them it was.
    if (rows.empty() || !SameText(rows[0].Text(0), json.Text("/traderCode")))
        throw Refusal(404, "trader_not_found", "There is no trader with this code");
    return {DescribeTrader(trader)};
}

Answer Trading::SetTrader(const std::string& account, const JsonReader& json) {
    const std::string trader = json.Text("/ID");
    if (!trader.empty() && trader != account) throw Refusal(403, "trader_not_you", "This inventory belongs to somebody else");
    const std::vector<std::string> items = CheckSizes(json.List("/inventory"), MostItems);
    // Wrapped as a list of one, so that the size limit of an item holds for the payload as well.
    const std::string payload = CheckSizes({json.Json("/payload")}, 1)[0];
    // While the account's side of an accepted trade isn't done, a posted inventory would overwrite
    // the result of the exchange. Resolve sets the flag that lets the next one through.
    const auto unresolved = _database.Run("SELECT 1 FROM trades WHERE status = ?1 AND "
                                          "((sender = ?2 AND NOT sender_done) OR (receiver = ?2 AND NOT receiver_done))",
                                          std::int64_t(Accepted), account);
    if (!unresolved.empty()) throw Refusal(409, "trade_unresolved", "A trade has changed your inventory. Please take that over first.");

    _database.Run("UPDATE traders SET payload = ? WHERE account = ?", payload, account);
    // The posted list replaces the old one entirely. Equal items get a row each, which is how
    // CheckOwner counts them.
    _database.Run("DELETE FROM trader_items WHERE account = ?", account);
    for (const std::string& item : items) _database.Run("INSERT INTO trader_items (account, item) VALUES (?, ?)", account, item);
    return {DescribeTrader(account)};
}

Answer Trading::List(const std::string& account, const JsonReader& json) {
    // Type 0 finds the offers open to everybody except the player's own, 1 what was addressed to
    // or accepted by them, 2 what they sent. The last two include trades that are over.
    constexpr std::array conditions = {"status = 0 AND sender <> ?1", "receiver = ?1", "sender = ?1"};
    const std::string condition = conditions.at(json.Whole("/type", 0, conditions.size() - 1).value_or(0));
    // A missing limit becomes 1 and a limit of 200 becomes 50, so the division for maxPage below
    // never meets a zero.
    const std::int64_t limit = std::clamp<std::int64_t>(json.Whole("/limit", 0, MostGems).value_or(0), 1, MostFoundAtOnce);
    const std::int64_t page = std::max<std::int64_t>(json.Whole("/page", 0, MostGems).value_or(0), 1);
    const std::int64_t count = _database.Run("SELECT count(*) FROM trades WHERE " + condition, account)[0].Number(0);

    std::vector<std::string> trades;
    // Newest first; page 3 with a limit of 20 skips 40 rows.
    for (const Row& row :
         _database.Run(TradesWhere(condition + " ORDER BY rowid DESC LIMIT ?2 OFFSET ?3"), account, limit, limit * (page - 1)))
        trades.push_back(Describe(Read(row), account));
    JsonWriter info;
    // The last page is rounded up: 41 trades at 20 a page make 60 / 20 = 3 pages, and no trades
    // make 0.
    info.Number("page", page).Number("limit", limit).Number("count", count).Number("maxPage", (count + limit - 1) / limit);
    return {JsonWriter().Json("list", JsonList(trades)).Json("info", info.Done()).Done()};
}

Answer Trading::Send(const std::string& account, const JsonReader& json) {
    const std::string receiver = json.Text("/receiver");
    if (receiver == account) throw Refusal(400, "trade_with_yourself", "Nobody can trade with themselves");
    // An empty receiver is valid and makes the offer open to everybody.
    if (!receiver.empty() && _database.Run("SELECT 1 FROM accounts WHERE id = ? AND NOT deleted", receiver).empty())
        throw Refusal(404, "user_not_found", "There is no such player");

    // Under the sender's ID stands what they give, under any other what they want for it.
    std::vector<std::string> offered, wanted;
    for (const auto& [owner, items] : json.Members("/items")) {
        auto& side = owner == account ? offered : wanted;
        for (std::string& item : JsonReader(items).List("")) side.push_back(std::move(item));
    }
    // The size check comes first and so also bounds the number of queries that CheckOwner makes.
    // Nothing is reserved here: the same item may stand in several offers, and Accept checks
    // again.
    CheckOwner(account, CheckSizes(offered, MostItemsTraded));
    CheckSizes(wanted, MostItemsTraded);
    // One empty side is allowed, which makes the trade a gift or a request.
    if (offered.empty() && wanted.empty()) throw Refusal(400, "nothing_to_trade", "There is nothing in this trade");
    CheckFreeForTrade(account);
    // Clears the sender's declined and resolved trades that aren't among their 50 newest. Open and
    // accepted ones count towards the 50 but are never deleted here: of 60 trades the 10 oldest
    // are candidates, and only those that are over go.
    _database.Run("DELETE FROM trades WHERE sender = ?1 AND status > ?2 AND id NOT IN "
                  "(SELECT id FROM trades WHERE sender = ?1 ORDER BY rowid DESC LIMIT ?3)",
                  account, std::int64_t(Accepted), MostTrades);

    const std::string trade = RandomId();
    // An offer holds for a week, or for less where the sender says so.
    const std::int64_t now = _settings.Now();
    const auto end = Engine::DateTime::Parse(json.Text("/endTime"));
    // Without a readable end this is 0, which lies in the past and so leads to the full week
    // below. An end in two days is kept, one in thirty days is cut to seven, and one already past
    // also gives a week.
    const std::int64_t asked = end ? (end->ToUtc() - Engine::DateTime::UnixEpoch).Ticks() / Engine::TimeSpan::TicksPerMillisecond : 0;
    _database.Run("INSERT INTO trades (id, sender, receiver, offered, wanted, status, gems, ends) VALUES (?, ?, ?, ?, ?, ?, ?, ?)", trade,
                  account, receiver, JsonList(offered), JsonList(wanted), std::int64_t(receiver.empty() ? Global : Direct),
                  json.Whole("/gem_price", 0, MostGems).value_or(0), asked > now ? std::min(asked, now + Week) : now + Week);
    Tell("sent", trade);
    // Read back from the table, so that the columns which the insert leaves out have their
    // defaults.
    return {Describe(Read(_database.Run(TradesWhere("id = ?"), trade).at(0)), account)};
}

Answer Trading::Accept(const std::string& account, const JsonReader& json) {
    const Trade trade = Get(account, json);
    if (trade.Sender == account) throw Refusal(403, "trade_not_yours", "Somebody else has to accept this trade");
    // A repeated request changes nothing: it gets true when the trade is accepted or resolved, and
    // false when it was declined. Get has made sure that only its two sides come this far.
    if (trade.Status >= Accepted) return Result(trade.Status != Declined);

    CheckFreeForTrade(account);
    // Both sides are checked before anything moves; otherwise an item just received could pass for
    // one that the player had to own beforehand.
    CheckOwner(trade.Sender, trade.Offered);
    CheckOwner(account, trade.Wanted);
    Give(trade.Offered, trade.Sender, account);
    Give(trade.Wanted, account, trade.Sender);
    // Counted after the exchange, so that what leaves makes room for what arrives: 1999 items less
    // 2 plus 3 are 2000 and still fit. The refusal comes after the items have moved and relies on
    // the transaction to undo that.
    for (const std::string& side : {trade.Sender, account}) {
        if (_database.Run("SELECT count(*) FROM trader_items WHERE account = ?", side)[0].Number(0) > MostItems)
            throw Refusal(409, "inventory_full", "There is no room for what would be given");
    }
    // An offer to everybody gets its receiver only now. From here on Get finds the trade for these
    // two players alone.
    _database.Run("UPDATE trades SET status = ?, receiver = ? WHERE id = ?", std::int64_t(Accepted), account, trade.Id);
    Tell("accepted", trade.Id);
    return Result(true);
}

Answer Trading::Decline(const std::string& account, const JsonReader& json) {
    const Trade trade = Get(account, json);
    // Get shows an open offer to everybody, so its sender has to be checked here. A direct one may
    // be ended by either side.
    if (trade.Status == Global && trade.Sender != account)
        throw Refusal(403, "trade_not_yours", "Only who has offered this can take it back");
    // Expired offers are Declined too, so declining one of those gives true.
    if (trade.Status >= Accepted) return Result(trade.Status == Declined);
    _database.Run("UPDATE trades SET status = ? WHERE id = ?", std::int64_t(Declined), trade.Id);
    Tell("declined", trade.Id);
    return Result(true);
}

Answer Trading::Resolve(const std::string& account, const JsonReader& json) {
    const Trade trade = Get(account, json);
    // Gives true if both sides are done already, and false for a trade that is still open or was
    // declined.
    if (trade.Status != Accepted) return Result(trade.Status == Resolved);
    TakeOver(account, trade.Id);
    Tell("resolved", trade.Id);
    return Result(true);
}

void Trading::TakeOver(const std::string& account, const std::string& trade) {
    // The OR keeps a flag that is set, so a repeated call does no harm and neither side can clear
    // the other's.
    _database.Run(
        "UPDATE trades SET sender_done = sender_done OR sender = ?1, receiver_done = receiver_done OR receiver = ?1 WHERE id = ?2", account,
        trade);
    // Takes effect only with the second of the two sides; until then the trade stays Accepted.
    _database.Run("UPDATE trades SET status = ? WHERE id = ? AND sender_done AND receiver_done", std::int64_t(Resolved), trade);
}

void Trading::Enter(const std::string& account) {
    // A row that exists keeps its code and payload, and the new token is dropped. The payload
    // starts as the text null because DescribeTrader puts it into its answer as JSON.
    _database.Run("INSERT OR IGNORE INTO traders (account, code, payload) VALUES (?, ?, 'null')", account,
                  RandomToken().substr(0, CodeLength));
}

std::string Trading::DescribeTrader(const std::string& account) const {
    const Row row = _database.Run("SELECT code, payload FROM traders WHERE account = ?", account).at(0);
    std::vector<std::string> items;
    for (const Row& item : _database.Run("SELECT item FROM trader_items WHERE account = ? ORDER BY id", account))
        items.push_back(item.Text(0));
    JsonWriter json;
    return json.Text("ID", account).Text("code", row.Text(0)).Json("payload", row.Text(1)).Json("inventory", JsonList(items)).Done();
}

void Trading::CheckFreeForTrade(const std::string& account) const {
    // Counts what the player sent that is open or not yet taken over, but of what they received
    // only accepted trades. Offers from others therefore can't use up a player's 50.
    const auto trades = _database.Run("SELECT count(*) FROM trades WHERE (sender = ?1 AND status <= ?2 AND NOT sender_done) OR "
                                      "(receiver = ?1 AND status = ?2 AND NOT receiver_done)",
                                      account, std::int64_t(Accepted));
    if (trades[0].Number(0) >= MostTrades) throw Refusal(409, "too_many_trades", "You have too many open trades. Please end one first.");
}

void Trading::CheckOwner(const std::string& account, const std::vector<std::string>& items) const {
    for (const std::string& item : items) {
        // Equal items are counted together: whoever gives two of a kind needs two rows, and with
        // one the trade is refused.
        const auto owned = _database.Run("SELECT count(*) FROM trader_items WHERE account = ? AND item = ?", account, item)[0].Number(0);
        if (owned < std::ranges::count(items, item))
            throw Refusal(409, "item_not_owned", "Somebody doesn't have any more what they would give");
    }
}

void Trading::Give(const std::vector<std::string>& items, const std::string& from, const std::string& to) {
    for (const std::string& item : items) {
        // Moves one row for each item, the oldest of its kind; without min(id) every equal copy
        // would go along. Where no row matches nothing moves, which is why CheckOwner has to come
        // first.
        _database.Run("UPDATE trader_items SET account = ?1 WHERE id = (SELECT min(id) FROM trader_items WHERE account = ?2 AND item = ?3)",
                      to, from, item);
    }
}

Trading::Trade Trading::Read(const Row& row) {
    return {.Id = row.Text(0),
            .Sender = row.Text(1),
            .Receiver = row.Text(2),
            .Offered = JsonReader(row.Text(3)).List(""),
            .Wanted = JsonReader(row.Text(4)).List(""),
            .Status = row.Number(5),
            .Gems = row.Number(6),
            .Ends = row.Number(7),
            .IsSenderDone = row.Number(8) != 0,
            .IsReceiverDone = row.Number(9) != 0};
}

Trading::Trade Trading::Get(const std::string& account, const JsonReader& json) const {
    // An open offer can be had by anybody with its ID, any other trade only by its two sides. To
    // others it looks as if it didn't exist.
    const auto rows = _database.Run(TradesWhere("id = ?1 AND (status = 0 OR ?2 IN (sender, receiver))"), json.Text("/ID"), account);
    if (rows.empty()) throw Refusal(404, "trade_not_found", "There is no such trade");
    return Read(rows[0]);
}

std::string Trading::Describe(const Trade& trade, const std::string& reader) const {
    // For whoever has taken it over it is done, whatever the other does.
    const bool isDone = trade.Status == Accepted && (reader == trade.Sender ? trade.IsSenderDone : trade.IsReceiverDone);
    JsonWriter users;
    // An offer to everybody has an empty receiver, so normally only the sender's payload is found
    // here.
    for (const Row& row : _database.Run("SELECT account, payload FROM traders WHERE account IN (?, ?)", trade.Sender, trade.Receiver))
        users.Json(row.Text(0), row.Text(1));
    JsonWriter json;
    json.Text("ID", trade.Id).Text("sender", trade.Sender).Text("receiver", trade.Receiver);
    json.Json("items", JsonWriter().Json(trade.Sender, JsonList(trade.Offered)).Json(trade.Receiver, JsonList(trade.Wanted)).Done());
    json.Json("users", users.Done()).Number("status", isDone ? Resolved : trade.Status).Number("gem_price", trade.Gems);
    return json.Text("endTime", DateText(trade.Ends)).Done();
}

void Trading::Tell(const std::string& what, const std::string& id) const {
    const Trade trade = Read(_database.Run(TradesWhere("id = ?"), id).at(0));
    // Described anew for each side, since the status shown depends on who reads it.
    for (const std::string& side : {trade.Sender, trade.Receiver})
        _lines.Tell(side, "/ws/tradenotifier", Lines::Compose(what, Describe(trade, side)));
}

void Trading::EndOldOffers() {
    const std::int64_t now = _settings.Now();
    // Each call of a trader comes here: with lists of states the index leads straight to what has ended.
    _database.Run("UPDATE trades SET status = ?1 WHERE status IN (?2, ?3) AND ends <= ?4", std::int64_t(Declined), std::int64_t(Global),
                  std::int64_t(Direct), now);
    // Counts from the end set at the start, not from when the trade was over: with an end on day
    // 7, a trade declined on day 1 goes on day 14. Accepted trades stay until both sides have
    // taken them over.
    _database.Run("DELETE FROM trades WHERE status IN (?, ?) AND ends <= ?", std::int64_t(Declined), std::int64_t(Resolved), now - Week);
}

}
