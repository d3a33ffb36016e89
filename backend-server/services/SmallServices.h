#pragma once

#include "backend-server/http/Router.h"

namespace Server {

class Content;
class Database;
class DiskSpace;
class Line;
class Lines;
struct Settings;

// What a running game asks for beside its account and saves, each too small for a class of its own: the time, whether
// its version may still run, players' reports, settings from afar, promo codes, who is at play and what coins are worth.
class SmallServices {
public:
    SmallServices(Router& router, Lines& lines, Database& database, const Content& content, DiskSpace& space, const Settings& settings);

private:
    Answer Time() const;
    Answer IsVersionOpen(const Call& call) const;
    Answer TakeReport(const Call& call);
    Answer RemoteConfig() const;
    Answer UsePromoCode(const Call& call);
    // A player is at play on one device at a time: the first that says so, until its line ends.
    void StartSession(const std::shared_ptr<Line>& line);
    void SayRates(const std::shared_ptr<Line>& line);

    Lines& _lines;
    Database& _database;
    const Content& _content;
    DiskSpace& _space;
    const Settings& _settings;
};

}
