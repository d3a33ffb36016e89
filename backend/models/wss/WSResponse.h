#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Models::WSS {

// What the backend says over a connection that stays open.
template <class TResponse> struct WSResponse {
    std::string Method;
    TResponse Response{};

    static void Members(auto& type) { type.Field("method", &WSResponse::Method).Field("response", &WSResponse::Response); }
};

}
