#pragma once

#include "backend-server/http/Router.h"

namespace Server {

class Database;
class DiskSpace;
class Tokens;
struct Settings;

// The saved games: of each account one document a name ("user/v2_flow_game"), the last one sent. It comes back byte for byte, by a link
// that holds for a few minutes.
class Records {
public:
    Records(Router& router, Database& database, Tokens& tokens, DiskSpace& space, const Settings& settings);

private:
    Answer Save(const Call& call);
    // When a record was saved, and the digest of the request that brought it: by this a client knows its own copy again,
    // whatever the clocks say.
    Answer Info(const Call& call);
    Answer Link(const Call& call);
    Answer Download(const Call& call);

    Database& _database;
    Tokens& _tokens;
    DiskSpace& _space;
    const Settings& _settings;
};

}
