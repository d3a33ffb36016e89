#pragma once

#include "backend/core/WSSession.h"
#include "backend/models/session/Event.h"

namespace QUELVOAPI::Modules {

// Tells whether a player is at play on another device already: the answers are texts, whatever else a session says an Event.
class SessionModule {
public:
    // What the backend answers.
    struct SessionResponses {
        static constexpr const char* SessionStarted = "session_started";
        static constexpr const char* SessionAlreadyStarted = "session_already_started";
        static constexpr const char* SessionBusy = "session_busy";
    };

    template <class T> Core::WSSession<T> Start() { return {"/ws/sessionmanager", true}; }
};

}
