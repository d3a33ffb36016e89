#pragma once

#include "backend-server/Settings.h"

namespace Server {

// The game's backend: accounts, saved games, time, files and leaderboards over HTTP. It listens from the moment
// it is constructed and answers on a thread of its own until it is destroyed. What it has answered is on disk.
class BackendServer {
public:
    // Throws an Engine::Exception when it can't listen or when the data folder can't be used.
    explicit BackendServer(Settings settings);
    ~BackendServer();

    std::uint16_t Port() const;

private:
    struct House;
    std::unique_ptr<House> _house;
};

}
