/*
 * Builds two POST requests for deletion: one sends the password in its body, the other has no body
 * and rests on the request's authorisation alone.
 */
#include "backend/modules/GDPRModule.h"

namespace QUELVOAPI::Modules {

Core::Request<GDPRModule::DeleteResponse> GDPRModule::TovrDelete(const std::string& password) {
    return Core::Request<DeleteResponse>(
        {.Method = Core::Method::POST, .Path = "/api/gdpr/tovr/delete", .Body = JSON::Object().Add("password", password)});
}

Core::Request<std::string> GDPRModule::DobrelDelete() {
    return Core::Request<std::string>({.Method = Core::Method::POST, .Path = "/api/gdpr/account/remove"});
}

}
