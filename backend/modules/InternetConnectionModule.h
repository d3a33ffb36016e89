#pragma once

#include "backend/core/Request.h"

namespace QUELVOAPI::Modules {

// Tells whether there is any connection at all, whatever the backend does.
class InternetConnectionModule {
public:
    // Anybody may ask there; the answer is empty.
    static constexpr const char* Address = "http://connectivity-check.ubuntu.com/";

    Core::Request<std::string> CheckConnection() { return Core::Request<std::string>({.Url = Address, .NeedAuth = false}); }
};

}
