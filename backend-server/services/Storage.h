#pragma once

#include "backend-server/http/Router.h"

namespace Server {

class Content;
class Database;
class DiskSpace;
struct Settings;

// Files by their path: those that the operator publishes, which nobody can change from outside, and those that players
// uploaded, each in a space of their own that nobody else sees. Of each player the newest ones are kept.
class Storage {
public:
    Storage(Router& router, Database& database, const Content& content, DiskSpace& space, const Settings& settings);

private:
    Answer Download(const Call& call) const;
    // The digest and size of a file, by which clients see whether their copy is current.
    Answer Info(const Call& call) const;
    Answer Upload(const Call& call);
    Answer Delete(const Call& call);

    std::string Read(const Call& call) const;
    void CheckMayChange(const std::string& path) const;

    Database& _database;
    const Content& _content;
    DiskSpace& _space;
    const Settings& _settings;
};

}
