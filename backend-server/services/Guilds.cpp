/*
 * Runs the players' guilds over HTTP, from founding and joining to roles, currency and gifts. The
 * constructor ties each route to a handler, which gets the signed-in account, checks its guild and
 * role, changes the database and answers in JSON or throws a Refusal. Nothing is cached here: the
 * state lives in the tables guilds, participants, guild_requests and gifts. An account's row in
 * participants is made by Get, so Get has to run before an update of that row can have effect.
 * LetIn and Remove are the ways into and out of a guild, and with SetRole they keep roles,
 * requests and the chat in step.
 */
#include "backend-server/services/Guilds.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Content.h"
#include "backend-server/data/Database.h"
#include "backend-server/data/Security.h"
#include "backend-server/services/Messenger.h"

namespace Server {

namespace {

constexpr std::size_t LongestName = 50;
constexpr std::size_t LongestText = 1000;
constexpr std::int64_t UsualPlaces = 20, MostPlaces = 100;
constexpr std::int64_t MostRequests = 20;
constexpr std::int64_t MostFoundAtOnce = 50;
// MostOwned is 2,147,483,647, the largest 32-bit number. Balances are kept at or below it, so
// adding another million can't overflow the 64-bit sums.
constexpr std::int64_t MostEarnedAtOnce = 1'000'000, MostOwned = std::numeric_limits<std::int32_t>::max();
constexpr std::int64_t GiftsADay = 5;
// In milliseconds, the unit Today expects of the clock: 86,400,000.
constexpr std::int64_t Day = 24LL * 60 * 60 * 1000;

// Describe reads these by position, from 0 for account to 8 for social, so a change of order here
// needs the same change there. The list serves in SELECT as well as in RETURNING.
constexpr const char* ParticipantColumns = "account, name, guild, role, avatar, level, power, points, social";

// The length is counted in bytes, not characters: with a limit of 50, a text of "é" in UTF-8 ends
// after 25 of them. A text of exactly the limit still passes.
std::string ReadText(const JsonReader& json, std::string_view place, std::size_t longest) {
    std::string text = json.Text(place);
    if (text.size() > longest) throw Refusal(400, "text_too_long", "This text is too long");
    return text;
}

// An empty name and one made only of spaces are both refused, as neither has a character other
// than a space.
std::string ReadName(const JsonReader& json) {
    std::string name = ReadText(json, "/name", LongestName);
    if (name.find_first_not_of(' ') == std::string::npos) throw Refusal(400, "no_name", "A guild needs a name");
    return name;
}

std::int64_t ReadPlaces(const JsonReader& json) {
    return json.Whole("/configuration/participantsLimit", 1, MostPlaces).value_or(UsualPlaces);
}

// Only the exact text true makes a guild private; with any other, players get in without asking.
bool ReadPrivate(const JsonReader& json) { return json.Json("/configuration/isPrivate") == "true"; }

// Opening, joining, leaving and announcing all have to use this one name, which clients also get
// as chatID.
std::string ChatOf(const std::string& guild) { return "guild-" + guild; }

Refusal GuildNotFound() { return {404, "guild_not_found", "There is no such guild"}; }
Refusal NotAllowed() { return {403, "not_allowed", "Your place in the guild doesn't allow this"}; }

}

// The routes keep `this`, so the object must stay where it is for as long as the router may call
// them.
Guilds::Guilds(Router& router, Messenger& messenger, Database& database, const Content& content, const Settings& settings)
    : _messenger(messenger), _database(database), _content(content), _settings(settings) {
    // `work` is captured by value because the stored handler is called long after this constructor
    // has returned. An empty body is read as {}, so calls that need no fields may come without
    // one.
    const auto add = [&](const std::string& path, auto work) {
        router.Add("POST", "/api/guilds/" + path, Access::SignedIn, [this, work](const Call& call) {
            return (this->*work)(call.Account, JsonReader(call.Body.empty() ? "{}" : call.Body));
        });
    };
    add("create", &Guilds::Create);
    add("update", &Guilds::Update);
    add("view", &Guilds::View);
    add("my", &Guilds::Mine);
    add("leave", &Guilds::Leave);
    add("join", &Guilds::Join);
    add("search", &Guilds::Search);
    add("participants", &Guilds::Participants);
    add("participants/update", &Guilds::UpdateParticipant);
    add("participants/currency", &Guilds::AddCurrency);
    add("participants/kick", &Guilds::Kick);
    add("participants/promote", &Guilds::Promote);
    add("participants/demote", &Guilds::Demote);
    add("requests/my", &Guilds::OwnRequests);
    add("requests/guild", &Guilds::Requests);
    add("requests/approve", &Guilds::Approve);
    add("requests/decline", &Guilds::Decline);
    add("gifts/send", &Guilds::SendGift);
    router.Add("GET", "/api/guilds/gifts", Access::SignedIn, [this](const Call& call) { return Gifts(call.Account); });
    router.Add("POST", "/api/guilds/gifts/collect", Access::SignedIn, [this](const Call& call) { return CollectGifts(call.Account); });
    router.Add("GET", "/api/guilds/shop", Access::SignedIn,
               [this](const Call&) { return Answer{_content.ReadJson("guild-shop.json").Json("")}; });
}

// Goes the same way as Leave, so the chat hears of it and a CEO's place is passed on. Get throws
// when the account is in neither participants nor accounts, so this belongs before the account's
// row is deleted.
void Guilds::Forget(const std::string& account) {
    if (const Member member = Get(account); !member.Guild.empty()) Remove(member, Left, account);
    // Takes away the gifts the account has sent as well as those it has received.
    _database.Run("DELETE FROM gifts WHERE ? IN (sender, receiver)", account);
}

Answer Guilds::Create(const std::string& account, const JsonReader& json) {
    const Member member = Get(account);
    if (!member.Guild.empty()) throw Refusal(409, "already_in_guild", "You are in a guild already");
    const std::string guild = RandomId();
    // The texts are read before the statement runs, so one that is too long stops the call with no
    // guild inserted. The row must exist before LetIn, which looks up the free places in it.
    _database.Run("INSERT INTO guilds (id, name, description, emblem, region, places, private) VALUES (?, ?, ?, ?, ?, ?, ?)", guild,
                  ReadName(json), ReadText(json, "/description", LongestText), ReadText(json, "/emblem", LongestText),
                  ReadText(json, "/region", LongestName), ReadPlaces(json), std::int64_t(ReadPrivate(json)));
    _messenger.Open(ChatOf(guild));
    LetIn(account, guild, account);
    // LetIn makes everybody an associate, so the founder's role can only be set after it.
    _database.Run("UPDATE participants SET role = ? WHERE account = ?", std::int64_t(Ceo), account);
    return {Describe(guild)};
}

// Replaces all the settings at once; without a limit in the call, the places go back to 20. The
// limit may fall below the number of members: nobody is sent away, but with 30 members and 20
// places LetIn counts -10 free ones and refuses newcomers.
Answer Guilds::Update(const std::string& account, const JsonReader& json) {
    const Member member = Get(account);
    if (member.Guild.empty() || member.Guild != json.Text("/ID") || member.Role != Ceo) throw NotAllowed();
    _database.Run("UPDATE guilds SET name = ?, description = ?, emblem = ?, region = ?, places = ?, private = ? WHERE id = ?",
                  ReadName(json), ReadText(json, "/description", LongestText), ReadText(json, "/emblem", LongestText),
                  ReadText(json, "/region", LongestName), ReadPlaces(json), std::int64_t(ReadPrivate(json)), member.Guild);
    return {};
}

Answer Guilds::View(const std::string&, const JsonReader& json) { return {Describe(json.Text("/guildID"))}; }

// Without a guild the id is empty, Describe finds no row for it, and the answer is
// guild_not_found.
Answer Guilds::Mine(const std::string& account, const JsonReader&) { return {Describe(Get(account).Guild)}; }

// The caller has to name the guild, so a late call about a former one can't take them out of their
// present one.
Answer Guilds::Leave(const std::string& account, const JsonReader& json) {
    const Member member = Get(account);
    if (member.Guild.empty() || member.Guild != json.Text("/guildID")) throw GuildNotFound();
    return Remove(member, Left, account);
}

// An open guild lets the player in at once, a private one only notes the request. The answer lists
// the requests still open, which is an empty list after getting in, since LetIn deletes them all.
Answer Guilds::Join(const std::string& account, const JsonReader& json) {
    if (!Get(account).Guild.empty()) throw Refusal(409, "already_in_guild", "You are in a guild already");
    const std::string guild = json.Text("/guildID");
    const auto rows = _database.Run("SELECT private FROM guilds WHERE id = ?", guild);
    if (rows.empty()) throw GuildNotFound();
    if (rows[0].Number(0) == 0) {
        LetIn(account, guild, account);
    } else {
        _database.Run("INSERT OR IGNORE INTO guild_requests (account, guild) VALUES (?, ?)", account, guild);
        // Counted with the new request included: the twentieth passes, and one to another guild
        // makes 21 and is refused.
        if (_database.Run("SELECT count(*) FROM guild_requests WHERE account = ?", account)[0].Number(0) > MostRequests)
            throw Refusal(409, "too_many_requests", "You have asked too many guilds already");
    }
    return OwnRequests(account, json);
}

Answer Guilds::Search(const std::string&, const JsonReader& json) {
    // A missing limit or 0 becomes 1, and 200 becomes 50. This also bounds the work below, where
    // Describe runs two queries for each guild found.
    const std::int64_t limit = std::clamp<std::int64_t>(json.Whole("/limit", 0, MostOwned).value_or(0), 1, MostFoundAtOnce);
    const std::int64_t page = std::max<std::int64_t>(json.Whole("/page", 0, MostOwned).value_or(0), 1);
    // Looks for the name anywhere in a guild's name; instr takes % and _ literally, unlike LIKE.
    // An empty country leaves the region open. The id settles the order of equal names, so that
    // pages don't overlap. Pages count from 1: page 3 with a limit of 10 skips 20 guilds.
    const auto rows = _database.Run("SELECT id FROM guilds WHERE instr(lower(name), lower(?1)) AND ?2 IN ('', region) "
                                    "ORDER BY name, id LIMIT ?3 OFFSET ?4",
                                    json.Text("/name"), json.Text("/country"), limit, limit * (page - 1));
    std::vector<std::string> guilds;
    for (const Row& row : rows) guilds.push_back(Describe(row.Text(0)));
    const std::string place = JsonWriter().Number("limit", limit).Number("currentPage", page).Done();
    return {JsonWriter().Json("result", JsonList(guilds)).Json("pagination", place).Done()};
}

// Builds the whole description and takes the list of members out of it, so an unknown guild is
// refused here just as in View.
Answer Guilds::Participants(const std::string&, const JsonReader& json) {
    return {JsonReader(Describe(json.Text("/guildID"))).Json("/userParticipants")};
}

// Players change only their own row, and neither guild, role nor currency can be set this way. Get
// is called for the row it makes: without one the update would return nothing and at(0) would
// throw.
Answer Guilds::UpdateParticipant(const std::string& account, const JsonReader& json) {
    if (json.Text("/ID") != account) throw NotAllowed();
    Get(account);
    const auto rows = _database.Run(
        "UPDATE participants SET name = ?, avatar = ?, level = ?, power = ? WHERE account = ? RETURNING " + std::string(ParticipantColumns),
        ReadText(json, "/name", LongestName), ReadText(json, "/avatar", LongestText), json.Whole("/level", 0, MostOwned).value_or(0),
        json.Whole("/power", 0, MostOwned).value_or(0), account);
    return {Describe(rows).at(0)};
}

Answer Guilds::AddCurrency(const std::string& account, const JsonReader& json) {
    const Member member = Get(account);
    const std::int64_t points = json.Whole("/points", -MostEarnedAtOnce, MostEarnedAtOnce).value_or(0);
    const std::int64_t social = json.Whole("/social", -MostEarnedAtOnce, MostEarnedAtOnce).value_or(0);
    // Check and change are one statement, and both currencies change or neither does. With 30
    // points, spending 50 would give -20, so no row matches and social stays as it was too. Going
    // above MostOwned is refused the same way. Get has made sure of the row, so an empty result
    // can only mean the range.
    const auto rows = _database.Run("UPDATE participants SET points = points + ?1, social = social + ?2 WHERE account = ?3 AND "
                                    "points + ?1 BETWEEN 0 AND ?4 AND social + ?2 BETWEEN 0 AND ?4 RETURNING " +
                                        std::string(ParticipantColumns),
                                    points, social, account, MostOwned);
    if (rows.empty()) throw Refusal(409, "not_enough", "You don't have so much");
    // What its members earn is the guild's as well; what they spend is their own.
    _database.Run("UPDATE guilds SET points = min(points + ?, ?) WHERE id = ?", std::max<std::int64_t>(points, 0), MostOwned, member.Guild);
    return {Describe(rows).at(0)};
}

// A lower number is a higher role: Ceo is 0, Partner 1, Associate 2. A partner may send away an
// associate (1 against 2) but not another partner (1 against 1), and an associate nobody.
Answer Guilds::Kick(const std::string& account, const JsonReader& json) {
    const Member member = Get(account), fellow = GetFellow(member, json);
    if (member.Role >= fellow.Role) throw NotAllowed();
    return Remove(fellow, Kicked, account);
}

// One step at a time: an associate becomes partner, a partner becomes CEO. In the second case the
// chat gets two announcements, first the caller's demotion to partner, then the other's promotion.
Answer Guilds::Promote(const std::string& account, const JsonReader& json) {
    const Member member = Get(account), fellow = GetFellow(member, json);
    if (member.Role != Ceo || fellow.Role == Ceo) throw NotAllowed();
    // A guild has one CEO: whoever makes another one steps back.
    if (fellow.Role == Partner) SetRole(member, Partner, Demoted, account);
    SetRole(fellow, fellow.Role == Partner ? Ceo : Partner, Promoted, account);
    return {};
}

// Only a partner can be demoted, as an associate has no lower role to go to.
Answer Guilds::Demote(const std::string& account, const JsonReader& json) {
    const Member member = Get(account), fellow = GetFellow(member, json);
    if (member.Role != Ceo || fellow.Role != Partner) throw NotAllowed();
    SetRole(fellow, Associate, Demoted, account);
    return {};
}

Answer Guilds::OwnRequests(const std::string& account, const JsonReader&) {
    std::vector<std::string> guilds;
    for (const Row& row : _database.Run("SELECT guild FROM guild_requests WHERE account = ?", account))
        guilds.push_back(JsonText(row.Text(0)));
    return {JsonWriter().Text("ID", account).Json("requests", JsonList(guilds)).Done()};
}

// Applicants are described like members. They have a row in participants because Join calls Get
// before it notes a request.
Answer Guilds::Requests(const std::string& account, const JsonReader& json) {
    const Member member = Get(account);
    if (member.Guild.empty() || member.Guild != json.Text("/guildID") || member.Role > Partner) throw NotAllowed();
    return {JsonList(Describe(_database.Run("SELECT " + std::string(ParticipantColumns) +
                                                " FROM participants WHERE account IN (SELECT account FROM guild_requests WHERE guild = ?)",
                                            member.Guild)))};
}

// GetApplicant checks the caller's role and the request before anything changes. If the guild is
// full, LetIn throws before it deletes the request, which can then be approved later.
Answer Guilds::Approve(const std::string& account, const JsonReader& json) {
    const Member member = Get(account);
    LetIn(GetApplicant(member, json), member.Guild, account);
    return {};
}

// Removes the request to this guild only; those the player has sent to others stay.
Answer Guilds::Decline(const std::string& account, const JsonReader& json) {
    const Member member = Get(account);
    _database.Run("DELETE FROM guild_requests WHERE account = ? AND guild = ?", GetApplicant(member, json), member.Guild);
    return {};
}

Answer Guilds::SendGift(const std::string& account, const JsonReader& json) {
    const Member fellow = GetFellow(Get(account), json);
    _database.Run("INSERT OR IGNORE INTO gifts (sender, receiver, day) VALUES (?, ?, ?)", account, fellow.Account, Today());
    // The gift just sent is counted too, so the fifth of a day passes and a sixth is refused.
    if (_database.Run("SELECT count(*) FROM gifts WHERE sender = ? AND day = ?", account, Today())[0].Number(0) > GiftsADay)
        throw Refusal(409, "no_gifts_left", "You have no more gifts today");
    return Gifts(account);
}

// Shows both sides: what waits to be collected, from whatever day, and what may still be sent
// today. After gifts to two members, 5 - 2 leaves 3.
Answer Guilds::Gifts(const std::string& account) const {
    std::vector<std::string> receivers;
    for (const Row& row : _database.Run("SELECT receiver FROM gifts WHERE sender = ? AND day = ?", account, Today()))
        receivers.push_back(JsonText(row.Text(0)));
    const Row received = _database.Run("SELECT count(*) FROM gifts WHERE receiver = ? AND NOT collected", account)[0];
    JsonWriter gifts;
    gifts.Number("giftsRecieved", received.Number(0)).Number("giftsToSend", GiftsADay - std::ssize(receivers));
    return {gifts.Json("sendedTo", JsonList(receivers)).Done()};
}

Answer Guilds::CollectGifts(const std::string& account) {
    Get(account);
    // Marking and counting happen in one statement, so a gift that has been collected isn't
    // counted again by the next call. Each is worth one social point.
    const auto gifts = _database.Run("UPDATE gifts SET collected = 1 WHERE receiver = ? AND NOT collected RETURNING day", account);
    _database.Run("UPDATE participants SET social = min(social + ?, ?) WHERE account = ?", std::ssize(gifts), MostOwned, account);
    // Today's collected gifts have to stay: SendGift and Gifts count them against the sender's
    // daily number. Deleting them now would give the sender new gifts on the same day. The older
    // ones go for all players, not only this one.
    _database.Run("DELETE FROM gifts WHERE collected AND day < ?", Today());
    return {JsonWriter().Number("earned", std::ssize(gifts)).Done()};
}

// Name and avatar are copied from the account only when the row is made; after that the insert is
// ignored and UpdateParticipant changes them. For an account in neither table, at(0) throws.
Guilds::Member Guilds::Get(const std::string& account) {
    _database.Run("INSERT OR IGNORE INTO participants (account, name, avatar) SELECT id, nickname, avatar FROM accounts WHERE id = ?",
                  account);
    const Row row = _database.Run("SELECT guild, role FROM participants WHERE account = ?", account).at(0);
    return {account, row.Text(0), row.Number(1)};
}

Guilds::Member Guilds::GetFellow(const Member& member, const JsonReader& json) {
    const std::string fellow = json.Text("/participantID");
    const auto rows = _database.Run("SELECT role FROM participants WHERE account = ? AND guild = ?", fellow, member.Guild);
    // The test for an empty guild is needed because all players without one have the same empty
    // value there, and the query would take them for fellows. Naming oneself is refused too, so
    // nobody can kick, promote or send a gift to themselves.
    if (member.Guild.empty() || rows.empty() || fellow == member.Account)
        throw Refusal(404, "participant_not_found", "There is no such player in your guild");
    return {fellow, member.Guild, rows[0].Number(0)};
}

// The role is checked first, so an associate is refused without learning whether the request
// exists.
std::string Guilds::GetApplicant(const Member& member, const JsonReader& json) {
    if (member.Guild.empty() || member.Role > Partner) throw NotAllowed();
    std::string applicant = json.Text("/participantID");
    if (_database.Run("SELECT 1 FROM guild_requests WHERE account = ? AND guild = ?", applicant, member.Guild).empty())
        throw Refusal(404, "request_not_found", "This player doesn't ask for a place any more");
    return applicant;
}

// Callers must have made sure that the player has a row in participants and is in no guild.
// `executor` is the player on joining or founding, and whoever approved the request otherwise.
void Guilds::LetIn(const std::string& account, const std::string& guild, const std::string& executor) {
    // Free places are the limit less the present members: 20 places with 20 members give 0, which
    // is refused. An unknown guild gives no row, and at(0) throws.
    const auto places =
        _database.Run("SELECT places - (SELECT count(*) FROM participants WHERE guild = id) FROM guilds WHERE id = ?", guild);
    if (places.at(0).Number(0) < 1) throw Refusal(409, "guild_full", "This guild has no free place");
    _database.Run("UPDATE participants SET guild = ?, role = ?, joined = ? WHERE account = ?", guild, std::int64_t(Associate),
                  _settings.Now(), account);
    // Requests to all guilds go, not just to this one. Otherwise another guild could still approve
    // one and pull the player out of here.
    _database.Run("DELETE FROM guild_requests WHERE account = ?", account);
    _messenger.Join(ChatOf(guild), account);
    Announce(guild, Joined, account, executor);
}

// The order matters: the chat is told while the player is still in it, a successor is looked for
// once they are out, and the guild is described before it may be deleted. `member` is a copy, so
// its Guild still holds the id after the row has been emptied.
Answer Guilds::Remove(const Member& member, Action action, const std::string& executor) {
    const std::string& guild = member.Guild;
    Announce(guild, action, member.Account, executor);
    _messenger.Leave(ChatOf(guild), member.Account);
    // The old role stays in the row and means nothing without a guild, which is why checks of a
    // role also look for an empty guild. LetIn sets it anew.
    _database.Run("UPDATE participants SET guild = '' WHERE account = ?", member.Account);
    // The lowest role number comes first, then the earliest to join. While the CEO is still there,
    // that is the CEO and nothing changes. After a CEO has left, the longest-standing partner
    // follows, or an associate if there is no partner. In an empty guild no row matches.
    _database.Run("UPDATE participants SET role = ?1 WHERE account = (SELECT account FROM participants WHERE guild = ?2 "
                  "ORDER BY role, joined LIMIT 1)",
                  std::int64_t(Ceo), guild);
    // Has to come before the delete, since Describe throws for a guild without a row. For the last
    // member's leaving, the answer is a guild with no participants.
    Answer left{Describe(guild)};
    _database.Run("DELETE FROM guilds WHERE id = ?1 AND NOT EXISTS (SELECT 1 FROM participants WHERE guild = ?1)", guild);
    // Clears the requests to a guild that has just ended, so they no longer count towards a
    // player's 20.
    _database.Run("DELETE FROM guild_requests WHERE guild NOT IN (SELECT id FROM guilds)");
    return left;
}

// Checks nothing itself; the callers decide who may do this. `member` keeps the role it was read
// with.
void Guilds::SetRole(const Member& member, Role role, Action action, const std::string& executor) {
    _database.Run("UPDATE participants SET role = ? WHERE account = ?", std::int64_t(role), member.Account);
    Announce(member.Guild, action, member.Account, executor);
}

// The action goes out as its number, from 0 for Joined to 4 for Demoted, so reordering the enum
// would change what the chat's readers are told.
void Guilds::Announce(const std::string& guild, Action action, const std::string& target, const std::string& executor) {
    _messenger.Announce(ChatOf(guild), JsonWriter().Text("target", target).Number("action", action).Text("executor", executor).Done());
}

// Both lists come from the same rows, so the ids in participants stand in the same order as
// userParticipants: the CEO first, then by role and time of joining. Throws for an unknown id,
// which the callers rely on for their own refusal.
std::string Guilds::Describe(const std::string& guild) const {
    const auto rows =
        _database.Run("SELECT name, description, emblem, region, places, private, points, gold FROM guilds WHERE id = ?", guild);
    if (rows.empty()) throw GuildNotFound();
    const Row& row = rows[0];
    const auto members =
        _database.Run("SELECT " + std::string(ParticipantColumns) + " FROM participants WHERE guild = ? ORDER BY role, joined", guild);
    std::vector<std::string> ids;
    for (const Row& member : members) ids.push_back(JsonText(member.Text(0)));
    JsonWriter json;
    json.Text("ID", guild)
        .Text("name", row.Text(0))
        .Text("description", row.Text(1))
        .Text("emblem", row.Text(2))
        .Text("region", row.Text(3));
    json.Json("configuration", JsonWriter().Number("participantsLimit", row.Number(4)).Flag("isPrivate", row.Number(5) != 0).Done());
    json.Json("currency", JsonWriter().Number("points", row.Number(6)).Number("gold", row.Number(7)).Done());
    return json.Json("participants", JsonList(ids))
        .Json("userParticipants", JsonList(Describe(members)))
        .Text("chatID", ChatOf(guild))
        .Done();
}

// Expects rows selected with ParticipantColumns, and gives one text for each in the same order; no
// rows give an empty list.
std::vector<std::string> Guilds::Describe(const std::vector<Row>& participants) const {
    std::vector<std::string> texts;
    for (const Row& row : participants) {
        JsonWriter json;
        json.Text("ID", row.Text(0)).Text("name", row.Text(1)).Text("guildID", row.Text(2)).Number("role", row.Number(3));
        json.Text("avatar", row.Text(4)).Number("level", row.Number(5)).Number("power", row.Number(6));
        json.Json("currency", JsonWriter().Number("points", row.Number(7)).Number("social", row.Number(8)).Done());
        texts.push_back(json.Done());
    }
    return texts;
}

// Whole days on the server's clock, rounded down: 172,799,999 gives 1 and 172,800,000 gives 2. The
// day for gifts thus changes at the same moment for all players, wherever they are.
std::int64_t Guilds::Today() const { return _settings.Now() / Day; }

}
