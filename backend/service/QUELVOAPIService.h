#pragma once

#include "backend/models/Configuration.h"
#include "backend/service/SingletonService.h"

namespace QUELVOAPI::Service {

// The object on which all requests run, and the client's settings in the scene. It has to have started before anything else
// of the client is used.
class QUELVOAPIService : public SingletonService<QUELVOAPIService, Component> {
public:
    bool LogEnabled = true;

    void Execute() override;

    static void Members(auto& type) {
        SingletonService::Members(type);
        type.Field("LogEnabled", &QUELVOAPIService::LogEnabled)
            .Field("_autoDetectEnvironment", &QUELVOAPIService::_autoDetectEnvironment)
            .Field("environment", &QUELVOAPIService::environment);
    }

private:
    // Development, whatever the environment below.
    bool _autoDetectEnvironment = false;
    Models::Environment environment = Models::Environment::Production;
};

}
