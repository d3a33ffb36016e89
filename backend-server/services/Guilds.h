#pragma once

#include "backend-server/data/Json.h"
#include "backend-server/http/Router.h"

namespace Server {

class Content;
class Database;
class Messenger;
class Row;
struct Settings;

// Players who hold together, each in one guild at most. Its CEO leads it, changes what it says about itself, and promotes and
// demotes the others; CEO and partners let players in and send those below them away. When the CEO leaves, whoever stands
// highest and has been there longest leads on; the guild ends with its last member. All members share a chat.
class Guilds {
public:
    Guilds(Router& router, Messenger& messenger, Database& database, const Content& content, const Settings& settings);

    // Leaves the guild and takes back what waits for others.
    void Forget(const std::string& account);

private:
    enum Role { Ceo, Partner, Associate };
    // What happened, as the guild's chat tells it.
    enum Action { Joined, Left, Kicked, Promoted, Demoted };

    struct Member {
        std::string Account;
        std::string Guild; // Empty without one.
        std::int64_t Role;
    };

    Answer Create(const std::string& account, const JsonReader& json);
    Answer Update(const std::string& account, const JsonReader& json);
    Answer View(const std::string& account, const JsonReader& json);
    Answer Mine(const std::string& account, const JsonReader& json);
    Answer Leave(const std::string& account, const JsonReader& json);
    Answer Join(const std::string& account, const JsonReader& json);
    Answer Search(const std::string& account, const JsonReader& json);

    Answer Participants(const std::string& account, const JsonReader& json);
    Answer UpdateParticipant(const std::string& account, const JsonReader& json);
    Answer AddCurrency(const std::string& account, const JsonReader& json);
    Answer Kick(const std::string& account, const JsonReader& json);
    Answer Promote(const std::string& account, const JsonReader& json);
    Answer Demote(const std::string& account, const JsonReader& json);

    Answer OwnRequests(const std::string& account, const JsonReader& json);
    Answer Requests(const std::string& account, const JsonReader& json);
    Answer Approve(const std::string& account, const JsonReader& json);
    Answer Decline(const std::string& account, const JsonReader& json);

    // Each member has some gifts a day for the others, one for each.
    Answer SendGift(const std::string& account, const JsonReader& json);
    Answer Gifts(const std::string& account) const;
    Answer CollectGifts(const std::string& account);

    // Makes the player known to guilds when they aren't yet.
    Member Get(const std::string& account);
    // Another member of the same guild.
    Member GetFellow(const Member& member, const JsonReader& json);
    // Whoever wants to get into the member's guild, which only those who lead may decide.
    std::string GetApplicant(const Member& member, const JsonReader& json);
    void LetIn(const std::string& account, const std::string& guild, const std::string& executor);
    // Answers with the guild as it is without them.
    Answer Remove(const Member& member, Action action, const std::string& executor);
    void SetRole(const Member& member, Role role, Action action, const std::string& executor);
    void Announce(const std::string& guild, Action action, const std::string& target, const std::string& executor);

    std::string Describe(const std::string& guild) const;
    std::vector<std::string> Describe(const std::vector<Row>& participants) const;
    std::int64_t Today() const;

    Messenger& _messenger;
    Database& _database;
    const Content& _content;
    const Settings& _settings;
};

}
