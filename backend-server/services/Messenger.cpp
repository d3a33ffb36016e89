/*
 * Keeps chats, their users and their latest messages in the database and passes on what happens in
 * them. Chats are listed, created and deleted by requests, while messages come in through Hear on
 * a line, where chats can be deleted too. CheckMember guards what players do in a chat they name,
 * except for ending a subscription. Write stores a message, drops those that are too old and tells
 * the users; TellAll brings them news of deletions. A chat without a creator is run by other code
 * through Open, Join, Leave and Announce.
 */
#include "backend-server/services/Messenger.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Database.h"
#include "backend-server/data/DiskSpace.h"
#include "backend-server/data/Json.h"
#include "backend-server/data/Security.h"
#include "backend-server/http/Lines.h"

namespace Server {

namespace {

const std::string ChatPath = "/ws/chat";
constexpr std::int64_t MostCreated = 20, MostChats = 100; // Those of one player.
constexpr std::size_t MostUsers = 100;
constexpr std::size_t LongestPrefix = 50;
constexpr std::size_t LargestChat = 64 << 10; // With all that is kept about its users.
constexpr std::size_t LargestPayload = 4096;  // A message has no larger content either.
constexpr std::int64_t MessagesKept = 100;

// Whose message it is, for the one who reads it.
enum Owner { Player, My, System };

// A message as it lies in the table: id, chat, account, sent, content, payload.
std::string DescribeMessage(const Row& row, const std::string& reader) {
    const std::string sender = row.Text(2);
    JsonWriter message;
    message.Text("ID", row.Text(0)).Text("chatID", row.Text(1)).Text("sender", sender).Text("sendTime", DateText(row.Number(3)));
    // The empty sender must be tested first. Write describes messages with an empty reader as
    // well, and a message of the system would otherwise count as the reader's own.
    message.Number("owner", sender.empty() ? System : sender == reader ? My : Player);
    return message.Json("content", row.Text(4)).Json("payload", row.Text(5)).Done();
}

// A message of the system that says this.
std::string Content(const char* type, std::string_view text) {
    return JsonList({JsonWriter().Text("type", type).Text("content", text).Done()});
}

Refusal ChatNotFound() { return {404, "chat_not_found", "There is no such chat"}; }

}

// The handlers keep this object's address, so it must outlive their use by the router and the
// lines.
Messenger::Messenger(Router& router, Lines& lines, Database& database, DiskSpace& space, const Settings& settings)
    : _lines(lines), _database(database), _space(space), _settings(settings) {
    const std::string path = "/api/boxsmith-two/messenger/chats/";
    router.Add("GET", path + "list", Access::SignedIn, [this](const Call& call) { return List(call); });
    router.Add("POST", path + "create", Access::SignedIn, [this](const Call& call) { return Create(call); });
    router.Add("POST", path + "delete", Access::SignedIn,
               [this](const Call& call) { return Answer{DeleteChat(call.Account, JsonReader(call.Body).Text("/ID"))}; });
    lines.Add(ChatPath, true, [this](const auto& line, const std::string& method, const JsonReader& frame) { Hear(line, method, frame); });
}

Answer Messenger::List(const Call& call) const {
    std::vector<std::string> chats;
    for (const Row& row : _database.Run("SELECT chat FROM chat_users WHERE account = ? ORDER BY rowid", call.Account))
        chats.push_back(Describe(row.Text(0)));
    return {JsonList(chats)};
}

Answer Messenger::Create(const Call& call) {
    const JsonReader json(call.Body);
    const std::string prefix = json.Text("/prefix"), payload = json.Json("/payload");
    auto users = json.Members("/users");
    // The caller is taken out of the list and put at its end with what the request says about the
    // creator. So they are in the chat exactly once, whether or not the game has listed them.
    std::erase_if(users, [&](const auto& user) { return user.first == call.Account; });
    users.emplace_back(call.Account, json.Json("/creator"));

    // The creator is among the users by now, so there is room for 99 others.
    if (prefix.size() > LongestPrefix || call.Body.size() > LargestChat || users.size() > MostUsers)
        throw Refusal(413, "chat_too_large", "This is too much for a chat");
    if (_database.Run("SELECT count(*) FROM chats WHERE creator = ?", call.Account)[0].Number(0) >= MostCreated)
        throw Refusal(409, "too_many_chats", "You have too many chats. Please delete one first.");

    const std::string chat = prefix + "-" + RandomId();
    _database.Run("INSERT INTO chats (id, creator, payload) VALUES (?, ?, ?)", chat, call.Account, payload);
    for (const auto& [user, about] : users) {
        if (_database.Run("SELECT 1 FROM accounts WHERE id = ? AND NOT deleted", user).empty())
            throw Refusal(404, "user_not_found", "There is no such player");
        // Only others need room made for them. The caller asks for the chat themselves and is held
        // back by the number they may create.
        if (user != call.Account) MakeRoomFor(user);
        _database.Run("INSERT INTO chat_users (chat, account, payload) VALUES (?, ?, ?)", chat, user, about);
    }
    _space.Take(call.Account, call.Address, std::ssize(call.Body));
    return {Describe(chat)};
}

// Returns at once below 100 chats. Otherwise it frees one place, which the caller then fills, or
// refuses if there is no chat to leave.
void Messenger::MakeRoomFor(const std::string& account) {
    if (_database.Run("SELECT count(*) FROM chat_users WHERE account = ?", account)[0].Number(0) < MostChats) return;
    // Chats without a creator and the player's own are never chosen. The window counts only the
    // rows that pass the conditions: if one creator has put the player into five silent chats and
    // another into three, the oldest of the five goes. Only messages that are still kept count as
    // having spoken.
    const auto silent = _database.Run("SELECT chat FROM chat_users JOIN chats ON id = chat WHERE account = ?1 AND creator NOT IN ('', ?1) "
                                      "AND NOT EXISTS (SELECT 1 FROM messages WHERE messages.chat = chats.id AND messages.account = ?1) "
                                      "ORDER BY count(*) OVER (PARTITION BY creator) DESC, chat_users.rowid LIMIT 1",
                                      account);
    if (silent.empty()) throw Refusal(409, "user_in_too_many_chats", "One of these players is in too many chats already");
    Leave(silent[0].Text(0), account);
}

// The empty creator marks the chat as not run by a player: DeleteChat then refuses, and
// MakeRoomFor passes it over. The payload is the word null because Describe puts it into its JSON
// as it stands.
void Messenger::Open(const std::string& chat) { _database.Run("INSERT INTO chats (id, creator, payload) VALUES (?, '', 'null')", chat); }

// Joining twice changes nothing, and what is kept about the user stays.
void Messenger::Join(const std::string& chat, const std::string& account) {
    _database.Run("INSERT OR IGNORE INTO chat_users (chat, account, payload) VALUES (?, ?, 'null')", chat, account);
}

// Tells nobody. The messages and the chat itself go when no user is left, so a chat that has users
// also has its row in chats, on which Describe relies.
void Messenger::Leave(const std::string& chat, const std::string& account) {
    _database.Run("DELETE FROM chat_users WHERE chat = ? AND account = ?", chat, account);
    if (!_database.Run("SELECT 1 FROM chat_users WHERE chat = ? LIMIT 1", chat).empty()) return;
    _database.Run("DELETE FROM messages WHERE chat = ?", chat);
    _database.Run("DELETE FROM chats WHERE id = ?", chat);
}

// Has no member to check and no limit on its size. The object travels as a string within the
// content.
void Messenger::Announce(const std::string& chat, const std::string& object) { Write(chat, "", Content("object", object), "null"); }

// What the player has written, and the chats they have created, stay for as long as others are in
// them.
void Messenger::Forget(const std::string& account) {
    for (const Row& row : _database.Run("SELECT chat FROM chat_users WHERE account = ?", account)) Leave(row.Text(0), account);
}

// Has the owner and content of a message of the system, but no ID or chat, as nothing is stored.
Line::Text Messenger::Refused(std::string_view key) {
    const std::string message = JsonWriter().Number("owner", System).Json("content", Content("text", key)).Done();
    return Lines::Compose("refused", message);
}

void Messenger::Hear(const std::shared_ptr<Line>& line, const std::string& method, const JsonReader& frame) {
    // Some methods send the ID of the chat as the whole of args, others an object with several
    // fields, which they read themselves. Methods not named below are ignored.
    const std::string chat = frame.Text("/args");
    if (method == "sendMessage") {
        const std::string to = frame.Text("/args/chatID");
        CheckMember(to, line->Account);
        // The list is put together anew, so what is stored as content is a JSON list whatever was
        // sent.
        const std::string content = JsonList(frame.List("/args/content")), payload = frame.Json("/args/payload");
        // The limit holds for each of the two, so together they may be twice as large.
        if (std::max(content.size(), payload.size()) > LargestPayload)
            throw Refusal(413, "message_too_large", "This is too much for a message");
        _space.Take(line->Account, line->Address, std::ssize(content) + std::ssize(payload));
        Write(to, line->Account, content, payload);
    } else if (method == "subscribe") {
        Subscribe(line, chat);
    } else if (method == "unsubscribe") {
        line->Topics.erase(chat);
    } else if (method == "deleteMessage") {
        DeleteMessage(line->Account, frame.Text("/args/chatID"), frame.Text("/args/messageID"));
    } else if (method == "deleteChat") {
        DeleteChat(line->Account, chat);
    }
}

// Sends the messages that are kept, oldest first, to this line only. Subscribing again sends them
// again.
void Messenger::Subscribe(const std::shared_ptr<Line>& line, const std::string& chat) {
    CheckMember(chat, line->Account);
    line->Topics.insert(chat);
    for (const Row& row : _database.Run("SELECT id, chat, account, sent, content, payload FROM messages WHERE chat = ? ORDER BY id", chat))
        _lines.Say(line, "message", DescribeMessage(row, line->Account));
}

void Messenger::Write(const std::string& chat, const std::string& account, const std::string& content, const std::string& payload) {
    const Row message = _database.Run("INSERT INTO messages (chat, account, sent, content, payload) VALUES (?, ?, ?, ?, ?) "
                                      "RETURNING id, chat, account, sent, content, payload",
                                      chat, account, _settings.Now(), content, payload)[0];
    // Finds the 101st message from the newest and deletes it with all before it. With 100 or fewer
    // there is no such message, the comparison is with NULL, and nothing goes. Rows are counted,
    // so gaps between the IDs do no harm.
    _database.Run(
        "DELETE FROM messages WHERE chat = ?1 AND id <= (SELECT id FROM messages WHERE chat = ?1 ORDER BY id DESC LIMIT 1 OFFSET ?2)", chat,
        MessagesKept);
    // Only the mark of the owner differs between readers, so two texts are enough for any number
    // of users. For a message of the system nobody matches the empty account, and all get the
    // second one.
    const auto toAccount = Lines::Compose("message", DescribeMessage(message, account));
    const auto toOthers = Lines::Compose("message", DescribeMessage(message, ""));
    for (const Row& user : _database.Run("SELECT account FROM chat_users WHERE chat = ?", chat))
        _lines.Tell(user.Text(0), ChatPath, user.Text(0) == account ? toAccount : toOthers, chat);
}

// Authors may delete their own messages and the creator of a chat those of all players, but nobody
// those of the system. One statement checks and deletes; if it returns no row, the message may
// also be gone already.
void Messenger::DeleteMessage(const std::string& account, const std::string& chat, const std::string& message) {
    CheckMember(chat, account);
    const auto deleted = _database.Run("DELETE FROM messages WHERE chat = ?1 AND id = ?2 AND account <> '' AND "
                                       "(account = ?3 OR ?3 = (SELECT creator FROM chats WHERE id = ?1)) RETURNING id",
                                       chat, message, account);
    if (deleted.empty()) throw Refusal(403, "message_not_yours", "This message belongs to somebody else");
    TellAll(chat, "messageDeleted", JsonWriter().Text("ID", message).Text("chatID", chat).Done());
}

std::string Messenger::DeleteChat(const std::string& account, const std::string& chat) {
    CheckMember(chat, account);
    const std::string creator = _database.Run("SELECT creator FROM chats WHERE id = ?", chat).at(0).Text(0);
    // Who is in such a chat is decided elsewhere, so players can't even leave it this way.
    if (creator.empty()) throw Refusal(403, "chat_not_yours", "This chat belongs to somebody else");
    // Must be read before anybody leaves: with the last user the chat's row goes too, and Describe
    // would fail.
    std::string last = Describe(chat);
    if (creator != account) {
        Leave(chat, account);
        return last;
    }
    // The users are told while they are still in the table, as TellAll finds them there. The last
    // Leave then removes the messages and the chat.
    TellAll(chat, "chatDeleted", JsonWriter().Text("chatID", chat).Done());
    for (const Row& user : _database.Run("SELECT account FROM chat_users WHERE chat = ?", chat)) Leave(chat, user.Text(0));
    return last;
}

// A chat that doesn't exist and one that the player isn't in get the same answer.
void Messenger::CheckMember(const std::string& chat, const std::string& account) const {
    if (_database.Run("SELECT 1 FROM chat_users WHERE chat = ? AND account = ?", chat, account).empty()) throw ChatNotFound();
}

std::string Messenger::Describe(const std::string& chat) const {
    const Row row = _database.Run("SELECT creator, payload FROM chats WHERE id = ?", chat).at(0);
    JsonWriter users;
    for (const Row& user : _database.Run("SELECT account, payload FROM chat_users WHERE chat = ? ORDER BY rowid", chat))
        users.Json(user.Text(0), user.Text(1));
    return JsonWriter().Text("ID", chat).Text("creator", row.Text(0)).Json("users", users.Done()).Json("payload", row.Text(1)).Done();
}

// Everybody gets the same text here, unlike in Write, as nothing in it depends on the reader.
void Messenger::TellAll(const std::string& chat, const std::string& method, const std::string& response) const {
    const auto text = Lines::Compose(method, response);
    for (const Row& user : _database.Run("SELECT account FROM chat_users WHERE chat = ?", chat))
        _lines.Tell(user.Text(0), ChatPath, text, chat);
}

}
