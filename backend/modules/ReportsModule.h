#pragma once

#include "backend/core/Request.h"

namespace QUELVOAPI::Modules {

// Sends the maker what a player has to say of a problem.
class ReportsModule {
public:
    // With anything that helps to understand it, and the addresses where the logs and the player's data were uploaded.
    template <class T>
    Core::Request<std::string> Send(const std::string& message, const T& payload, const std::string& logPath, const std::string& userPath) {
        return SendJson(message, JSON::To(payload), logPath, userPath);
    }

private:
    Core::Request<std::string> SendJson(const std::string& message, const std::string& payload, const std::string& logPath,
                                        const std::string& userPath);
};

}
