#pragma once

#include "engine/data/JsonValue.h"

namespace QUELVOAPI::Models::Session {

// Something that happened in a session.
struct Event {
    std::string name;
    Engine::JsonValue payload;

    static void Members(auto& type) { type.Field("name", &Event::name).Field("payload", &Event::payload); }
};

}
