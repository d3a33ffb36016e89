#pragma once

#include "backend/core/RequestCore.h"
#include "engine/time/Task.h"

namespace QUELVOAPI::Core {

// Carries out requests over HTTP, one step a frame, and gives them their answers. Those to the backend are signed and carry
// the player's token; nobody else gets to see either.
class RequestProcessor {
public:
    static Routine Transfer(std::shared_ptr<RequestCore> request);
    // Writes the body to the file at the request's address, off the main thread. The file is there wholly or as it was.
    static Task<> LSet(std::shared_ptr<RequestCore> request);

    // The Content-Type under which a request's body is sent.
    static std::string GetMimeType(const RequestCore& request);
};

}
