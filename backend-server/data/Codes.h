#pragma once

#include "backend-server/data/Database.h"

namespace Server {

struct Settings;

// The short codes that prove that somebody reads the mail of an address. Each is written to the code file, from where
// the operator sends it on; it holds for a quarter of an hour and for a few wrong tries.
class Codes {
public:
    Codes(Database& database, const Settings& settings);

    // `subject` names what the code is good for. A newer code replaces an older one, but not the count of wrong tries.
    void Send(std::string_view subject, std::string_view email);
    // Uses up the right code; throws a Refusal for a wrong one.
    void Check(std::string_view subject, std::string_view code);

private:
    Database& _database;
    const Settings& _settings;
};

}
