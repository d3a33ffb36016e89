/*
 * Sends the program's version and platform to the backend under the project's ID and hands its
 * answer on as plain text; no player has to be signed in for it.
 */
#include "backend/modules/VersionValidatorModule.h"

#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "engine/http/Url.h"

namespace QUELVOAPI::Modules {

namespace {

constexpr double Patience = 20;

}

Core::Request<std::string> VersionValidatorModule::Validate() {
    // Encoded, as a slash in the ID would otherwise split the path.
    const Core::Request<std::string> request({.Method = Core::Method::POST,
                                              .Path = "/api/version/" + Url::Encode(QUELVO_API::Configuration().ProjectID),
                                              .Body = JSON::Object().Add("version", Device::Version).Add("platform", Device::Platform),
                                              .NeedAuth = false});
    return request.SetTimeout(QUELVO_API::Patience(Patience));
}

}
