#pragma once

#include "backend-server/data/Database.h"

namespace Server {

class Limits;
struct Settings;

// The short codes that prove that somebody reads the mail of an address. Each is written to the code file, from where
// the operator sends it on, and holds for a quarter of an hour. Whoever guesses is stopped by where they are, so that nobody else has to
// wait for them.
class Codes {
public:
    Codes(Database& database, Limits& limits, const Settings& settings);

    // `subject` names what the code is good for, and `asker` is the address of whoever wants it, who gets a Refusal when they want too
    // many. Each code that was sent holds: when a mailbox has got enough of them, no other one is needed.
    void Send(std::string_view subject, std::string_view email, const std::string& asker);
    // Does for an asker what Send does, where nobody is to get a code.
    void SendNone(const std::string& asker);
    // Uses up all codes for the subject when it is a right one; throws a Refusal for a wrong one.
    void Check(std::string_view subject, std::string_view code, const std::string& asker);
    // Whether it is the one that was right a moment ago. Who comes with it again has not heard the answer: they may be told it once more,
    // but it changes nothing.
    bool WasLast(std::string_view subject, std::string_view code);

private:
    Database& _database;
    Limits& _limits;
    const Settings& _settings;
    // Lies beside the database, so that a copy of the one alone doesn't give away the codes.
    std::string _key;
};

}
