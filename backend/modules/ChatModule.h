#pragma once

#include "backend/core/ChatWSS.h"

namespace QUELVOAPI::Modules {

// Messages as they are written, in the chats of the messenger and of guilds.
class ChatModule {
public:
    template <class T> Core::ChatWSS<T> Start() { return {"/ws/chat", true}; }
};

}
