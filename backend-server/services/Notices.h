#pragma once

#include "backend-server/http/Router.h"

namespace Server {

struct Settings;

// The small services around a running game: the time, and whether this version may still run.
class Notices {
public:
    Notices(Router& router, const Settings& settings);
};

}
