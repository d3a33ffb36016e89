#pragma once

#include "backend-server/http/Router.h"

namespace Server {

class Content;
class Database;
struct Settings;

// What a running game asks for beside its account and saves, each too small for a class of its own: the time, whether
// its version may still run, players' reports, settings from afar and promo codes.
class SmallServices {
public:
    SmallServices(Router& router, Database& database, const Content& content, const Settings& settings);

private:
    Answer Time() const;
    Answer IsVersionOpen(const Call& call) const;
    Answer TakeReport(const Call& call);
    Answer RemoteConfig() const;
    Answer UsePromoCode(const Call& call);

    Database& _database;
    const Content& _content;
    const Settings& _settings;
};

}
