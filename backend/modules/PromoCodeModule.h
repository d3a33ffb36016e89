/*
 * Posts the code as JSON to a single path and reads the answer as a list of the caller's T.
 */
#pragma once

#include "backend/core/Request.h"

namespace QUELVOAPI::Modules {

// Exchanges a code for what it gives.
class PromoCodeModule {
public:
    template <class T> Core::Request<std::vector<T>> Use(const std::string& code) {
        return Core::Request<std::vector<T>>(
            {.Method = Core::Method::POST, .Path = "/api/promocode/use", .Body = JSON::Object().Add("code", code)});
    }
};

}
