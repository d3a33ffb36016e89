#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Security {

// Signs requests, so that the backend can tell that they come from this game and were not changed on their way.
class Token {
public:
    // The 64 hex digits of the key that the backend has as well: a setting, never written down in the code or a log.
    static void SetSecret(std::string_view digits);

    // 64 hex digits for a request to this whole address with this body.
    static std::string GetToken(std::string_view url, std::string_view content);

private:
    static inline std::string _secret;
};

}
