#pragma once

#include "backend-server/data/Database.h"

namespace Server {

class Limits;
struct Settings;

// The short codes that prove that somebody reads the mail of an address. Each is written to the code file, from where
// the operator sends it on; it holds for a quarter of an hour and for a few wrong tries.
class Codes {
public:
    Codes(Database& database, Limits& limits, const Settings& settings);

    // `subject` names what the code is good for. A newer code replaces an older one, but not the count of wrong tries. Throws a Refusal
    // when the address got too many.
    void Send(std::string_view subject, std::string_view email);
    // Uses up the right code; throws a Refusal for a wrong one.
    void Check(std::string_view subject, std::string_view code);

private:
    Database& _database;
    Limits& _limits;
    const Settings& _settings;
    // Lies beside the database, so that a copy of the one alone doesn't give away the codes.
    std::string _key;
};

}
