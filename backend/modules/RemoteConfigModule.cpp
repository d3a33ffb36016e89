/*
 * Fetches the settings and puts them in the shared module, in place of those it held before.
 */
#include "backend/modules/RemoteConfigModule.h"

#include "backend/QUELVO_API.h"

namespace QUELVOAPI::Modules {

Core::Request<Data::ConfigurationMock> RemoteConfigModule::Fetch() {
    return Core::Request<Data::ConfigurationMock>({.Path = "/api/remoteconfig/fetch"}).OnResponse([](const auto& answer) {
        QUELVO_API::RemoteConfig().Configuration = answer;
    });
}

}
