#pragma once

#include "backend/core/Request.h"
#include "backend/models/ConfigurationMock.h"

namespace QUELVOAPI::Modules {

// Settings of the game that can be changed from afar.
class RemoteConfigModule {
public:
    // What was fetched last.
    Data::ConfigurationMock Configuration;

    Core::Request<Data::ConfigurationMock> Fetch();
};

}
