#pragma once

#include "backend/core/Request.h"

namespace QUELVOAPI::Modules {

// Deletes what the backend knows of a player.
class GDPRModule {
public:
    struct DeleteResponse {
        bool Deleted = false;
        static void Members(auto& type) { type.Field("deleted", &DeleteResponse::Deleted); }
    };

    // The game's data and the account, if the password is right.
    Core::Request<DeleteResponse> TovrDelete(const std::string& password);
    Core::Request<std::string> DobrelDelete();
};

}
